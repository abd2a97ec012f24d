using Server.Machines.Group13;
using Slot.Machines.Dealstorm;
using Slot.Reels;
using static Playtesting.DealstormOutcomes;
using static Protocol.SlotGroup13.SlotConstants;

namespace Tests.Machines.Dealstorm;

public sealed class BonusTests() : PlayedMachineTest<DealstormController>(GameId)
{
    private const int Ring = AROUND_PRIZE_SYMBOL_ID, Cross = CROSS_PRIZE_SYMBOL_ID;

    private readonly HeardAnalytics analytics = new();

    private int Respins => Line.SentTo("/game/play-bonus-game").Count;

    private Dealstorm_Bonus_WinAnimBehaviour[] PiecesShown => [.. Stage.FindAll<Dealstorm_Bonus_WinAnimBehaviour>().Where(piece => piece.IsLive)];

    [Fact]
    public void EachJackpotIsPaidOnce_ThePoolWithTheFirst_AndItsTokenBecomesAChip()
    {
        Stage.Add(analytics);
        var before = Player.Coin;
        var inBonus = InBonus([Ring], won: 7, respins: 2, [.. Chips(0, 1), new(2, ALL_PRIZE_SYMBOL_ID, 300)]);
        Headless.Finish(Staging.Place<DealstormState>(state => inBonus(state) with { Pool = 5_000 }));
        Staging.Next([Lands(Ring, Ring), .. Misses]);
        Enter();
        Assert.Equal(2, Machine.Bonus.Board.Lamps.Left);

        var popup = Confirm<Dealstorm_JackpotAroundPopup>();
        Assert.Equal("105,000", popup.AmountText.Text);
        Game.PassUntil(() => !popup.Active);
        Assert.Equal("100,000", Confirm<Dealstorm_JackpotAroundPopup>().AmountText.Text);
        Game.PassUntil(() => Respins == 2);
        Pass(0.3f);
        Assert.Equal(5, PiecesShown.Count(piece => piece.ChipValue != null));
        Assert.Equal((5, 3), (Machine.Bonus.Board.SlotGroups.Count(reel => reel.SpinState == SpinState.Idle), Machine.Bonus.Board.Lamps.Left));
        Assert.Equal(before, Player.CoinDisplay.Value);

        Assert.Equal("205,007", Confirm<Dealstorm_MiniGameRewardPopup>().AmountText.Text);
        Assert.Equal(before + 205_007, AssertIdle());
        Assert.Equal(["Mini_Jackpot=1", "Mini_Jackpot=1"], Events("Mini"));
        Assert.Contains("100,000", Find<JackpotHandler>().FindAll<SpriteText>().Where(text => text.IsLive).Select(text => text.Text));
    }

    [Theory, InlineData(0), InlineData(2)]
    public void OneBagOpensTheSmallBoardAndSeveralTheTall_AndEachGameBeginsClean(float answersAfter)
    {
        Stage.Add(analytics);
        Enter(answersAfter);
        Play(chips: 6, Cross);
        Play(chips: 12, Ring, Cross);
        Play(chips: 6, Ring);

        Assert.Equal(["Respin_1_crosswin=1", "Respin_2=1", "Respin_1_aroundwin=1"], Events("Respin"));
        Assert.Equal([DealstormSoundDefine.SoundSO.BGM_INGAME], LoopsOf(typeof(DealstormSoundDefine.SoundSO)));
        Assert.All(Stage.FindAll<JackpotPrizeObject>(), bag => Assert.True(bag is { IsLive: true, State: 0 }));

        void Play(int chips, params int[] bags)
        {
            Transport.Instance.Delay = answersAfter;
            int before = Respins;
            Spin([Fills(bags), Lands([.. bags.Select(PowerOf)]), .. Misses]);
            Start();
            Game.PassUntil(() => Respins > before);
            Assert.Equal(chips, PiecesShown.Length);
            Confirm<Dealstorm_MiniGameRewardPopup>();
            Transport.Instance.Delay = 0;
            AssertIdle();
        }
    }

    [Theory, InlineData("start-bonus-game"), InlineData("play-bonus-game"), InlineData(null)]
    public void TheGameWaits_AfterAFailedCallOrClosingInAStrike(string? lost)
    {
        Enter();
        Line.LosesRequest = path => lost != null && path.EndsWith(lost, StringComparison.Ordinal);
        Spin([Fills(GRID_PRIZE_SYMBOL_ID), Lands(GRID_POWER_SYMBOL_ID), .. Misses]);
        Start();
        if (lost == null)
        {
            Game.PassUntil(() => Machine.Bonus.BonusWinAmount > 0);
            ComeBack(answersAfter: 2);
        }
        else
        {
            Game.PassUntil(() => NotifPopup.Shown.Any() && !GameModeManager.Instance.IsPlaying);
            Line.LosesRequest = null;
            Pass(8);
            Assert.Equal(4, Staging.Chance.Remaining);
            while (NotifPopup.Shown.Any())
                Game.Answer(NotifPopup.Ok);
            Enter();
        }

        Assert.Equal(lost == null ? 7 : 6, PiecesShown.Count(piece => piece.ChipValue != null));
        Confirm<Dealstorm_MiniGameRewardPopup>();
        Transport.Instance.Delay = 0;
        AssertIdle();
    }

    [Fact]
    public void EndlessPlayGoesThroughTheGameAndOnByItself()
    {
        Enter();
        Staging.Next([Fills(Ring), Lands(Cross, AROUND_POWER_SYMBOL_ID), .. Misses, Tokens()]);
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.PassUntil(() => SpinsSent == 2, atMost: 120);
        Press("StopEndless");
        AssertIdle();
    }

    private IEnumerable<string> Events(string start) => analytics.Of(DEALSTORM).Where(name => name.StartsWith(start, StringComparison.Ordinal));

    private void Start()
    {
        var intro = Await<Dealstorm_MiniGamePopup>();
        Game.PassUntil(() => intro.Button.Active);
        Headless.Tap(intro.Button);
    }
}
