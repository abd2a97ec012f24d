using Slot.Kit;
using Slot.Machines.Orchardine;
using static Playtesting.Group1Outcomes;
using static Playtesting.OrchardineOutcomes;

namespace Tests.Machines.Orchardine;

public sealed class WheelTests : OrchardineTest
{
    private const long FullPool = 120_000, Prize = 7 * FullPool;

    public enum Step { BeforeThePress, WhileItTurns, AtThePrize }

    public WheelTests() => Headless.Finish(Staging.Place(MeterAt(59)));

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    public void TheFullMeterTurnsTheWheel_WhichPaysOnce(float answersAfter)
    {
        Enter(answersAfter);
        Spin(Coins(20));
        var wheel = TurnWheel();
        var before = Player.CoinDisplay.Value;
        Headless.Tap(wheel.SpinButton);
        Assert.Equal("120,000", wheel.PrizeText.Text);

        var prize = Await<BonusGameWinPopup>();
        Assert.Same(Skin.Get(OrchardineArt.Wheel.Multiplier(7)), ((Image)wheel.Wheel.Pointed).Sprite);
        Assert.Equal(["840,000", "840,000", "x7", "120,000 x 7 = 840,000"],
            new[] { wheel.PrizeText, prize.AmountText, prize.MultiplierText!, prize.CalcText! }.Select(text => text.Text));
        Assert.Equal(before, Player.CoinDisplay.Value);
        Confirm<BonusGameWinPopup>();
        Game.PassUntil(() => Views.IsSpecificViewShown(GUIWinPopUp.Id, out _));

        Assert.Equal(before + Prize, AssertIdle());
        Assert.Equal((0, "12,000"), (Meter.ProgressBar.Size.X, Meter.ScoreText!.Text));
        Assert.Single(Line.SentTo("/play-bonus-game"));
        Assert.Equal([OrchardineSoundDefine.SoundSO.BGM], Loops);
    }

    [Fact]
    public void TheMeterIsAsItWasLeft()
    {
        ComeBack(answersAfter: 2);
        AssertIdle();
        Assert.Equal((Meter.MaxProgressWidth * 59 / 60, "118,000"), (Meter.ProgressBar.Size.X, Meter.ScoreText!.Text));
    }

    [Theory]
    [InlineData(Step.BeforeThePress, 0)]
    [InlineData(Step.BeforeThePress, 2)]
    [InlineData(Step.WhileItTurns, 0)]
    [InlineData(Step.WhileItTurns, 2)]
    [InlineData(Step.AtThePrize, 0)]
    public void ClosingTheProgramNeitherLosesThePrizeNorDoublesIt(Step step, float answersAfter)
    {
        Enter(answersAfter);
        Spin(Coins(20));
        Await<LuckySpinPopup>();
        var before = Player.Coin;
        if (step > Step.BeforeThePress)
            TurnWheel();
        Pass(1);
        if (step == Step.AtThePrize)
            Await<BonusGameWinPopup>();

        ComeBack(answersAfter);
        if (step == Step.BeforeThePress)
        {
            Assert.Equal("120,000", TurnWheel().PrizeText.Text);
            Confirm<BonusGameWinPopup>();
        }
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory]
    [InlineData("/start-bonus-game", false)]
    [InlineData("/play-bonus-game", false)]
    [InlineData("/play-bonus-game", true)]
    public void AFailedCallLeadsToTheLobby_WithoutAnotherBet_AndTheWheelWaits(string call, bool isRefused)
    {
        Enter();
        AwaitIdle();
        Line.LosesRequest = path => !isRefused && path.EndsWith(call, StringComparison.Ordinal);
        Line.Impostor = path => path.EndsWith(call, StringComparison.Ordinal) ? """{"isSuccess":false,"statusCode":500}""" : null;
        Staging.Next(Coins(20));
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Assert.Equal(isRefused ? NotifPopup.SomethingWentWrong : Text("NO_INTERNET"), Game.Answer(NotifPopup.Ok));
        AssertPlayable();
        Assert.Equal((false, 1), (GameModeManager.Instance.IsPlaying, SpinsSent));

        Line.LosesRequest = null;
        Line.Impostor = null;
        var before = Player.Coin;
        Enter();
        TurnWheel();
        Confirm<BonusGameWinPopup>();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhenOneSpinBringsBoth_TheWheelComesFirst(bool isClosedBetween)
    {
        Enter();
        Spin(step => step.Outcome.FeaturesStarted == 2 && ResultOf(step).TotalFreeSpins == 6);
        Await<LuckySpinPopup>();
        if (isClosedBetween)
            ComeBack(answersAfter: 0);
        TurnWheel();
        Confirm<BonusGameWinPopup>();
        if (!isClosedBetween)
            Confirm<FreeSpinPopup>();
        Assert.Equal("6", Confirm<ResultFreeSpinPopup>().FreeSpinText!.Text);
        AssertIdle();
    }

    [Fact]
    public void EndlessPlayNeedsNoPress()
    {
        Enter();
        AwaitIdle();
        Staging.Next(Coins(20), TimesSeven, SevenFreeSpins);
        Machine.StartSpin(EAutoSpinType.Infinity);
        Await<BonusGameWinPopup>();
        Await<ResultFreeSpinPopup>();
        Staging.Next(Outcomes.Nothing);
        int spins = SpinsSent;
        Game.PassUntil(() => SpinsSent > spins);
        Machine.StopSpin();
        AssertIdle();
    }
}
