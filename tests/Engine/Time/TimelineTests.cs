namespace Engine.Tests;

public sealed class TimelineTests : StageTest
{
    private readonly Timeline timeline;
    private string calls = "";
    private float x = -1;

    public TimelineTests() => timeline = Show(new Timeline(Stage.GameTime))
        .Move(start: 2, seconds: 1, from: 50, to: 0, at => x = at, Ease.Linear)
        .Move(start: 0, seconds: 1, from: 10, to: 20, at => x = at, Ease.Linear)
        .Call(0, () => calls += "start ")
        .Call(1.5f, () => calls += "middle ")
        .Mark(2, "leave")
        .Call(3, () => calls += "end");

    [Fact]
    public void JumpTo_ShowsSameStateFromEitherDirection()
    {
        foreach (var (time, expected) in ((float, float)[])[(2.5f, 25), (0.5f, 15), (9, 0), (1.5f, 20), (0, 10)])
        {
            timeline.JumpTo(time);
            Assert.Equal(expected, x);
        }
        Assert.Equal("", calls);
    }

    [Fact]
    public void PauseInCallback_StopsTimelineAtOnceAndLaterJumpSkipsCalls()
    {
        var playing = timeline.Call(0.5f, timeline.Pause).Play();
        Stage.Step(10);
        Advance(1);
        Assert.Equal((15, false), (x, playing.IsOver));
        timeline.JumpTo("leave");
        timeline.Resume();
        Headless.Finish(playing);
        Assert.Equal((0, "start end"), (x, calls));
    }

    [Fact]
    public void SkipWithPausedClock_RunsRemainingCallsAndEndsTimeline()
    {
        Stage.GameTime.Speed = 0;
        var playing = timeline.Play();
        Advance(5);
        Assert.Equal(10, x);
        playing.Skip();
        Assert.Equal((0, "start middle end", true), (x, calls, playing.IsOver));
    }

    [Fact]
    public void JumpBackAtEnd_LoopsTimeline()
    {
        Stage.Run(timeline.Call(3, () => timeline.JumpTo("leave")).Play());
        Advance(5.5f);
        Assert.Equal("start middle endendend", calls);
    }
}
