using Slot.Kit;

namespace Slot.Tests.Kit;

public sealed class TabTests : StageTest
{
    private const float Width = 400;

    private readonly Sprite chosen = new(Sprite.Missing.Image), other = new(Sprite.Missing.Image);
    private readonly Tab[] tabs;
    private readonly TabLayout layout;

    public TabTests()
    {
        tabs = [Add(2, new Panel()), Add(1, new Panel()), Add(3, new Rules())];
        layout = Show(new TabLayout(tabs));
        layout.Init();
    }

    [Theory]
    [InlineData(1, -1)]
    [InlineData(2, 1)]
    public void SelectedTab_SlidesInFromLeftOrRightById(int index, int side)
    {
        AssertOnlyShown(0);
        layout.TabSelected(tabs[index]);
        Assert.Equal(side * Width, tabs[index].tabContent.X);
        Advance(0.2f);
        Assert.Equal(-side * Width, tabs[0].tabContent.X);
        AssertOnlyShown(index);
    }

    [Fact]
    public void SelectedAgainWhileSlidingOut_ShowsPanel()
    {
        Tap(tabs[1].tabButton);
        Tap(tabs[0].tabButton);
        Advance(0.2f);
        AssertOnlyShown(0);
    }

    [Fact]
    public void HideAndShow_KeepSelectedTabUntilInit()
    {
        layout.ShowTab<Rules>();
        Advance(0.2f);
        layout.HideListener();
        Assert.DoesNotContain(tabs, tab => tab.tabContent.Active);
        layout.ShowListener();
        AssertOnlyShown(2);
        layout.Init();
        AssertOnlyShown(0);
    }

    private Tab Add(int id, TabContent panel)
    {
        panel.Size = new(Width);
        return new(id, Show(new TabButton(chosen, other) { Size = new(80), Position = new(100 * id, 400) }), Show(panel));
    }

    private void AssertOnlyShown(int index)
    {
        Assert.Equal([tabs[index]], tabs.Where(tab => tab.tabContent.Active));
        Assert.Equal([tabs[index]], tabs.Where(tab => tab.tabButton.Sprite == chosen));
        Assert.Equal(0, tabs[index].tabContent.X);
    }

    private sealed class Panel : TabContent;

    private sealed class Rules : TabContent;
}
