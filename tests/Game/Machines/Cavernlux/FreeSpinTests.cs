using Slot.Machines.Cavernlux;
using static Playtesting.CavernluxOutcomes;

namespace Slot.Tests.Machines.Cavernlux;

public sealed class FreeSpinTests : CavernluxTest
{
    private static Cavernlux_FreeSpinBoard Counter => Machine.Board.Wins.Counter;

    [Fact]
    public void FreeSpinsWonByCascade_PayTotalAfterLastCascade()
    {
        var before = Player.Coin;
        Enter();
        Spin([Win, Geodes(3), .. Chain(wins: 1), .. Enumerable.Repeat(Outcomes.Nothing, 7), .. Chain(wins: 2)]);
        Assert.Equal("9", Confirm<Cavernlux_FreeSpinPopup>().AmountText.Text);
        var paidChain = LastStep!.TotalWinAmount;
        Game.AdvanceUntil(() => Counter is { Active: true, AmountText.Text: "8" });
        Assert.Equal("0", BarWin);
        Assert.Equal([2], LitMultipliers);
        Assert.Contains(CavernluxSoundDefine.SoundSO.BGM_FREE_SPIN, LoopsOf(typeof(CavernluxSoundDefine.SoundSO)));

        var total = WaitFor<Cavernlux_FreeSpinRewardPopup>();
        Assert.Equal((9, 4, "0"), (FreeSpinsSent, CascadesSent, Counter.AmountText.Text));
        Advance(4);
        var won = LargeNumber.Parse(total.AmountText.Text.Replace(",", ""));
        Headless.Tap(total.Button);
        Headless.Tap(total.Button);
        Assert.Equal(before - Bet + paidChain + won, AssertIdle());
        Assert.Equal([1], LitMultipliers);
        Assert.DoesNotContain(CavernluxSoundDefine.SoundSO.BGM_FREE_SPIN, LoopsOf(typeof(CavernluxSoundDefine.SoundSO)));
        Spin(Outcomes.Nothing);
        Assert.Equal(before - 2 * Bet + paidChain + won, AssertIdle());
        Assert.False(Counter.Active);
    }

    [Theory, InlineData(EAutoSpinType.Infinity), InlineData(EAutoSpinType.InfinityFast)]
    public void EndlessAutoSpin_ClosesFreeSpinPopupsAndContinues(EAutoSpinType endless)
    {
        Enter();
        WaitUntilIdle();
        Staging.Next([Geodes(3), .. Enumerable.Repeat(Outcomes.Nothing, 10)]);
        Machine.StartSpin(endless);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 120);
        Machine.StopSpin();
        AssertIdle();
        Assert.Equal(9, FreeSpinsSent);
    }

    [Fact]
    public void RestartAtStartPopup_PlaysAllFreeSpins()
    {
        Enter();
        Spin([Geodes(4), .. Enumerable.Repeat(Outcomes.Nothing, 18)]);
        WaitFor<Cavernlux_FreeSpinPopup>();
        RestartAndEnter(responseDelay: 0);
        Assert.Equal("18", Counter.AmountText.Text);
        Assert.Equal([2], LitMultipliers);
        Confirm<Cavernlux_FreeSpinRewardPopup>();
        AssertIdle();
        Assert.Equal(0, Staging.Chance.Remaining);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void RestartOrFailedRequest_ResumesFreeSpins(bool requestFails)
    {
        Headless.Finish(Staging.Place(RunWith(left: 2, won: 5_000_000)));
        Staging.Next([Outcomes.Nothing, .. Chain(wins: 1)]);
        Enter();
        Game.AdvanceUntil(() => LastStep != null);
        if (requestFails)
            FailAndReturn("/play-bonus-game");
        else
            RestartAndEnter(responseDelay: 2);

        Assert.Equal(("1", "5,000,000"), (Counter.AmountText.Text, BarWin));
        Assert.Equal([2], LitMultipliers);
        Confirm<Cavernlux_FreeSpinRewardPopup>();
        var won = LastStep!.FeatureStates.BonusFreeSpinsAmount;
        Assert.True(won > 5_000_000);
        AssertCelebratedAmount(() => won.ConvertFormatWithComma());
        AssertIdle();
    }

    [Fact]
    public void RestartDuringLastFreeSpin_ResumesCascadesAndShowsTotalOnce()
    {
        Headless.Finish(Staging.Place(RunWith(left: 1)));
        Staging.Next(Chain(wins: 2));
        Enter();
        Game.AdvanceUntil(() => LastStep != null);
        RestartAndEnter(responseDelay: 0);
        Assert.Equal([2, 4], LitMultipliers);
        WaitFor<Cavernlux_FreeSpinRewardPopup>();
        RestartAndEnter(responseDelay: 0);
        AssertIdle();
        Assert.Equal([1], LitMultipliers);
    }
}
