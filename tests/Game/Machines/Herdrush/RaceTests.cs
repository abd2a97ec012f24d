using Slot.Kit;
using Slot.Machines.Herdrush;
using static Playtesting.HerdrushOutcomes;

namespace Slot.Tests.Machines.Herdrush;

public sealed class RaceTests() : PlayedMachineTest<HerdrushController>(HerdrushScope.GameId)
{
    private const string RacePath = "/play-bonus-game";

    [Theory, InlineData(0), InlineData(2)]
    public void RaceWithJackpot_ShowsServerRankAndPaysOnce(float responseDelay)
    {
        var before = Player.Coin;
        Enter(responseDelay);
        Spin(Rosettes, Finish(rank: 3, "MAJOR"));
        Confirm<Herdrush_MiniGameStartPopup>();
        var pick = WaitFor<Herdrush_MiniGamePopup>();
        Headless.Tap(pick.Button); // nothing is chosen yet
        Advance(1);
        Headless.Tap(pick.Stalls[1]);
        Headless.Tap(pick.Stalls[4]);
        Headless.Tap(pick.Button);
        Headless.Tap(pick.Button);

        var jackpot = WaitFor<Herdrush_JackpotMajorPopup>();
        var race = Find<RaceController>();
        float held = race.ControlBuffalo.X;
        Advance(2);
        Assert.Equal((5, held, "2,000,000"), (race.Item!.TakenBy!.Bib, race.ControlBuffalo.X, jackpot.AmountText.Text));
        Assert.Contains(HerdrushSoundDefine.SoundSO.BGM_RACE, LoopsOf(typeof(HerdrushSoundDefine.SoundSO)));
        Headless.Tap(jackpot.Button);
        Game.AdvanceUntil(() => race.Banner.Active);
        Assert.Equal((3, 3), (race.Buffalos.Count(runner => runner.X >= race.ControlBuffalo.X), race.Banner.Rank));
        Assert.Equal(before - Bet, Player.CoinDisplay.Value);

        var reward = WaitForReward();
        Assert.Superset(new HashSet<string> { "FINISHED 3RD - BONUS MULTIPLIER X50", "10,000 X 50", "500,000" },
            reward.FindAll<Writing>().Select(writing => writing.Text).ToHashSet());
        Headless.Tap(reward.Button);
        AssertCelebratedAmount(() => "2,500,000");
        Assert.Equal(before + (250 - 1) * Bet, AssertIdle());
        Assert.Single(Network.SentTo(RacePath));
        Assert.Empty(Stage.FindAll<Buffalo>());
        Assert.DoesNotContain(HerdrushSoundDefine.AudioClip.RACING_RUN, LoopsOf(typeof(HerdrushSoundDefine.AudioClip)));
        Spin(Outcomes.Nothing);
        AssertIdle();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void RestartBeforeOrDuringRace_PaysPrizeOnce(bool isRaceRunning)
    {
        var before = Player.Coin;
        Staging.Next(Finish(rank: 6));
        EnterWithRaceDue();
        if (isRaceRunning)
            Headless.Finish(Staging.PickRunner(0));
        Advance(6);

        RestartAndEnter(responseDelay: 2);
        if (!isRaceRunning)
            RunAndCollect();
        Assert.Equal(before + 5 * Bet, AssertIdle());
    }

    [Fact]
    public void LeavingDuringRace_StopsItsSoundsAndPaysPrize()
    {
        var before = Player.Coin;
        Staging.Next(Finish(rank: 5));
        EnterWithRaceDue();
        Headless.Finish(Staging.PickRunner(0));
        Advance(6);
        Press("Back");
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying);
        AssertPlayable();
        Assert.Single(LoopsOf(typeof(HerdrushSoundDefine.AudioClip)));

        Enter();
        Spin(Outcomes.Nothing);
        Assert.Equal(before + (10 - 1) * Bet, AssertIdle());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void FailedRequest_ReturnsToLobbyAndPaysOnce(bool hasReachedServer)
    {
        var before = Player.Coin;
        Staging.Next(Finish(rank: 5));
        EnterWithRaceDue();
        Network.LosesRequest = path => !hasReachedServer && path.EndsWith(RacePath, StringComparison.Ordinal);
        Network.LosesResponse = path => path.EndsWith(RacePath, StringComparison.Ordinal);
        Confirm<Herdrush_MiniGameStartPopup>();
        Headless.Tap(WaitFor<Herdrush_MiniGamePopup>().Stalls[0]);
        Confirm<Herdrush_MiniGamePopup>();
        Game.AnswerNotice(NotifPopup.Ok);
        AssertPlayable();
        Assert.False(GameModeManager.Instance.IsPlaying);

        Network.LosesRequest = Network.LosesResponse = null;
        Enter();
        if (!hasReachedServer)
            RunAndCollect();
        Assert.Equal(before + 10 * Bet, AssertIdle());
    }

    [Fact]
    public void FailedRaceBeforeFreeSpins_ResumesBothOnNextVisit()
    {
        Enter();
        Spin(step => step.Outcome.FeaturesStarted == 2, Finish(rank: 5));
        Network.LosesRequest = path => path.EndsWith(RacePath, StringComparison.Ordinal);
        Confirm<Herdrush_MiniGameStartPopup>();
        Headless.Tap(WaitFor<Herdrush_MiniGamePopup>().Stalls[0]);
        Confirm<Herdrush_MiniGamePopup>();
        Game.AnswerNotice(NotifPopup.Ok);
        AssertPlayable();
        Assert.Empty(Network.SentTo("/game/freespin"));

        Network.LosesRequest = null;
        Enter();
        RunAndCollect();
        Confirm<ResultFreeSpinPopup>();
        AssertIdle();
    }

    [Fact]
    public void InvalidRankInResponse_ShowsUnknownPlaceAndEndsRace()
    {
        Staging.Next(Finish(rank: 1));
        EnterWithRaceDue();
        Network.MockResponse = path => path.EndsWith(RacePath, StringComparison.Ordinal)
            ? """{"isSuccess":true,"statusCode":200,"data":{"machineData":{"featureStates":{"bonusRank":9}}}}"""
            : null;
        Headless.Finish(Staging.PickRunner(0));
        var reward = WaitForReward();
        Assert.Contains(reward.FindAll<Label>(), label => label.Text == "FINISHED UNKNOWN - BONUS MULTIPLIER X1");
        Headless.Tap(reward.Button);
        WaitUntilIdle();
    }

    [Fact]
    public void EndlessAutoSpin_PlaysRaceThenFreeSpins()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(step => step.Outcome.FeaturesStarted == 2, Finish(rank: 4, "MINI"));
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        WaitFor<Herdrush_JackpotMiniPopup>();
        WaitFor<Herdrush_MiniGameRewardPopup>();
        WaitFor<FreeSpinPopup>();
        WaitFor<ResultFreeSpinPopup>();
        Staging.Next(Outcomes.Nothing);
        Game.AdvanceUntil(() => SpinsSent == 2);
        Machine.StopSpin();
        AssertIdle();
    }

    private void EnterWithRaceDue()
    {
        Headless.Finish(Staging.Place(RaceDue()));
        Enter();
    }

    private Herdrush_MiniGameRewardPopup WaitForReward()
    {
        var reward = WaitFor<Herdrush_MiniGameRewardPopup>();
        Game.AdvanceUntil(() => reward.Button is { Active: true, Scale: 1 });
        return reward;
    }

    private void RunAndCollect()
    {
        Headless.Finish(Staging.PickRunner(0));
        Headless.Tap(WaitForReward().Button);
    }
}
