using Slot.Machines.Triplume;
using static Playtesting.TriplumeOutcomes;

namespace Slot.Tests.Machines.Triplume;

public sealed class ReelTests() : PlayedMachineTest<TriplumeController>(TriplumeScope.GameId)
{
    private const int Cherry = 8, Bell = 4, Seven = 2, Mask = 1;

    private Triplume_PayLineFx Bulbs => Find<Triplume_PayLineFx>();

    [Fact]
    public void PoolAndStopBetweenTwoSymbols_AreRestoredAfterRestart()
    {
        Enter();
        Spin(Rests(true, false, true));
        AssertIdle();
        AssertHeights();
        RestartAndEnter(responseDelay: 0);
        WaitUntilIdle();
        AssertHeights();
        Assert.Equal(200 * Bet + 100, Find<Triplume_JackpotRushDisplay>().GetWinValue("GRAND"));

        void AssertHeights()
        {
            var reels = Find<Triplume_SlotMachineController>().SlotGroups;
            Advance(1);
            Assert.Equal([150, 0, 150], reels.Select(reel => MathF.Round(reel.ResultSymbols[0].WorldPosition.Y - reel.WorldPosition.Y)));
        }
    }

    [Theory]
    [InlineData(new[] { Cherry, Bell, Cherry }, 1, TriplumeSoundDefine.AudioClip.PAY_LINE)]
    [InlineData(new[] { Mask, Cherry, Bell }, 2, TriplumeSoundDefine.AudioClip.PAY_LINE)]
    [InlineData(new[] { Cherry, Cherry, Cherry }, 0, TriplumeSoundDefine.AudioClip.BIG_PAY_LINE)]
    public void Win_LightsWinningCellsOrWholePayLineIfBig(int[] symbols, int litCells, string sound)
    {
        Enter();
        Spin(Shows(symbols));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        Advance(0.2f);
        Assert.Equal(Enumerable.Range(0, litCells), Bulbs.LitCells);
        Assert.Equal(litCells == 0, Bulbs.IsBig);
        Assert.Contains(Stage.Mixer.Voices, voice => voice.IsPlaying && voice.Clip == Content.Get<SoundClip>(sound));
    }

    [Theory]
    [InlineData(new[] { Seven, Seven, Seven }, 1)]
    [InlineData(new[] { Seven, Mask, Seven }, 0)]
    public void ThreeSevens_SendAnalyticsEventOnlyWithoutWild(int[] symbols, int events)
    {
        var analytics = new RecordingAnalytics();
        Stage.Add(analytics);
        Enter();
        Spin(Shows(symbols));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        Assert.Equal(events, analytics.Of("").Count(parameter => parameter == "777_Pay_Line=1"));
    }
}
