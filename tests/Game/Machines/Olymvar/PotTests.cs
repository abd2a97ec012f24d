using Protocol.Models;
using Slot.Kit;
using Slot.Machines.Olymvar;
using static Playtesting.Group1Outcomes;
using static Playtesting.OlymvarOutcomes;

namespace Slot.Tests.Machines.Olymvar;

public sealed class PotTests : Group1Test<OlymvarController, OlymvarModel>
{
    private const long Pool = 160_000, Prize = (7 + 2 + 10 + 1) * Pool;
    private const string PickPath = "/play-bonus-game";

    private readonly LargeNumber before;

    public PotTests() : base(OlymvarScope.GameId)
    {
        Headless.Finish(Staging.Place(MeterFull(size: 80, Pool)));
        before = Player.Coin;
    }

    /// <summary>The multiplier that each pot shows, or 0 if it is closed.</summary>
    private IEnumerable<int> ShownMultipliers => Stage.FindAll<MiniGameRewardItem>().Select(pot => pot.Multiplier);

    private string ShownPool => Find<MiniGameOlymvar>().FindAll<Writing>().Single().Text;

    private IEnumerable<string> Music => LoopsOf(typeof(OlymvarSoundDefine.SoundSO));

    [Theory, InlineData(0), InlineData(2)]
    public void ThreePicks_OpenOnePotAtATimeAndPayOnce(float responseDelay)
    {
        Staging.Next(Pots(7, 2, 10));
        Enter(responseDelay);
        Pick(3);
        Headless.Tap(Stage.FindAll<MiniGameRewardItem>()[4]); // while the first request is running
        WaitForPot(0);
        Headless.Tap(Stage.FindAll<MiniGameRewardItem>()[3]); // is open already
        Pick(1);
        WaitForPot(0);
        Advance(1);
        Assert.Equal([0, 2, 0, 7, 0], ShownMultipliers.Take(5));
        Assert.Same(Content.Get<Sprite>(OlymvarArt.Bonus.Picks(made: 2)), Find<PickTextSprite>().Sprite);
        Assert.False(Machine.Board.IsLive);
        Assert.Equal([OlymvarSoundDefine.SoundSO.BGM_BONUS], Music);

        Pick(11);
        var panel = WaitForResult();
        Assert.DoesNotContain(0, ShownMultipliers);
        Assert.Superset(new HashSet<string> { "x20", "3,200,000", "160,000 x (19 + 1) = 3,200,000" },
            panel.FindAll<Writing>().Select(writing => writing.Text).ToHashSet());
        Assert.Equal(before, Player.CoinDisplay.Value);
        Headless.Tap(panel.Button);
        Game.AdvanceUntil(() => Views.IsSpecificViewShown(GUIWinPopUp.Id, out _));

        Assert.Equal(before + Prize, AssertIdle());
        Assert.Equal((0, "16K", 3), (Meter.ProgressBar.Size.X, Meter.ScoreText!.Text, Network.SentTo(PickPath).Count));
        Assert.NotEqual(OlymvarSoundDefine.SoundSO.BGM_BONUS, Assert.Single(Music));
        Spin(Outcomes.Nothing);
        Assert.Equal(before + Prize - Bet, AssertIdle());
    }

    [Fact]
    public void SecondPotGame_BeginsWithClosedPotsAndItsOwnPool()
    {
        Headless.Finish(Staging.Place(MeterFull(size: 80 + 79, Pool))); // 79 drachmas remain for the second game
        Staging.Next(Pots(7, 2, 10));
        Enter();
        Pick(0, 1, 2);
        Assert.Equal("160K", ShownPool);
        Collect();

        Spin(Coins(25));
        WaitForPot(0);
        Assert.All(ShownMultipliers, times => Assert.Equal(0, times));
        Assert.Equal("18.5K", ShownPool);
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void RestartDuringPicks_KeepsPicksAndPaysPrize(int picksMade)
    {
        int[] pots = [7, 2, 10];
        Staging.Next(Pots(pots));
        Enter();
        WaitForPot(0);
        Pick([.. Enumerable.Range(6, picksMade)]);
        Advance(0.2f);

        RestartAndEnter(responseDelay: 2);
        if (picksMade < 3)
        {
            WaitForPot(11);
            Assert.Equal(pots[..picksMade], ShownMultipliers.TakeWhile(times => times > 0));
            Assert.Same(Content.Get<Sprite>(OlymvarArt.Bonus.Picks(picksMade)), Find<PickTextSprite>().Sprite);
            Pick([.. Enumerable.Range(picksMade, 3 - picksMade)]);
            Collect();
        }
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void FailedPick_LetsPotBePickedAgain(bool isRefused)
    {
        Enter();
        Network.LosesRequest = path => !isRefused && IsPick(path);
        Network.MockResponse = path => IsPick(path) ? """{"isSuccess":false,"statusCode":500}""" : null;
        Pick(5);
        if (!isRefused)
            Game.AnswerNotice(NotifPopup.Ok);
        WaitForPot(5);
        Assert.All(ShownMultipliers, times => Assert.Equal(0, times));

        Network.LosesRequest = null;
        Network.MockResponse = null;
        Staging.Next(Pots(7, 2, 10));
        Pick(5, 6, 7);
        Collect();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory, InlineData(0), InlineData(2)]
    public void LostPickResponse_CountsPickOnce(int earlierPicks)
    {
        Staging.Next(Pots(7, 2, 10));
        Enter();
        Pick([.. Enumerable.Range(6, earlierPicks)]);
        WaitForPot(5);
        Network.LosesResponse = IsPick;
        Pick(5);
        Game.AnswerNotice(NotifPopup.Ok);
        Network.LosesResponse = null;

        Pick(5);
        if (earlierPicks == 0)
        {
            WaitForPot(1);
            Assert.Equal([7, 0, 0, 0, 0, 2], ShownMultipliers.Take(6));
            Pick(1);
            Collect();
        }
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Fact]
    public void FailedStartRequest_ReturnsToLobbyAndKeepsBonusGame()
    {
        Network.LosesRequest = path => path.EndsWith("/start-bonus-game", StringComparison.Ordinal);
        Enter();
        Game.AnswerNotice(NotifPopup.Ok);
        AssertPlayable();
        Assert.False(GameModeManager.Instance.IsPlaying);

        Network.LosesRequest = null;
        Staging.Next(Pots(7, 2, 10));
        Enter();
        Pick(0, 1, 2);
        Collect();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Fact]
    public void LeavingDuringPicks_ReenablesSpinButton()
    {
        Enter();
        Pick(0);
        WaitForPot(1);
        Press("Back");
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying);
        AssertPlayable();

        Headless.Finish(Staging.Place(MeterAt(0)));
        Enter();
        Spin(Outcomes.Nothing);
        Assert.Equal(before - Bet, AssertIdle());
    }

    [Fact]
    public void EndlessAutoSpin_PlaysPotsThenFreeSpins()
    {
        Headless.Finish(Staging.Place(MeterAt(79)));
        Enter();
        WaitUntilIdle();
        Staging.Next([step => step.Outcome.FeaturesStarted == 2 && ResultOf(step).TotalFreeSpins == 6, .. Pots(7, 2, 10)]);
        Machine.StartSpin(EAutoSpinType.Infinity);
        WaitFor<OlymvarMiniGameUI>();
        Assert.Equal([7, 2, 10], ShownMultipliers.Take(3));
        WaitFor<FreeSpinPopup>();
        WaitFor<ResultFreeSpinPopup>();
        Staging.Next(Outcomes.Nothing);
        Game.AdvanceUntil(() => SpinsSent > 7);
        Machine.StopSpin();
        AssertIdle();
        Assert.False(Find<Thunderstorm>().Active); // it rages only during free spins
    }

    private static bool IsPick(string path) => path.EndsWith(PickPath, StringComparison.Ordinal);

    private MiniGameRewardItem WaitForPot(int index) => Headless.Finish(Staging.Pot(index), atMost: 60);

    private void Pick(params int[] pots) => Array.ForEach(pots, index => Headless.Tap(WaitForPot(index)));

    private OlymvarMiniGameUI WaitForResult()
    {
        var panel = WaitFor<OlymvarMiniGameUI>();
        Game.AdvanceUntil(() => panel.Button is { Active: true, Opacity: 1 });
        return panel;
    }

    private void Collect() => Headless.Tap(WaitForResult().Button);
}
