using Protocol.Models;
using Server.Machines.Group7;
using Slot.Kit;
using Slot.Machines.Halvenmoor;
using Slot.Store;
using static Playtesting.HalvenmoorOutcomes;
using Music = Slot.Machines.Halvenmoor.HalvenmoorSoundDefine.SoundSO;

namespace Slot.Tests.Machines.Halvenmoor;

public sealed class SpinTests() : PlayedMachineTest<HalvenmoorController>(HalvenmoorScope.GameId)
{
    private static string Counter => Machine.Board.FreeSpinMark.FindAll<Writing>().Last().Text;

    [Fact]
    public void BetBelowThreshold_TurnsSuperFlipOff()
    {
        Headless.Finish(Staging.Place<HalvenmoorState>(fresh => fresh with { Bet = 100_000 }));
        Enter();
        Assert.True(Machine.Board.SuperFlipMark.IsSecondShown);
        Machine.SetCurBetElementIndex(Machine.CurBetElementIndex - 1);
        Assert.Equal((50_000, false), ((long)Machine.GetCurBetElement().TotalBet, Machine.Board.SuperFlipMark.IsSecondShown));
    }

    [Fact]
    public void QuickStop_ShowsServerBoardAndStartsBonusGame()
    {
        Trial played = null!;
        Enter();
        Spin(step => Coins(played = step));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Machine.StopSpin();
        Assert.True(Machine.Board.IsQuickStop);

        WaitFor<GUIStartMiniGamePopUp>();
        var cells = Enumerable.Range(0, 20).Select(Machine.Board.GetSlotSymbolByPosition);
        Assert.Equal(played.Outcome.State.Board, cells.Select(cell => cell.Symbol.Id));
    }

    [Theory, InlineData(0), InlineData(2)]
    public void ExtraFreeSpins_AreAddedAndTotalIsPaid(float responseDelay)
    {
        var before = Player.Coin;
        Enter(responseDelay);
        Spin([step => Seals(step) && step.BetsWon == 0, step => ExtraSpins(step) && step.BetsWon == 0,
            step => Plain(step, bets: 2), .. Enumerable.Repeat<Predicate<Trial>>(step => Plain(step, bets: 0), 13)]);
        Assert.Equal("10", Confirm<GUIFreeSpinPopUp>().AmountText.Text);
        Game.AdvanceUntil(() => SpinsSent == 2 && Stage.FindAll<TriggerAnimation>().Any(seal => seal.IsLive), atMost: 30);
        Headless.Finish(ShopAccess.Open(ShopUI.CoinTab));
        Advance(5);
        Views.Close(ShopUI.Id);
        Assert.Equal("+5", WaitFor<GUIGetMoreFreeSpinPopUp>().ValueText.Text);
        Assert.Contains(Music.BGM_FREE_SPIN, LoopsOf(typeof(Music)));
        Advance(2.5f);
        Assert.Equal(("14", true), (Counter, Machine.Board.FreeSpinMark.IsSecondShown));
        Game.AdvanceUntil(() => Counter == "13", atMost: 20);

        var result = Confirm<GUIFreeSpinResultPopUp>();
        Assert.Equal(("20,000", "15"), (result.AmountText.Text, result.FreeSpinText!.Text));
        Assert.Equal(before + (2 - 1) * Bet, AssertIdle());
        Assert.Equal((16, false), (SpinsSent, Machine.Board.FreeSpinMark.IsSecondShown));

        static bool Plain(Trial step, int bets) => step.BetsWon == bets && step.State<HalvenmoorState>() is { Run.Total: 15, Tower: null };
    }

    [Fact]
    public void ResumedFreeSpins_ShowFactorOnlyOnMultiplierSymbolsAndNoExtraSpins()
    {
        Staging.Next(step => Outcomes.Wins(from: 0)(step) && step.Outcome.State.Board[5] == 17 && step.State<HalvenmoorState>().Run.Left == 1);
        Headless.Finish(Staging.Place(InSeries(left: 2, won: 70_000)));
        Enter();
        Assert.Equal("2", Counter);
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        var cells = Enumerable.Range(0, 20).Select(position => Machine.Board.GetSlotSymbolByPosition<Halvenmoor_SlotSymbol>(position)!).ToArray();
        Assert.Equal("x5", cells[5].SymbolValue!.Text);
        Assert.All(cells, cell => Assert.Equal(cell.Symbol.Id >= 15, cell.SymbolValue!.Active));

        Staging.Next(step => Outcomes.Nothing(step) && step.State<HalvenmoorState>().Run.Left == 0);
        RestartAndEnter(responseDelay: 2);
        Game.AdvanceUntil(() => Stage.FindAll<Popup>().Any(popup => popup.Active));
        Assert.False(Find<GUIGetMoreFreeSpinPopUp>().Active);
        Confirm<GUIFreeSpinResultPopUp>();
        AssertIdle();
    }

    [Fact]
    public void EndlessAutoSpin_PlaysFreeSpinsAndTowerOfSameSpin()
    {
        Enter();
        Staging.Next(step => step.Begins(PartFigures.FreeSpins) && step.Begins(PartFigures.BonusGame), OpensTower, PaysTower(6));
        Machine.StartSpin(EAutoSpinType.Infinity);
        WaitFor<GUIFreeSpinPopUp>();
        WaitFor<GUIStartMiniGamePopUp>();
        WaitFor<TowerResultPopup>();
        Assert.Equal(1, SpinsSent);
        Game.AdvanceUntil(() => !Machine.IsFreeSpin, atMost: 400);
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.Spin);
        Assert.True(Machine.IsAutoSpin);
    }
}
