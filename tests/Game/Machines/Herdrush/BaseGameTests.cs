using Protocol.SlotGroup15;
using Slot.Machines.Herdrush;
using static Playtesting.HerdrushOutcomes;

namespace Slot.Tests.Machines.Herdrush;

public sealed class BaseGameTests() : PlayedMachineTest<HerdrushController>(HerdrushScope.GameId)
{
    [Fact]
    public void QuickStop_ShowsServerSymbolsAndHighlightsWinners()
    {
        var before = Player.Coin;
        Trial played = null!;
        Enter();
        Spin(step => TwoWins(played = step));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Machine.StopSpin();

        Assert.Equal(before - Bet + played.Outcome.Win, AssertIdle());
        var cells = Enumerable.Range(0, 18).Select(Machine.Board.GetSlotSymbolByPosition).ToArray();
        Assert.Equal(played.Outcome.State.Board, cells.Select(cell => cell.Symbol.Id));
        Assert.Equal(
            ResultOf(played).WinLines.SelectMany(way => way.Icons).ToHashSet(),
            Enumerable.Range(0, 18).Where(position => cells[position].HasWinEffects).ToHashSet());
    }

    [Fact]
    public void TwoRosettesBeforeLastReel_LightFlamesAroundReels()
    {
        (int[] Reels, bool Burns)[] cases = [([2], false), ([1, 5], false), ([0, 4], true)];
        Enter();
        foreach (var (reels, burns) in cases)
        {
            Spin(RosettesOn(reels));
            Game.AdvanceUntil(() => Machine.Board.IsResultAssigned);
            Assert.Equal(burns, Machine.Board.Fire.IsBurning);
            WaitUntilIdle();
            Assert.False(Machine.Board.Fire.IsBurning);
        }
    }

    [Fact]
    public void UnknownSymbolId_ReportsErrorAndFinishesSpin()
    {
        Staging.Next(Outcomes.Nothing);
        var response = Headless.Finish(SlotService.Spin<SlotGroup15_MachineDataSpin>(HerdrushScope.GameId, new() { Bet = Bet }));
        response.Data!.MachineData!.SpinResult.ViewReels[1][2] = 99;
        Enter();
        Network.MockResponse = path => path.EndsWith("/spin", StringComparison.Ordinal) ? Json.Write(response) : null;
        Spin();
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        WaitUntilIdle();
        AssertSingleFailure("Unknown symbol id 99");
    }

    [Fact]
    public void BetChange_UpdatesJackpotAmounts()
    {
        Enter();
        WaitUntilIdle();
        Assert.Equal(["10,000,000", "2,000,000", "500,000", "200,000"], Shown());
        Machine.SetCurBetElementIndex(1);
        Assert.Equal((Machine.GetCurBetElement().TotalBet * 20).ConvertFormatWithComma(), Shown().Last());

        IEnumerable<string> Shown() => Find<Herdrush_JackpotDisplay>().FindAll<Writing>().Select(amount => amount.Text);
    }
}
