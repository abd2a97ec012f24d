namespace Engine.Tests;

public sealed class ButtonTests : WidgetTest
{
    private readonly ImageButton view;
    private readonly Node panel;
    private int clicks;

    public ButtonTests()
    {
        view = new(new(Blank(400), Blank(400), Blank(400), Blank(400)), new(() => clicks++));
        panel = Show(new Node { Children = [view] });
        Stage.Step(0);
    }

    private Button Button => view.Button;

    [Theory]
    [InlineData("hidden")]
    [InlineData("disabled")]
    [InlineData("locked")]
    [InlineData("covered")]
    [InlineData("cancelled")]
    public void InterruptedPress_ReleasesButtonWithoutClick(string how)
    {
        Pointer.Down(At(0), isFinger: true);
        Advance(0.1f);
        Assert.Same(view.Sprites.Pressed, view.Sprite);
        using (Interrupt(how))
            Advance(0.1f);
        Advance(0.1f);
        Assert.Same(view.Sprites.Normal, view.Sprite);
        Pointer.Up(At(0), isFinger: true);
        Assert.Equal(0, clicks);
    }

    [Theory]
    [InlineData("disabled", "Node > ImageButton")]
    [InlineData("locked", "nothing")]
    [InlineData("covered", "Node")]
    public void TapWhenFree_WaitsForButtonOrNamesObstacle(string how, string reached)
    {
        var interruption = Interrupt(how);
        var timeout = Assert.Throws<TimeoutException>(() => Headless.TapWhenFree(view, atMost: 1));
        Assert.EndsWith($" reaches {reached}", timeout.Message);
        Stage.Run(Stage.RealSeconds(1).Then(interruption.Dispose));
        Headless.TapWhenFree(view);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void TwoTapsInOneFrame_ClickTwice()
    {
        for (int tap = 0; tap < 2; tap++)
        {
            Pointer.Down(At(0), isFinger: true);
            Pointer.Up(At(0), isFinger: true);
        }
        Advance(0.1f);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Hovering_RequiresMouseOverButton()
    {
        Tap(view);
        Assert.Equal(ButtonState.Normal, Button.State);
        Headless.Hover(view);
        Assert.Equal(ButtonState.Hover, Button.State);
        view.X = 500;
        Advance(0.1f);
        Assert.Equal(ButtonState.Normal, Button.State);
    }

    [Fact]
    public void PressNearEdge_ClicksThoughButtonShrinks()
    {
        Headless.Tap(At(198), heldFor: 0.5f);
        Assert.Equal((1, 1), (clicks, view.Scale));
    }

    [Fact]
    public void FailingWork_KeepsButtonBusyUntilItEnds()
    {
        Button.Work = () => Stage.RealSeconds(1).Then(() => throw new InvalidDataException("on purpose"));
        Tap(view);
        Tap(view);
        Button.Click();
        Assert.Equal((1, ButtonState.Busy), (clicks, Button.State));
        Advance(1.1f);
        AssertSingleFailure("on purpose");
        Tap(view);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void WorkRunByOtherActor_ContinuesAfterButtonIsDestroyed()
    {
        Button.Work = () => Stage.Meanwhile(Stage.RealSeconds(1).Then(() => clicks = 100));
        Tap(view);
        panel.Destroy();
        Advance(1.1f);
        Assert.Equal(100, clicks);
    }

    [Theory]
    [InlineData(0.4f, 1, 0)]
    [InlineData(3, 0, 1)]
    public void PressDuration_DecidesBetweenClickAndHold(float seconds, int clicked, int held)
    {
        int holds = 0;
        Button.HoldSeconds = 0.5f;
        Stage.GameTime.Speed = 0;
        Button.Held.Listen(Stage, () => holds++);
        Tap(view, seconds);
        Assert.Equal((clicked, held), (clicks, holds));
    }

    [Fact]
    public void InputLocks_BlockClicksUntilLastIsReleased()
    {
        Show(new Node { Order = -1, With = [new Button(() => clicks += 100)] });
        var downs = Record(Pointer.WentDown);
        IDisposable first = panel.LockInput("first"), second = panel.LockInput("second");
        first.Dispose();
        Tap(view);
        second.Dispose();
        Tap(view);
        Assert.Equal(1, clicks);
        Assert.Equal([null, view], downs);
    }

    [Fact]
    public void TappedTab_ShowsOnlyItsPage()
    {
        Node[] pages = [new(), new(), new()];
        var tabs = new Tabs(pages) { Chosen = 1 };
        var toggles = Array.ConvertAll(pages, _ => new ImageToggle(new(Blank()), new(Blank())));
        Show(new RowLayout { Children = [.. toggles], With = [tabs] });
        var changes = Record(tabs.Changed);
        Assert.Equal([false, true, false], pages.Select(page => page.Active));
        Tap(toggles[2]);
        Tap(toggles[2]);
        Assert.Equal([2], changes);
        Assert.Equal([false, false, true], pages.Select(page => page.Active));
        Assert.Equal([false, false, true], toggles.Select(it => it.Toggle.IsOn));
    }

    [Fact]
    public void DraggedSlider_FollowsPointerBeyondEdges()
    {
        var slider = Show(new Slider(Blank(440, 40), Blank(), Blank(60, 60)) { Pivot = new(0, 0.5f), X = -220 });
        var values = Record(slider.Changed);
        Stage.Step(0);
        Pointer.Down(At(-100));
        Pointer.Move(At(100, 300));
        Pointer.Up(At(900));
        Pointer.Move(At(0));
        Assert.Equal([0.25f, 0.75f, 1], values);
    }

    private IDisposable Interrupt(string how)
    {
        switch (how)
        {
            case "hidden":
                panel.Active = false;
                return new Scope(() => panel.Active = true);
            case "disabled":
                Button.Interactable = false;
                return new Scope(() => Button.Interactable = true);
            case "locked":
                return panel.LockInput(this);
            case "covered":
                return new Scope(Show(new Node { With = [new Button()] }).Destroy);
            default:
                Pointer.Cancel();
                return new Scope(static () => { });
        }
    }
}
