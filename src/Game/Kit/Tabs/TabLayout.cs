using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Kit;

/// <param name="id">Equal ids are one tab, and a lower one lies to the left of a higher one.</param>
public sealed record Tab(int id, TabButton tabButton, TabContent tabContent);

/// <summary>What a button reports its press to.</summary>
public interface ITabButton
{
    void TabButtonSelect(Tab newTab);
}

/// <summary>The layout, as a panel knows it.</summary>
public interface ITabItem;

/// <summary>Shows one of several panels, each chosen by its own button. Its owner puts buttons and panels into the tree.</summary>
public sealed class TabLayout(params Tab[] tabs) : Behaviour, ITabButton, ITabItem
{
    public int TabDefaultIndex { get; init; }

    /// <summary>Null before <see cref="Init"/>.</summary>
    public Tab? CurrentTab { get; private set; }

    /// <summary>Starts over at the default tab.</summary>
    public void Init()
    {
        CurrentTab?.tabButton.Unhighlight();
        CurrentTab = null;
        foreach (var tab in tabs)
        {
            tab.tabButton.Init(this, tab);
            tab.tabContent.Init(this, tab);
            tab.tabContent.Active = false;
        }
        TabSelected(tabs[TabDefaultIndex], isTabDefault: true);
    }

    /// <param name="isTabDefault">The panels change without a slide.</param>
    public void TabSelected(Tab newTab, bool isTabDefault = false)
    {
        if (newTab.id == CurrentTab?.id)
            return;
        var direction = isTabDefault ? Direction.NONE : newTab.id < CurrentTab?.id ? Direction.LEFT : Direction.RIGHT;
        CurrentTab?.tabButton.Unhighlight();
        CurrentTab?.tabContent.Hide(direction);
        CurrentTab = newTab;
        newTab.tabButton.Highlight();
        newTab.tabContent.Show(direction);
    }

    public void TabButtonSelect(Tab newTab) => TabSelected(newTab);

    /// <summary>Shows the tab with such a panel; of several, the last one.</summary>
    public void ShowTab<T>() where T : TabContent
    {
        foreach (var tab in tabs.Where(tab => tab.tabContent is T))
            TabSelected(tab);
    }

    public void ShowListener() => CurrentTab?.tabContent.Show();

    public void HideListener() => CurrentTab?.tabContent.Hide();
}
