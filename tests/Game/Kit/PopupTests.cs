using Slot.Kit;

namespace Tests.Kit;

public sealed class PopupTests : StageTest
{
    private readonly List<string> told = [];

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
    public void ItComesAndGoesInEveryMode_AndGivesItsPauseBack(EntryMode mode, float x, float scale, float opacity)
    {
        Headless.Resize(640, 360);
        var popup = new Note(told) { EntryMode = mode, ExitMode = mode };
        var stack = Stack(popup);

        stack.Push<Note>();
        Assert.Equal((x, scale, opacity), (popup.RectTransform.X, MathF.Round(popup.RectTransform.Scale, 3), popup.Opacity));
        Pass(0.6f);
        Assert.Equal((0, 1, 1, true), (popup.RectTransform.X, popup.RectTransform.Scale, popup.Opacity, PauseGameHandler.IsPausing.Value));
        stack.Pop(playAudio: true);
        Pass(0.6f);

        Assert.Equal(["coming", "come", "going", "gone"], told);
        Assert.Equal((0, 1, 1), (popup.RectTransform.X, popup.RectTransform.Scale, popup.Opacity));
        Assert.False(popup.Active || PauseGameHandler.IsPausing.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnExitThatIsUnderWayCannotUndoTheNextShow(bool isImmediate)
    {
        var popup = new Note(told);
        Stack(popup);
        popup.Show(playAudio: false);
        Pass(0.1f);
        popup.Hide(playAudio: false);
        Pass(0.1f);
        if (isImmediate)
            popup.ShowImmediate(playAudio: false, invokeAction: true);
        else
            popup.Show(playAudio: false);
        Pass(1);

        Assert.Equal(["coming", "going", "come", "coming", "gone", "come"], told);
        Assert.True(popup is { Active: true, RectTransform.X: 0 });
    }

    [Fact]
    public void APopupClosesItselfAndNoOther_AndOneThatMadeWayComesBack()
    {
        Note lowest = new(told) { ExitOnNewGuiPush = true }, middle = new(told), top = new(told);
        var stack = Stack(top, middle, lowest);
        foreach (var popup in new[] { lowest, lowest, middle, top })
            stack.Push(popup, playAudio: false);

        stack.Pop(middle, playAudio: false);
        Pass(1);
        Assert.Equal([false, false, true], new[] { lowest.Active, middle.Active, top.Active });
        stack.Pop(playAudio: false);
        Pass(1);
        Assert.True(lowest.Active && stack.GetCurrent() == lowest);
        stack.Pop(playAudio: false);
        Pass(1);
        Assert.False(stack.IsGuiInStack(lowest) || PauseGameHandler.IsPausing.Value);
    }

    [Fact]
    public void APopupWhoseStoryFailsCloses()
    {
        var popup = Stack(new Note(told)).Push<Note>()!;
        popup.Tell(RealFailure());
        Pass(2);
        AssertFailed("broken");
        Assert.False(popup.Active || PauseGameHandler.IsPausing.Value);

        Flow RealFailure() => popup.RealSeconds(1).Then(() => throw new InvalidOperationException("broken"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APopupThatIsHiddenDirectlyLeavesTheStack_GivesItsPauseBack_AndEndsItsStory(bool isImmediate)
    {
        Note hidden = new(told) { ExitOnNewGuiPush = true }, next = new(told);
        var stack = Stack(hidden, next);
        stack.Push(hidden, playAudio: false);
        hidden.Tell(hidden.RealSeconds(2).Then(() => told.Add("story")));
        if (isImmediate)
            hidden.HideImmediate(playAudio: false, invokeAction: true);
        else
            hidden.Hide(playAudio: false);
        Pass(1);
        Assert.False(PauseGameHandler.IsPausing.Value);

        stack.Push(next, playAudio: false);
        stack.Pop(playAudio: false);
        Pass(2);
        Assert.False(hidden.Active);
        Assert.DoesNotContain("story", told);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void OnlyAVeilKeepsThePointerFromTheMachine(bool hasVeil, int expectedClicks)
    {
        int clicks = 0;
        var spin = Show(new Node { Size = new(100), X = 600, With = [new Button(() => clicks++)] });
        var stack = Stack(new Note(told) { HasVeil = hasVeil });
        var popup = stack.Open<Note>();
        Pass(1);
        Tap(spin);
        stack.Pop(playAudio: false);
        Headless.PassUntil(() => !popup.Active);
        Tap(spin);
        Assert.Equal(expectedClicks, clicks);
    }

    [Fact]
    public void TheMachineStaysDarkBetweenTwoPopups()
    {
        Note first = new(told) { HasVeil = true }, second = new(told) { HasVeil = true };
        var stack = Stack(first, second);
        var veil = stack.FindAll<Veil>().Single();
        stack.Push(first, playAudio: false);
        Pass(1);

        Stage.Run(OneAfterTheOther());
        for (int frame = 0; frame < 90; frame++)
        {
            Pass(Headless.Frame);
            Assert.Equal(Veil.Usual, veil.Opacity, tolerance: 0.01);
        }
        stack.Pop(playAudio: false);
        Pass(1);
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

    private sealed class Note(List<string> told) : Popup
    {
        public void Tell(Flow story) => RunAndPop(story);

        public override void Initialize(PopupController controller)
        {
            PrePushAction.Listen(this, PauseUntilClosed);
            PrePushAction.Listen(this, () => told.Add("coming"));
            PostPushAction.Listen(this, () => told.Add("come"));
            PrePopAction.Listen(this, () => told.Add("going"));
            PostPopAction.Listen(this, () => told.Add("gone"));
        }
    }
}
