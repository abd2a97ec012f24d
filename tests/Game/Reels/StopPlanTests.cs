using Slot.Reels;
using SlotMachine.Core.SM11;

namespace Slot.Tests.Reels;

public sealed class StopPlanTests : VariantTest
{
    private const string Quiet = "012 012 012 012 012", TwoStars = "712 072 012 017 012";

    private readonly List<string> events = [];
    private double resultTime;

    [Theory]
    [InlineData(SpinType.Manual, null,
        "stop0 0.0, stop1 0.1, show2 0.2, stop2 3.2, hide2 3.2, show3 3.3, stop3 6.3, hide3 6.3, show4 6.4, stop4 9.4, hide4 9.4")]
    [InlineData(SpinType.Fast, 1f, "stop0 0.0, stop1 0.0, show2 0.0, stop2 1.0, hide2 1.0, stop3 1.0, stop4 1.0")]
    [InlineData(SpinType.Manual, 0f, "stop0 0.0, stop1 0.0, stop2 0.0, stop3 0.0, stop4 0.0")]
    public void TwoStars_TriggerAnticipationUntilQuickStop(SpinType type, float? pressAfter, string expected)
    {
        Plan = plan => plan.Anticipate(Star, needed: 2, seconds: 3);
        Play(type, pressAfter);
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Theory]
    [InlineData(null, "stop0 0.2, stop1 1.4, stop2 2.6, stop3 2.8, stop4 4.0")]
    [InlineData(0.5f, "stop0 0.2, stop1 1.2, stop2 2.2, stop3 2.2, stop4 3.2")]
    public void OneByOnePlan_DelaysStopsUntilQuickStopButAlwaysPausesAfterThem(float? pressAfter, string expected)
    {
        Plan = plan =>
        {
            plan.IsOneByOne = true;
            foreach (var stop in plan.Stops)
            {
                stop.Delay = 0.19f;
                stop.Hold = 0.99f * stop.Count(Star);
            }
        };
        Play(SpinType.Manual, pressAfter);
        Assert.Equal(expected, string.Join(", ", events));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FailingPlan_StillLandsReelsAndEndsAnticipation(bool isOneByOne)
    {
        Plan = plan =>
        {
            plan.IsOneByOne = isOneByOne;
            plan.Anticipate(Star, needed: 2, seconds: 1);
            plan.Stops[2].Before = () => throw new InvalidOperationException("Before");
        };
        Build(() => new RecordingReel(Record), Quiet);
        Start();
        _ = Assign(TwoStars);
        Advance(2.5f);

        AssertSingleFailure("Before");
        Assert.True(Board.AreReelsAtRest);
        Assert.Equal(TwoStars, ShownSymbols);
        Assert.DoesNotContain(Board.SlotGroups, reel => reel.IsAnticipating);
    }

    [Theory]
    [InlineData(SpinType.Auto, 1, 14)]
    [InlineData(SpinType.Fast, 1, 28)]
    [InlineData(SpinType.Manual, 1.5f, 21)]
    public void SpinTypeAndSpeedUp_SetReelSpeed(SpinType type, float speedUp, float symbolsPerSecond)
    {
        Build("SM11", Quiet);
        var reel = (PacedReel)Board.SlotGroups[0];
        ((PacedBoard)Board).StartSpin(type);
        reel.SetSpeedUp(speedUp);
        Advance(2);
        var cell = reel.Symbols[3];
        float before = cell.WorldPosition.Y;
        Stage.Step(Headless.Frame);
        Assert.Equal(symbolsPerSecond, (before - cell.WorldPosition.Y) / Side / Headless.Frame, tolerance: 0.05f);
    }

    private void Play(SpinType type, float? pressAfter)
    {
        Build(() => new RecordingReel(Record), Quiet);
        ((PacedBoard)Board).StartSpin(type);
        Advance(1);
        resultTime = Stage.GameTime.Now;
        var landing = Assign(TwoStars);
        if (pressAfter is { } seconds)
            Board.Run(Board.GameSeconds(seconds).Then(Board.StopSpin));
        Headless.Finish(landing, atMost: 12);
        Assert.Equal(TwoStars, ShownSymbols);
    }

    private void Record(string what) => events.Add($"{what} {Stage.GameTime.Now - resultTime:0.0}");

    private sealed class RecordingReel(Action<string> onEvent) : SM11_SlotGroup
    {
        public override void StopSpin()
        {
            if (CanStop)
                onEvent($"stop{Column}");
            base.StopSpin();
        }

        public override void ShowEffectReel(float delayTime) => onEvent($"show{Column}");

        public override void HideEffectReel() => onEvent($"hide{Column}");
    }
}
