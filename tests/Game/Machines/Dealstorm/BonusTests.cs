using Protocol.SlotGroup13;
using Server.Machines.Group13;
using Slot.Machines.Dealstorm;
using Slot.Reels;
using static Playtesting.DealstormOutcomes;
using static Protocol.SlotGroup13.SlotConstants;

namespace Slot.Tests.Machines.Dealstorm;

public sealed class BonusTests() : PlayedMachineTest<DealstormController>(GameId)
{
    private const int Ring = AROUND_PRIZE_SYMBOL_ID, Cross = CROSS_PRIZE_SYMBOL_ID;
    private const string StartCall = "/game/start-bonus-game", RespinCall = "/game/play-bonus-game";

    private readonly RecordingAnalytics analytics = new();

    public enum Moment { TokenFlies, BagsComeDown, DoorsOpen, PowerStrikes, RewardIsShown }

    private int Respins => Network.SentTo(RespinCall).Count;

    private Dealstorm_Bonus_WinAnimBehaviour[] PiecesShown => [.. Stage.FindAll<Dealstorm_Bonus_WinAnimBehaviour>().Where(piece => piece.IsLive)];
    private int ChipsShown => PiecesShown.Count(piece => piece.ChipValue != null);

    private IEnumerable<string> JackpotsShown => Find<JackpotHandler>().FindAll<SpriteText>().Where(text => text.IsLive).Select(text => text.Text);

    [Fact]
    public void TwoJackpots_PayPoolOnlyWithFirst()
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
        Game.AdvanceUntil(() => !popup.Active);
        Assert.Equal("100,000", Confirm<Dealstorm_JackpotAroundPopup>().AmountText.Text);
        Game.AdvanceUntil(() => Respins == 2);
        Advance(0.3f);
        Assert.Equal(5, ChipsShown);
        Assert.Equal((5, 3), (Machine.Bonus.Board.SlotGroups.Count(reel => reel.SpinState == SpinState.Idle), Machine.Bonus.Board.Lamps.Left));
        Assert.Equal(before, Player.CoinDisplay.Value);

        Assert.Equal("205,007", Confirm<Dealstorm_MiniGameRewardPopup>().AmountText.Text);
        Assert.Equal(before + 205_007, AssertIdle());
        Assert.Equal(["Mini_Jackpot=1", "Mini_Jackpot=1"], Events("Mini"));
        Assert.Contains("100,000", JackpotsShown);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void OneFullBag_OpensSmallBoardAndTwoOpenTallOne(float responseDelay)
    {
        Stage.Add(analytics);
        Enter(responseDelay);
        Play(chips: 6, Cross);
        Play(chips: 12, Ring, Cross);
        Play(chips: 6, Ring);

        Assert.Equal(["Respin_1_crosswin=1", "Respin_2=1", "Respin_1_aroundwin=1"], Events("Respin"));
        Assert.Equal([DealstormSoundDefine.SoundSO.BGM_INGAME], LoopsOf(typeof(DealstormSoundDefine.SoundSO)));
        AssertBagsAreEmpty();
        Assert.True(Find<JackpotHandler>().Mascot.IsLive);

        void Play(int chips, params int[] bags)
        {
            Transport.Instance.Delay = responseDelay;
            int before = Respins;
            Spin([Fills(bags), Lands([.. bags.Select(PowerOf)]), .. Misses]);
            Start();
            Game.AdvanceUntil(() => Respins > before);
            Assert.Equal((chips, before + 1), (PiecesShown.Length, Respins));
            Confirm<Dealstorm_MiniGameRewardPopup>();
            Transport.Instance.Delay = 0;
            AssertIdle();
        }
    }

    [Fact]
    public void SlowStartResponse_ShowsEmptyBoardAndBaseGameJackpots()
    {
        Enter();
        foreach (int game in new[] { 1, 2 })
        {
            Spin([Fills(Ring), Lands(AROUND_POWER_SYMBOL_ID), .. Misses]);
            WaitFor<Dealstorm_MiniGamePopup>();
            string[] inBaseGame = [.. JackpotsShown];
            Transport.Instance.Delay = 6;
            Start();
            Game.AdvanceUntil(() => Network.SentTo(StartCall).Count == game);
            Advance(3);
            Assert.DoesNotContain(Machine.Bonus.Board.FindAll<Dealstorm_Bonus_SlotSymbol>(), cell => cell.IsLive);
            Assert.Equal(3, Machine.Bonus.Board.Lamps.Left);
            Assert.Equal(inBaseGame, JackpotsShown);
            Assert.DoesNotContain(Stage.FindAll<JackpotPrizeObject>(), bag => bag.IsLive);

            Transport.Instance.Delay = 0;
            Game.AdvanceUntil(() => ChipsShown > 0);
            Confirm<Dealstorm_MiniGameRewardPopup>();
            AssertIdle();
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void RingSymbol_LightsOnlyItselfAndNeighbours(bool isTallBoard)
    {
        int[] bags = isTallBoard ? [Ring, Cross] : [Ring];
        Trial strike = null!;
        Enter();
        Spin([Fills(bags), step => Lands([.. bags.Select(PowerOf)])(strike = step), .. Misses]);
        Start();
        Game.AdvanceUntil(() => Stage.FindAll<WinEffectPrizeSymbolObject>().Any(area => area.IsLive));

        var light = Find<WinEffectPrizeSymbolObject>();
        var board = Machine.Bonus.Board;
        int ring = strike.Data<Dealstorm_MachinePlayBonusGameData>().ModifyDatas[0].Position;
        Assert.All(board.SlotSettings.Positions, position =>
        {
            bool isAround = Math.Abs(position / 5 - ring / 5) <= 1 && Math.Abs(position % 5 - ring % 5) <= 1;
            var span = Vector2.Abs(board.CellAt(position).RestingPlace - light.WorldPosition) * 2;
            Assert.Equal(isAround, span.X < light.Size.X && span.Y < light.Size.Y);
        });
    }

    [Theory, InlineData(StartCall), InlineData(RespinCall)]
    public void FailedRequest_KeepsBonusGameForNextVisit(string lost)
    {
        Enter();
        Network.LosesRequest = path => path.EndsWith(lost, StringComparison.Ordinal);
        Spin([Fills(GRID_PRIZE_SYMBOL_ID), Lands(GRID_POWER_SYMBOL_ID), .. Misses]);
        Start();
        EnterAgainAfterNotice();
        Assert.Equal(6, ChipsShown);
        Confirm<Dealstorm_MiniGameRewardPopup>();
        AssertIdle();
    }

    [Theory]
    [InlineData(Moment.TokenFlies, 6), InlineData(Moment.BagsComeDown, 6), InlineData(Moment.DoorsOpen, 6)]
    [InlineData(Moment.PowerStrikes, 7), InlineData(Moment.RewardIsShown, 0)]
    public void RestartAtAnyMoment_ResumesOnlyUnfinishedBonusGameAndPaysOnce(Moment closedWhen, int chipsOnReturn)
    {
        var before = Player.Coin;
        Trial strike = null!;
        Enter();
        Spin([Fills(GRID_PRIZE_SYMBOL_ID), step => Lands(GRID_POWER_SYMBOL_ID)(strike = step), .. Misses]);
        PlayUntil(closedWhen);

        RestartAndEnter(responseDelay: 2);
        bool isDue = chipsOnReturn > 0;
        Assert.Equal((chipsOnReturn, isDue), (ChipsShown, Machine.IsOnDeck.Value));
        if (isDue)
            Confirm<Dealstorm_MiniGameRewardPopup>();
        Transport.Instance.Delay = 0;
        var after = AssertIdle();
        Assert.Equal(before - Bet + strike.State<DealstormState>().Bonus!.Won, after);
        AssertBagsAreEmpty();
    }

    [Fact]
    public void EndlessAutoSpin_PlaysBonusGameAndContinues()
    {
        Enter();
        Staging.Next([Fills(Ring), Lands(Cross, AROUND_POWER_SYMBOL_ID), .. Misses, Tokens()]);
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 120);
        Press("StopEndless");
        AssertIdle();
    }

    private IEnumerable<string> Events(string start) => analytics.Of(DEALSTORM).Where(name => name.StartsWith(start, StringComparison.Ordinal));

    private void AssertBagsAreEmpty() =>
        Assert.All(Stage.FindAll<JackpotPrizeObject>(), bag => Assert.True(bag is { IsLive: true, State: 0 }));

    private void PlayUntil(Moment moment)
    {
        Game.AdvanceUntil(() => Stage.FindAll<WinFxJackpotSymbolObject>().Any(token => token.IsLive));
        if (moment >= Moment.BagsComeDown)
            WaitFor<Dealstorm_MiniGamePopup>();
        if (moment >= Moment.DoorsOpen)
        {
            Start();
            Advance(3);
        }
        if (moment >= Moment.PowerStrikes)
            Game.AdvanceUntil(() => Machine.Bonus.BonusWinAmount > 0);
        if (moment >= Moment.RewardIsShown)
            WaitFor<Dealstorm_MiniGameRewardPopup>();
    }

    /// <summary>Starts the bonus game with a double press, so that the tests also cover an accidental second tap.</summary>
    private void Start()
    {
        var intro = WaitFor<Dealstorm_MiniGamePopup>();
        Game.AdvanceUntil(() => intro.Button.Active);
        Assert.Equal(1, intro.Button.Parent!.Opacity); // it fades out after each press
        Headless.Tap(intro.Button);
        Headless.Tap(intro.Button);
    }
}
