using Server.Machines.Rules;
using Slot.Machines.Starwend;
using static Playtesting.StarwendOutcomes;
using static Protocol.SlotGroup4.SlotConstants;

namespace Slot.Tests.Machines.Starwend;

public sealed class BonusTests() : PlayedMachineTest<StarwendController>(GameId)
{
    private int Respins => Network.SentTo("/game/play-bonus-game").Count;

    private int CoinsShown => Stage.FindAll<Starwend_Bonus_WinScatterBehaviour>().Count(coin => coin.IsLive);

    [Fact]
    public void ResumedBonusGame_KeepsEarlierWinAndPaysJackpotAtEachCollection()
    {
        var before = Player.Coin;
        Headless.Finish(Staging.Place(InBonus(won: 7, respins: 2, new(3, SCATTER_COIN_SYMBOL_ID, 250), new(5, SCATTER_MINOR_SYMBOL_ID, 2500))));
        Staging.Next(Respin(held: 2, wild: true), Respin(held: 2));
        Enter();
        Assert.Equal(("7", "7"), (Find<EnergyTank>().Total.Text, BarWin));
        Assert.Equal("250,000", WaitFor<Starwend_JackpotMinorPopup>().AmountText.Text);
        Assert.Equal(("275,007", before), (Find<EnergyTank>().Total.Text, Player.CoinDisplay.Value));
        Headless.Finish(Staging.Confirm<Starwend_JackpotMinorPopup>());
        Confirm<Starwend_JackpotMinorPopup>();
        Assert.Equal(("550,007", "550,007"), (WaitFor<Starwend_MiniGameRewardPopup>().AmountText.Text, BarWin));
        Confirm<Starwend_MiniGameRewardPopup>();
        Assert.Equal((before + 550_007, 2), (AssertIdle(), Respins));
    }

    [Fact]
    public void FullBoard_FinishesCountingWithinTwelveSeconds()
    {
        HeldCell[] cells = [.. Enumerable.Range(0, 15).Where(position => position != 7).Select(position => new HeldCell(position, SCATTER_COIN_SYMBOL_ID, 100))];
        Headless.Finish(Staging.Place(InBonus(won: 0, respins: 1, cells)));
        Staging.Next(Respin(held: cells.Length));
        Enter();
        Game.AdvanceUntil(() => Machine.Bonus.BonusWinAmount > 0);
        Game.AdvanceUntil(() => Stage.FindAll<Starwend_MiniGameRewardPopup>().Any(popup => popup.Active), atMost: 12);
        Assert.Equal(cells.Length * Bet, Machine.Bonus.BonusWinAmount);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void BothRockets_PlayBonusGameThenFreeSpins(float responseDelay)
    {
        Enter(responseDelay);
        Spin([Wild(left: true, right: true), Respin(held: 5, wild: true), .. Misses(held: 5), .. Enumerable.Repeat(FreeSpin(total: 6, cells: 0), 6)]);
        Confirm<Starwend_MiniGamePopup>();
        Confirm<Starwend_MiniGameRewardPopup>();
        Confirm<Starwend_FreeSpinPopup>();
        Confirm<Starwend_FreeSpinRewardPopup>();
        Assert.Equal((7, 4), (SpinsSent, Respins));

        Spin([BonusGame, .. Misses(held: 4)]);
        Confirm<Starwend_MiniGamePopup>();
        Game.AdvanceUntil(() => Respins == 5);
        var counter = Stage.FindAll<Starwend_FeatureSpinBoard>().Single(it => it.IsLive);
        Assert.Equal((4, "0", "2"), (CoinsShown, Find<EnergyTank>().Total.Text, counter.AmountText.Text));
        Confirm<Starwend_MiniGameRewardPopup>();
        Transport.Instance.Delay = 0;
        AssertIdle();
        Assert.Equal([StarwendSoundDefine.SoundSO.BGM_INGAME], LoopsOf(typeof(StarwendSoundDefine.SoundSO)));
    }

    [Theory, InlineData("start-bonus-game"), InlineData("play-bonus-game"), InlineData(null)]
    public void FailedRequestOrRestart_ResumesGame(string? failingPath)
    {
        Enter();
        Network.LosesRequest = path => failingPath != null && path.EndsWith(failingPath, StringComparison.Ordinal);
        Spin([BonusGame, Respin(held: 5, wild: true), .. Misses(held: 5)]);
        Confirm<Starwend_MiniGamePopup>();
        if (failingPath == null)
        {
            Game.AdvanceUntil(() => Machine.Bonus.BonusWinAmount > 0);
            RestartAndEnter(responseDelay: 2);
        }
        else
        {
            EnterAgainAfterNotice();
        }

        Assert.Equal(failingPath == null ? 5 : 4, CoinsShown);
        Confirm<Starwend_MiniGameRewardPopup>();
        Transport.Instance.Delay = 0;
        AssertIdle();
    }

    [Fact]
    public void RestartDuringRocketFlight_ResumesBothFeaturesAtTheirBet()
    {
        Enter();
        WaitUntilIdle();
        Press("MaxBet");
        var bet = Machine.GetCurBetElement().TotalBet;
        Spin([Wild(left: true, right: true), .. Misses(held: 4), .. Enumerable.Repeat(FreeSpin(total: 6, cells: 0), 6)]);
        Game.AdvanceUntil(() => Find<RocketHandler>().RightRocket.IsAloft);

        RestartAndEnter(responseDelay: 0);
        Assert.True(bet > Bet);
        Assert.Equal(bet * 10, Find<JackpotHandler>().GetWinValue(SCATTER_MINI_SYMBOL_ID));
        var reward = Confirm<Starwend_MiniGameRewardPopup>();
        Headless.Tap(reward.Button);
        Assert.Equal("6", Confirm<Starwend_FreeSpinRewardPopup>().FreeSpinText!.Text);
        AssertIdle();
    }

    [Fact]
    public void EndlessAutoSpin_PlaysBonusGameAndContinues()
    {
        Enter();
        Staging.Next([BonusGame, .. Misses(held: 4), Locked(cells: 0)]);
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 120);
        Press("StopEndless");
        AssertIdle();
    }
}
