using Slot.Kit;

namespace Slot.Tests.Kit;

public sealed class PopupTests : StageTest
{
    private readonly List<string> events = [];

    public PopupTests()
    {
        Show(new PauseGameHandler());
        Headless.Finish(ArtBundles.Load("common"));
    }

    [Theory]
    [InlineData(EntryMode.NONE, 0, 1, 1)]
    [InlineData(EntryMode.SLIDE, -1920, 1, 1)]
    [InlineData(EntryMode.ZOOM, 0, 0, 1)]
    [InlineData(EntryMode.FADE, 0, 1, 0)]
    public void EveryEntryMode_OpensAndClosesPopupAndEndsPause(EntryMode mode, float x, float scale, float opacity)
    {
        Headless.Resize(640, 360);
        var popup = new RecordingPopup(events) { EntryMode = mode, ExitMode = mode };
        var stack = Stack(popup);

        stack.Push<RecordingPopup>();
        Assert.Equal((x, scale, opacity), (popup.RectTransform.X, MathF.Round(popup.RectTransform.Scale, 3), popup.Opacity));
        Advance(0.6f);
        Assert.Equal((0, 1, 1, true), (popup.RectTransform.X, popup.RectTransform.Scale, popup.Opacity, PauseGameHandler.IsPausing.Value));
        stack.Pop(playAudio: true);
        Advance(0.6f);

        Assert.Equal(["coming", "come", "going", "gone"], events);
        Assert.Equal((0, 1, 1), (popup.RectTransform.X, popup.RectTransform.Scale, popup.Opacity));
        Assert.False(popup.Active || PauseGameHandler.IsPausing.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ShownAgainWhileClosing_StaysOpen(bool isImmediate)
    {
        var popup = new RecordingPopup(events);
        Stack(popup);
        popup.Show(playAudio: false);
        Advance(0.1f);
        popup.Hide(playAudio: false);
        Advance(0.1f);
        if (isImmediate)
            popup.ShowImmediate(playAudio: false, invokeAction: true);
        else
            popup.Show(playAudio: false);
        Advance(1);

        Assert.Equal(["coming", "going", "come", "coming", "gone", "come"], events);
        Assert.True(popup is { Active: true, RectTransform.X: 0 });
    }

    [Fact]
    public void ClosedPopup_LeavesOthersOpenAndRestoresHiddenOneOnlyIfTopmost()
    {
        RecordingPopup lowest = new(events) { ExitOnNewGuiPush = true }, middle = new(events), top = new(events);
        var stack = Stack(top, middle, lowest);
        foreach (var popup in new[] { lowest, lowest, middle, top })
            stack.Push(popup, playAudio: false);

        stack.Pop(middle, playAudio: false);
        Advance(1);
        Assert.Equal([false, false, true], new[] { lowest.Active, middle.Active, top.Active });
        stack.Pop(playAudio: false);
        Advance(1);
        Assert.True(lowest.Active && stack.GetCurrent() == lowest);
        stack.Pop(playAudio: false);
        Advance(1);
        Assert.False(stack.IsGuiInStack(lowest) || PauseGameHandler.IsPausing.Value);
    }

    [Fact]
    public void FailedFlow_ClosesPopup()
    {
        var popup = Stack(new RecordingPopup(events)).Push<RecordingPopup>()!;
        popup.RunFlow(FailAfterOneSecond());
        Advance(2);
        AssertSingleFailure("broken");
        Assert.False(popup.Active || PauseGameHandler.IsPausing.Value);

        Flow FailAfterOneSecond() => popup.RealSeconds(1).Then(() => throw new InvalidOperationException("broken"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PopupHiddenWithoutPop_LeavesStackEndsPauseAndCancelsFlow(bool isImmediate)
    {
        RecordingPopup hidden = new(events) { ExitOnNewGuiPush = true }, next = new(events);
        var stack = Stack(hidden, next);
        stack.Push(hidden, playAudio: false);
        hidden.RunFlow(hidden.RealSeconds(2).Then(() => events.Add("flow")));
        if (isImmediate)
            hidden.HideImmediate(playAudio: false, invokeAction: true);
        else
            hidden.Hide(playAudio: false);
        Advance(1);
        Assert.False(PauseGameHandler.IsPausing.Value);

        stack.Push(next, playAudio: false);
        stack.Pop(playAudio: false);
        Advance(2);
        Assert.False(hidden.Active);
        Assert.DoesNotContain("flow", events);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void PopupOverButton_BlocksClicksOnlyWithVeil(bool hasVeil, int expectedClicks)
    {
        int clicks = 0;
        var spin = Show(new Node { Size = new(100), X = 600, With = [new Button(() => clicks++)] });
        var stack = Stack(new RecordingPopup(events) { HasVeil = hasVeil });
        var popup = stack.Open<RecordingPopup>();
        Advance(1);
        Tap(spin);
        stack.Pop(playAudio: false);
        Headless.AdvanceUntil(() => !popup.Active);
        Tap(spin);
        Assert.Equal(expectedClicks, clicks);
    }

    [Fact]
    public void ConsecutivePopups_KeepVeilEquallyDark()
    {
        RecordingPopup first = new(events) { HasVeil = true }, second = new(events) { HasVeil = true };
        var stack = Stack(first, second);
        var veil = stack.FindAll<Veil>().Single();
        stack.Push(first, playAudio: false);
        Advance(1);

        Stage.Run(OneAfterTheOther());
        for (int frame = 0; frame < 90; frame++)
        {
            Advance(Headless.Frame);
            Assert.Equal(Veil.Usual, veil.Opacity, tolerance: 0.01);
        }
        stack.Pop(playAudio: false);
        Advance(1);
        Assert.False(veil.Active);

        async Flow OneAfterTheOther()
        {
            first.Hide(playAudio: false);
            await first.Closed;
            stack.Push(second, playAudio: false);
        }
    }

    private PopupController Stack(params Popup[] popups)
    {
        var stack = Show(new PopupController(popups));
        stack.LoadPopups();
        return stack;
    }

    private sealed class RecordingPopup(List<string> events) : Popup
    {
        public void RunFlow(Flow flow) => RunAndPop(flow);

        public override void Initialize(PopupController controller)
        {
            PrePushAction.Listen(this, PauseUntilClosed);
            PrePushAction.Listen(this, () => events.Add("coming"));
            PostPushAction.Listen(this, () => events.Add("come"));
            PrePopAction.Listen(this, () => events.Add("going"));
            PostPopAction.Listen(this, () => events.Add("gone"));
        }
    }
}
