using Slot.Kit;
using static Playtesting.GiftOutcomes;
using static Protocol.SlotGroup5.JackpotConstants;

namespace Slot.Tests.Machines;

// The tests of free spins.
public abstract partial class GiftMachineTests
{
    protected virtual char CounterSeparator => '/';

    private int FreeSpinsSent => Network.SentTo("/play-bonus-game").Count;

    private string Counter => Find<GiftSpinBoard>().FreeSpinText is { IsLive: true } shown ? shown.Text : "";

    [Theory, InlineData(0), InlineData(2)]
    public void FinishedFreeSpins_ArePaidOnceAndNotResumedAfterRestart(float responseDelay)
    {
        Enter(responseDelay);
        int spins = Machine.Model.FreeSpins.Spins;
        Spin([Brings(scatters: 3, gifts: 1), Brings(lines: true, gifts: 2, jackpot: MINI), .. Enumerable.Repeat(Blank, spins - 1)]);
        var start = WaitFor<GiftFreeSpinPopup>();
        var balance = Player.CoinDisplay.Value;
        Headless.Tap(start.Button);
        Headless.Tap(start.Button);

        Confirm<GiftJackpotPopup>();
        var wins = WaitForWins();
        Assert.True(Machine.IsWinAtLeast(4)); // so that the machine's figure cheers
        Assert.Equal($"{spins - 1}{CounterSeparator}{spins}", Counter);
        Assert.Equal(($"{spins}", AmountFormat.Short(1).Text(wins.Gifts[1].Value)), (start.AmountText.Text, start.GiftValueText.Text));
        var won = wins.WinAmount + wins.Gifts[0].Value * 2 + Machine.Model.Jackpot(MINI).Bets * Bet;
        Game.AdvanceUntil(() => FreeSpinsSent == 2);
        Advance(0.8f);
        AssertBar(won);
        Assert.DoesNotContain(Stage.FindAll<GiftEffect>(), gift => gift.IsLive);

        var total = WaitFor<GiftRewardPopup>();
        Assert.Equal((AmountFormat.Full.Text(won), balance), (total.AmountText.Text, Player.CoinDisplay.Value));
        Headless.Tap(total.Button);
        Assert.Equal(balance + won, AssertIdle());
        Assert.Equal((1, spins), (SpinsSent, FreeSpinsSent));
        Assert.False(Find<GiftSpinBoard>().FreeSpinText.IsLive);
        Assert.All(Find<GiftSpinBoard>().Children, part => Assert.Equal(1, part.Opacity)); // the machine's sign is back in the counter's place
        AssertUsualScenery();

        RestartAndEnter(responseDelay);
        Advance(5);
        Assert.Equal(balance + won, AssertIdle());
        Assert.Equal(0, SpinsSent + FreeSpinsSent);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void RestartDuringFreeSpins_PlaysRemainingSpinsAndPaysTotal(int played)
    {
        Enter();
        int spins = Machine.Model.FreeSpins.Spins;
        Spin([FreeSpins, Brings(gifts: 1), .. Enumerable.Repeat(Blank, spins - 1)]);
        var start = WaitFor<GiftFreeSpinPopup>();
        var balance = Player.Coin;
        if (played > 0)
        {
            Headless.Tap(start.Button);
            Game.AdvanceUntil(() => FreeSpinsSent == played && Board.IsResultAssigned.Value);
        }

        RestartAndEnter(responseDelay: 2);
        Game.AdvanceUntil(() => !Board.IsSpinComplete.Value);
        Assert.Equal($"{spins - played - 1}{CounterSeparator}{spins}", Counter);
        Assert.Equal(played > 0, BarWin != "0");
        var won = AmountOf(Confirm<GiftRewardPopup>());
        Assert.True(won > 0);
        Assert.Equal(balance + won, AssertIdle());
        Assert.Equal(spins - played, FreeSpinsSent);
    }

    [Theory]
    [InlineData("jackpot draw")]
    [InlineData("first request")]
    [InlineData("gift")]
    [InlineData("total win")]
    public void LeavingAtAnyStep_PaysFreeSpinsOnce(string during)
    {
        Enter(responseDelay: 2);
        int spins = Machine.Model.FreeSpins.Spins;
        var before = AssertIdle();
        Spin([FreeSpins, Brings(gifts: 1), .. Enumerable.Repeat(Blank, spins - 1)]);
        if (during is "gift" or "total win")
            Confirm<GiftFreeSpinPopup>();
        Game.AdvanceUntil(() => during switch
        {
            "jackpot draw" => Board.IsResultAssigned.Value && Board.AreReelsAtRest,
            "first request" => Network.SentTo("/start-bonus-game").Count > 0,
            "gift" => Stage.FindAll<GiftEffect>().Any(gift => gift.IsLive),
            _ => Find<GiftRewardPopup>().Active,
        }, atMost: 120);
        var total = Find<GiftRewardPopup>();
        Machine.LeaveGame(isReload: false);
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying && !Gate.IsBusy);

        Enter();
        if (during != "total win")
            total = Confirm<GiftRewardPopup>();
        Assert.Equal(before - Bet + AmountOf(total), AssertIdle());
        Assert.Equal((1, spins), (SpinsSent, FreeSpinsSent));
    }

    [Fact]
    public void FreeSpinsWonDuringFreeSpins_ShowStartPopupAndPayOnce()
    {
        // After the first spin, 2 of 2 are left, which means newly won free spins.
        Headless.Finish(Staging.Place(InRun(left: 3, total: 2, won: 70_000, gift: 20_000)));
        Staging.Next(Blank, Blank, Brings(gifts: 1));
        var before = Player.Coin;
        Enter();

        var start = Confirm<GiftFreeSpinPopup>();
        Assert.Equal(("2", "20K", 1), (start.AmountText.Text, start.GiftValueText.Text, FreeSpinsSent));
        var total = WaitFor<GiftRewardPopup>();
        AssertBar(90_000);
        Headless.Tap(total.Button);
        Assert.Equal(90_000, AmountOf(total));
        Assert.Equal(before + 90_000, AssertIdle());
    }

    [Theory]
    [InlineData("/start-bonus-game")]
    [InlineData("/play-bonus-game")]
    public void FailedRequest_KeepsFreeSpins(string path)
    {
        Enter();
        Network.LosesRequest = sent => sent.EndsWith(path, StringComparison.Ordinal);
        Spin([FreeSpins, .. Enumerable.Repeat(Blank, Machine.Model.FreeSpins.Spins)]);
        if (path == "/play-bonus-game")
            Confirm<GiftFreeSpinPopup>();
        var first = Machine;
        Game.AdvanceUntil(() => first.IsLeaving, atMost: 120);
        Network.LosesRequest = null;
        Game.AnswerNotice(NotifPopup.Ok);
        if (path == "/start-bonus-game")
        {
            Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying && !Gate.IsBusy);
            Enter();
        }

        Confirm<GiftRewardPopup>();
        AssertIdle();
        Assert.Equal(1, SpinsSent);
    }

    [Fact]
    public void EndlessAutoSpin_ClosesPopupsThatCanOpenAgain()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next([Brings(scatters: 3, jackpot: MINI), .. Enumerable.Repeat(Blank, Machine.Model.FreeSpins.Spins + 1)]);
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 200);
        Machine.StopSpin();
        AssertIdle();

        Machine.Popups.Push<ConfirmPopup>();
        Assert.All(Machine.Popups.GetViews<ConfirmPopup>(), popup => Assert.Equal(1, popup.RectTransform.Opacity));
    }

    private static LargeNumber AmountOf(GiftRewardPopup popup) => LargeNumber.Parse(popup.AmountText.Text.Replace(",", ""));
}
