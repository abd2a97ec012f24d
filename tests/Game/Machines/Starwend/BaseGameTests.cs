using Protocol.SlotGroup4;
using Slot.Kit;
using Slot.Machines.Starwend;
using Slot.Reels;
using static Playtesting.StarwendOutcomes;
using static Protocol.SlotGroup4.SlotConstants;

namespace Slot.Tests.Machines.Starwend;

public sealed class BaseGameTests() : PlayedMachineTest<StarwendController>(GameId)
{
    private IEnumerable<Starwend_SlotSymbol> Scatters => Machine.Board.SlotSettings.Positions.Select(Machine.Board.GetSlotSymbolByPosition)
        .Cast<Starwend_SlotSymbol>().Where(cell => cell.Symbol.IsScatterSymbol);

    private string SpinsLeft => Stage.FindAll<Starwend_FeatureSpinBoard>().Single(counter => counter.IsLive).AmountText.Text;

    [Theory, InlineData(false), InlineData(true)]
    public void EnergyCells_PayOnlyWithWild(bool hasWild)
    {
        Enter();
        var before = Player.Coin - Bet;
        Spin(step => (hasWild ? Wild(cells: 3) : Locked(cells: 3))(step) && ResultOf(step).WinLines is []);
        var won = AssertIdle() - before;
        Assert.Equal([!hasWild, !hasWild, !hasWild], Scatters.Select(cell => cell.IsScatterLocked && cell.SymbolValue!.Active));
        Assert.Equal(hasWild ? Scatters.Aggregate((LargeNumber)0, (sum, cell) => sum + cell.Value) : 0, won);
    }

    [Theory, InlineData(EAutoSpinType.None, true), InlineData(EAutoSpinType.Normal, false)]
    public void MiddleReel_StopsLastOnlyInManualSpin(EAutoSpinType autoSpin, bool stopsLast)
    {
        Enter();
        Staging.Next(Locked(cells: 0));
        Machine.StartSpin(autoSpin, spinCount: 1);
        Game.AdvanceUntil(() => Machine.Board.IsResultAssigned && Machine.Board.ReelAt(14).SpinState == SpinState.Idle);
        Assert.Equal(stopsLast, Machine.Board.ReelAt(WILD_SLOT_GROUP_POSITION).SpinState != SpinState.Idle);
        AssertIdle();
    }

    [Theory, InlineData(0), InlineData(2)]
    public void QuickStopOfWildSpin_StopsMiddleReelAndStillUnlocksEnergyCells(float responseDelay)
    {
        Enter(responseDelay);
        Spin(Wild(cells: 2));
        Game.AdvanceUntil(() => Machine.Board.IsResultAssigned);
        Press("Stop");
        Game.AdvanceUntil(() => Machine.Board.ReelAt(0).SpinState == SpinState.Idle);
        Advance(0.25f);
        Assert.True(Machine.Board.AreReelsAtRest);

        Transport.Instance.Delay = 0;
        AssertIdle();
        Assert.Equal([false, false], Scatters.Select(cell => cell.IsScatterLocked));
    }

    [Fact]
    public void JackpotCapsules_PayInTurnOnlyWithWild()
    {
        Enter();
        Spin(step => Outcomes.Nothing(step) && ResultOf(step).Features.Any(feature => feature.TriggerType == "MINI"));
        AssertIdle();

        Staging.Next(Wild(capsules: [SCATTER_MINI_SYMBOL_ID, SCATTER_MINI_SYMBOL_ID]), Locked(cells: 0));
        Machine.StartSpin(EAutoSpinType.Infinity);
        var first = WaitFor<Starwend_JackpotMiniPopup>();
        Machine.StopSpin();
        Assert.Equal("100,000", first.AmountText.Text);
        Headless.Finish(Staging.Confirm<Starwend_JackpotMiniPopup>());
        Confirm<Starwend_JackpotMiniPopup>();
        AssertIdle();
        Assert.Equal(2, SpinsSent);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void ExtendedFreeSpins_KeepWildAndCostNothing(float responseDelay)
    {
        Enter(responseDelay);
        Spin([FreeSpins, FreeSpin(total: 6), .. Enumerable.Repeat(FreeSpin(total: 9), 8)]);
        Assert.Equal("6", WaitFor<Starwend_FreeSpinPopup>().AmountText.Text);
        var before = Player.CoinDisplay.Value;
        var wild = Machine.Board.Wins.WinWildBehaviour;
        Confirm<Starwend_FreeSpinPopup>();

        Game.AdvanceUntil(() => SpinsSent == 4, atMost: 60);
        Assert.Equal(("6", true), (SpinsLeft, wild!.IsLive));
        Game.AdvanceUntil(() => Machine.Board.IsResultAssigned && Machine.Board.AreReelsAtRest);
        Assert.False(Scatters.Single().IsScatterLocked);

        var total = WaitFor<Starwend_FreeSpinRewardPopup>();
        Assert.Equal(("9", (Player.CoinDisplay.Value - before).ConvertFormatWithComma()), (total.FreeSpinText!.Text, total.AmountText.Text));
        Headless.Tap(total.Button);
        Transport.Instance.Delay = 0;
        AssertIdle();
        Assert.Equal((10, false), (SpinsSent, wild.IsLive));
        Advance(1);
        Assert.DoesNotContain(Stage.FindAll<Starwend_FeatureSpinBoard>(), counter => counter.IsLive);
    }

    [Fact]
    public void Restart_ResumesOnlyUnfinishedFreeSpins()
    {
        Headless.Finish(Staging.Place(InRun(left: 2, total: 6, won: 7)));
        Staging.Next(FreeSpin(total: 6), FreeSpin(total: 6));
        Enter();
        Game.AdvanceUntil(() => Staging.Chance.Remaining == 1);
        RestartAndEnter(responseDelay: 2);
        Assert.Equal(("1", true), (SpinsLeft, Machine.Board.Wins.WinWildBehaviour != null));
        Assert.False(Scatters.Single().IsScatterLocked);
        Assert.EndsWith("007", BarWin);
        Assert.EndsWith("007", WaitFor<Starwend_FreeSpinRewardPopup>().AmountText.Text);

        RestartAndEnter(responseDelay: 0);
        Advance(3);
        AssertIdle();
        Assert.Null(Machine.Board.Wins.WinWildBehaviour);
    }
}
