namespace Engine;

/// <summary>A button that is on or off. Below a <see cref="ToggleGroup"/> it goes off only when another one goes on.</summary>
public class Toggle(bool isOn = false) : Button
{
    /// <summary>Setting it does not raise <see cref="Changed"/>. In a group, set <see cref="ToggleGroup.Chosen"/>.</summary>
    public bool IsOn { get; set; } = isOn;

    /// <summary>A click has switched it.</summary>
    public Signal<bool> Changed { get; } = new();

    protected override void OnClick()
    {
        var group = Find<ToggleGroup>();
        if (group != null && IsOn)
            return;
        IsOn = !IsOn;
        group?.Pick(this);
        Changed.Raise(IsOn);
    }
}

/// <summary>Lets one of the toggles below its node be on. They count in the order of the tree.</summary>
public class ToggleGroup : Behaviour
{
    /// <summary>Setting it does not raise <see cref="Changed"/>.</summary>
    public int Chosen
    {
        get;
        set
        {
            field = value;
            if (Holder != null)
                Show();
        }
    }

    /// <summary>A click has chosen another one.</summary>
    public Signal<int> Changed { get; } = new();

    internal void Pick(Toggle toggle)
    {
        Chosen = Node.FindAll<Toggle>().TakeWhile(it => it != toggle).Count();
        Changed.Raise(Chosen);
    }

    protected internal override void OnEnabled() => Show();

    private protected virtual void Show()
    {
        foreach (var (index, toggle) in Node.FindAll<Toggle>().Index())
            toggle.IsOn = index == Chosen;
    }
}

/// <summary>A group of toggles with a page for each. Only the chosen one's page is active.</summary>
public sealed class Tabs(params Node[] pages) : ToggleGroup
{
    private protected override void Show()
    {
        base.Show();
        foreach (var (index, page) in pages.Index())
            page.Active = index == Chosen;
    }
}
