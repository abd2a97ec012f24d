using Protocol.Models;
using Slot.Kit;
using Slot.Machines.Astrolune;
using static Playtesting.AstroluneOutcomes;
using static Playtesting.Group1Outcomes;

namespace Slot.Tests.Machines.Astrolune;

public sealed class BallDropTests() : Group1BonusTests<AstroluneController, AstroluneModel>(AstroluneScope.GameId, meterSize: 25)
{
    protected override long Prize => 6 * 50_000;

    [Theory, InlineData(0, 0), InlineData(2, 2)]
    public void TappedGun_DropsBallIntoWinningHoleAndPaysOnce(int gun, float responseDelay)
    {
        Enter(responseDelay);
        Spin(Coins(20));
        Game.AdvanceUntil(() => Stage.FindAll<PlinkoHole>().Count > 0);
        Headless.Tap(Find<PlinkoController>().Guns[1]);
        var before = Player.CoinDisplay.Value;
        var plinko = Release(gun);
        Headless.Tap(plinko.Guns[1]);

        var prize = WaitFor<Astrolune_MiniGameRewardPopup>();
        Assert.Equal(["100K", "100K", "150K", "150K", "300K", "50K", "50K", "50K", "50K"], plinko.Board.Holes.Select(hole => hole.RewardText.Text).Order());
        Assert.Equal(["300K", "300,000"], plinko.Board.Holes.Single(hole => hole.Score == 1).FindAll<Writing>().Select(amount => amount.Text));
        Assert.Equal(0, prize.Button.Scale);
        Headless.Tap(WaitForPrize().Button);
        Assert.Equal(("~300,000", before), (prize.CoinText.Text, Player.CoinDisplay.Value));

        Assert.Equal(before + Prize, AssertIdle());
        Assert.False(plinko.Exists);
        Assert.Equal((0, "5,000"), (Meter.ProgressBar.Size.X, Meter.ScoreText!.Text));
        Assert.Single(Network.SentTo("/play-bonus-game"));
        Assert.DoesNotContain(AstroluneSoundDefine.SoundSO.BGM_BONUS, LoopsOf(typeof(AstroluneSoundDefine.SoundSO)));
        Spin(Outcomes.Nothing);
        Assert.Equal(before + Prize - Bet, AssertIdle());
    }

    [Fact]
    public void EndlessAutoSpin_ChoosesGunAfterFiveSeconds()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(Coins(20));
        Machine.StartSpin(EAutoSpinType.Infinity);
        WaitForGame();
        Advance(4.8f);
        Assert.Empty(Network.SentTo("/play-bonus-game"));
        Advance(0.5f);
        Assert.Single(Network.SentTo("/play-bonus-game"));
    }

    [Fact]
    public void PrizeWithoutMatchingHole_IsShownAndPaid()
    {
        EnterWithRewards(count: 9);
        WaitForGame();
        var before = Player.Coin;
        Play();
        Headless.Tap(WaitForPrize().Button);
        Assert.Equal(before + Prize, AssertIdle());
        Assert.Contains(Logged, line => line.Contains("Cannot find target hole with id: 8", StringComparison.Ordinal));
    }

    [Fact]
    public void TooFewRewardsInResponse_ShowsNoticeAndKeepsBonusGame()
    {
        EnterWithRewards(count: 8);
        Game.AdvanceUntil(() => NotifPopup.Shown.Any());
        Network.MockResponse = null;
        Game.AnswerNotice(NotifPopup.Ok);
        Assert.IsType<ArgumentException>(Assert.Single(Game.Failures));
        Game.Failures.Clear();

        Play();
        Headless.Tap(WaitForPrize().Button);
        AssertIdle();
    }

    [Theory, InlineData(false, 2), InlineData(true, 7)]
    public void DeveloperDrop_UsesChosenHoleOrRecordingAndSendsNoRequest(bool replays, int hole)
    {
        Enter();
        var study = new DropStudy { AutoDrop = true, SpecifiedFinalHole = 2, ReplayRecord = replays, ReplayIndex = 1, ReplayLoop = true };
        var plinko = new PlinkoController(study);
        foreach (var recorded in plinko.Board.Field.Holes.Skip(6).Take(2))
            study.WrongResultRecords.Record(BallCourse.Plan(plinko.Board.Field, BallData.Moon, PegField.DropPoints[2], recorded, new(1)).Record);
        Machine.Add(plinko);

        Game.AdvanceUntil(() => plinko.Board.Holes.Any(it => it.Score > 0));
        Assert.Equal((1, replays ? 0 : 1), (plinko.Board.Holes[hole].Score, study.ReplayIndex));
        Assert.Empty(Network.SentTo("/play-bonus-game"));
    }

    protected override void WaitForGame() => Headless.Finish(Staging.BallDrop());

    protected override void Play() => Release(gun: 1);

    protected override ConfirmPopup WaitForPrize()
    {
        var prize = WaitFor<Astrolune_MiniGameRewardPopup>();
        Advance(1.5f);
        var hit = Stage.FindAll<PlinkoHole>().Where(hole => hole.Score > 0);
        Assert.All(hit, hole => Assert.Equal($"~{hole.Reward.Value.ConvertFormatWithComma()}", prize.CoinText.Text));
        return prize;
    }

    protected override void AssertGameIsGone() => Assert.Empty(Stage.FindAll<PlinkoController>());

    /// <summary>Opens the machine and fills its meter. The response for the ball drop lists this many rewards, wrongly all with the id 0.</summary>
    private void EnterWithRewards(int count)
    {
        string rewards = string.Join(',', Enumerable.Repeat("""{"id":0,"value":50000}""", count));
        string response = """{"isSuccess":true,"statusCode":200,"data":{"machineData":{"REWARDS":[""" + rewards + "]}}}";
        Network.MockResponse = path => path.EndsWith("/start-bonus-game", StringComparison.Ordinal) ? response : null;
        Enter();
        Spin(Coins(20));
    }

    private PlinkoController Release(int gun)
    {
        var plinko = Headless.Finish(Staging.BallDrop());
        Staging.Next(InVase(YellowVase));
        Headless.Tap(plinko.Guns[gun]);
        return plinko;
    }
}
