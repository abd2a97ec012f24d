using Protocol.Models;
using Slot.Kit;
using Slot.Machines.Astrolune;
using static Playtesting.AstroluneOutcomes;
using static Playtesting.Group1Outcomes;

namespace Tests.Machines.Astrolune;

public sealed class BallDropTests : Group1Test<AstroluneController, AstroluneModel>
{
    private const long FullPool = 50_000, Prize = 6 * FullPool;

    public enum Step { BeforeTheTap, WhileItFalls, AtThePrize }

    public BallDropTests() : base(AstroluneScope.GameId) => Headless.Finish(Staging.Place(MeterAt(24)));

    [Theory, InlineData(0, 0), InlineData(2, 2)]
    public void TheBallLandsInTheVaseThatIsPaid_Once(int gun, float answersAfter)
    {
        Enter(answersAfter);
        Spin(Coins(20));
        Game.PassUntil(() => Stage.FindAll<PlinkoHole>().Count > 0);
        Headless.Tap(Find<PlinkoController>().Guns[1]);
        var before = Player.CoinDisplay.Value;
        var plinko = Release(gun);
        Headless.Tap(plinko.Guns[1]);

        var prize = Await<Astrolune_MiniGameRewardPopup>();
        Assert.Equal(["100K", "100K", "150K", "150K", "300K", "50K", "50K", "50K", "50K"], plinko.Board.Holes.Select(hole => hole.RewardText.Text).Order());
        Assert.Equal("300K", plinko.Board.Holes.Single(hole => hole.Score == 1).RewardText.Text);
        Assert.Equal(0, prize.Button.Scale);
        Collect();
        Assert.Equal(("~300,000", before), (prize.CoinText.Text, Player.CoinDisplay.Value));

        Assert.Equal(before + Prize, AssertIdle());
        Assert.False(plinko.Exists);
        Assert.Equal((0, "5,000"), (Meter.ProgressBar.Size.X, Meter.ScoreText!.Text));
        Assert.Single(Line.SentTo("/play-bonus-game"));
        Assert.DoesNotContain(AstroluneSoundDefine.SoundSO.BGM_BONUS, LoopsOf(typeof(AstroluneSoundDefine.SoundSO)));
        Spin(Outcomes.Nothing);
        Assert.Equal(before + Prize - Bet, AssertIdle());
    }

    [Theory]
    [InlineData(Step.BeforeTheTap, 2)]
    [InlineData(Step.WhileItFalls, 0)]
    [InlineData(Step.WhileItFalls, 2)]
    [InlineData(Step.AtThePrize, 0)]
    public void ClosingTheProgramNeitherLosesThePrizeNorDoublesIt(Step step, float answersAfter)
    {
        Enter(answersAfter);
        Spin(Coins(20));
        Headless.Finish(Staging.BallDrop());
        var before = Player.Coin;
        if (step > Step.BeforeTheTap)
            Release();
        Pass(1);
        if (step == Step.AtThePrize)
            Await<Astrolune_MiniGameRewardPopup>();

        ComeBack(answersAfter);
        if (step == Step.BeforeTheTap)
        {
            Release();
            Collect();
        }
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory, InlineData("/start-bonus-game"), InlineData("/play-bonus-game")]
    public void AFailedCallLeadsToTheLobby_WithoutAnotherBet_AndTheBallWaits(string call)
    {
        Enter();
        AwaitIdle();
        Line.Impostor = path => path.EndsWith(call, StringComparison.Ordinal) ? """{"isSuccess":false,"statusCode":500}""" : null;
        Staging.Next(Coins(20));
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Assert.Equal(NotifPopup.SomethingWentWrong, Game.Answer(NotifPopup.Ok));
        AssertPlayable();
        Assert.Equal((false, 1), (GameModeManager.Instance.IsPlaying, SpinsSent));
        Assert.Empty(Stage.FindAll<PlinkoController>());

        Line.Impostor = null;
        var before = Player.Coin;
        Enter();
        Release();
        Collect();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Fact]
    public void EndlessPlayNeedsNoPress_AndTheBallComesBeforeFreeSpins()
    {
        Enter();
        AwaitIdle();
        Staging.Next(step => step.Outcome.FeaturesStarted == 2);
        Machine.StartSpin(EAutoSpinType.Infinity);
        Headless.Finish(Staging.BallDrop());
        Pass(4.8f);
        Assert.Empty(Line.SentTo("/play-bonus-game"));
        Pass(0.5f);
        Assert.Single(Line.SentTo("/play-bonus-game"));

        Await<Astrolune_MiniGameRewardPopup>();
        Await<Astrolune_CountingFreeSpinPopup>();
        Await<FreeSpinPopup>();
        Await<ResultFreeSpinPopup>();
        Staging.Next(Outcomes.Nothing);
        int spins = SpinsSent;
        Game.PassUntil(() => SpinsSent > spins);
        Machine.StopSpin();
        AssertIdle();
    }

    private PlinkoController Release(int gun = 1)
    {
        var plinko = Headless.Finish(Staging.BallDrop());
        Staging.Next(InVase(YellowVase));
        Headless.Tap(plinko.Guns[gun]);
        return plinko;
    }

    private void Collect()
    {
        var prize = Await<Astrolune_MiniGameRewardPopup>();
        Pass(1.5f);
        Headless.Tap(prize.Button);
    }
}
