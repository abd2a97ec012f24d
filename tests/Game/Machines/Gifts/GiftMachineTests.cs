using Slot.Kit;
using static Playtesting.GiftOutcomes;
using static Protocol.SlotGroup5.FeatureConstants;
using static Protocol.SlotGroup5.JackpotConstants;

namespace Slot.Tests.Machines;

/// <summary>The tests that every machine with gifts has to pass. A derived class runs them for one machine.</summary>
public abstract partial class GiftMachineTests : PlayedMachineTest<GiftController>
{
    private readonly string gameId;

    protected GiftMachineTests(string gameId) : base(gameId) => this.gameId = gameId;

    protected static GiftBoard Board => Machine.Board;

    protected abstract string ScatterSound { get; }

    protected virtual string GiftClip => "Win";

    /// <summary>The columns, counted from 0, that may be the first to turn longer in a spin that wins free spins.</summary>
    protected virtual int[] FirstAnticipatingReels => [3, 4];

    /// <summary>The expected analytics, as "name=value", when the machine opens, pays the Mini jackpot and begins free spins.</summary>
    protected virtual string ExpectedAnalytics => "Game_Start=1 Spin=1 MINI_JACKPOT=1 Spin=1 Free_Spin=1 Free_Spin=1";

    [Fact]
    public void EverySymbol_HasPicturesAndClips()
    {
        Enter();
        Assert.All(Board.SlotSettings.Symbols.SymbolsDict.Values.Cast<GiftSymbol>(), symbol =>
        {
            Assert.Equal(symbol.Puppet!.Size, symbol.IconSprite!.Size);
            Assert.All(symbol.IsGift ? [GiftClip, "Land"] : ["Win", "Win_fast", "Land"],
                (string clip) => Assert.True(symbol.Puppet.HasClip(clip), $"{symbol.Name} has no clip '{clip}'"));
        });
    }

    [Fact]
    public void PaidSpin_ShowsLinesThenAddsEachGiftOnce()
    {
        Enter();
        Spin(Brings(gifts: 1));
        var balance = AssertIdle();

        Spin(Brings(lines: true, gifts: 2));
        var wins = WaitForWins();
        var onLines = wins.WinAmount - wins.Gifts[0].Value - wins.Gifts[1].Value;
        Advance(0.8f);
        Assert.All(wins.Lines[0].Positions, position => Assert.True(Board.GetSlotSymbolByPosition(position).HasWinEffects));
        AssertBar(onLines);
        Advance(3);
        AssertBar(onLines + wins.Gifts[0].Value);
        Assert.Equal(balance - Bet + wins.WinAmount, AssertIdle());
        Advance(1);
        AssertBar(wins.WinAmount);
        Assert.Equal(wins.Gifts.Select(gift => AmountFormat.Short(1).Text(gift.Value)),
            wins.Gifts.Select(gift => Board.GetSlotSymbolByPosition(gift.Position).FindAll<GiftEffect>().Single(it => it.IsLive).ValueText.Text));
    }

    [Fact]
    public void GiftWithoutCoins_StaysClosed()
    {
        Enter();
        var cell = Board.GetSlotSymbolByPosition(0);
        Headless.Finish(cell.ShowWinFeature(FEATURE_SYMBOL_SANTA_GIFT, new SantaGiftFeatureValue(0, 0)));

        var shown = cell.FindAll<GiftEffect>().Single();
        var gift = Board.SlotSettings.Symbols.SymbolsDict[Machine.Model.Gifts.Symbol];
        Assert.NotEqual(gift, cell.Symbol);
        Assert.Equal((gift.Puppet, false), (shown.AnimationHandler.Puppet, shown.ValueText.Active));
    }

    [Theory]
    [InlineData("manual spin", 0)]
    [InlineData("quick stop", 0)]
    [InlineData("quick stop", 2)]
    [InlineData("quick stop before the reels have the result", 0)]
    [InlineData("auto-spin", 0)]
    public void JackpotDraw_ShowsTierAndPrizeOfCurrentSpin(string spinMode, float responseDelay)
    {
        Enter(responseDelay);
        Machine.GameModeState.OnValueChanged.Listen(Machine, state =>
        {
            if (spinMode == "quick stop before the reels have the result" && state == EGameModeState.ApplySpinResult)
                Machine.StopSpin();
        });
        foreach (string? tier in (string?[])[MINOR, null, MAJOR, MINI, null])
        {
            WaitUntilIdle();
            Staging.Next(Brings(jackpot: tier));
            Machine.StartSpin(spinMode == "auto-spin" ? EAutoSpinType.Normal : EAutoSpinType.None, spinCount: 1);
            Game.AdvanceUntil(() => Board.IsResultAssigned.Value);
            if (spinMode == "quick stop")
                Machine.StopSpin();

            WaitForWins();
            Assert.Equal(tier, Board.Draw.ShownTier);
            if (tier != null)
            {
                var popup = Confirm<GiftJackpotPopup>();
                Assert.Equal((tier, AmountFormat.Full.Text(Machine.Model.Jackpot(tier).Bets * Bet)), (popup.ShownTier, popup.AmountText.Text));
                var picture = Content.Get<Sprite>(DrawnPicture(JackpotReelConfig.GetJackpotConfig(tier)!));
                var prizes = Board.Draw.FindAll<Image>().Where(image => image.IsLive && image.Sprite == picture).ToArray();
                Assert.NotEmpty(prizes);
                float reelsEnd = Board.WorldPosition.X + Board.Size.X / 2;
                Assert.All(prizes, prize => Assert.True(prize.WorldPosition.X > reelsEnd, "The prize covers the reels"));
            }
            AssertIdle();
            Assert.Equal(tier, Board.Draw.ShownTier);
        }
    }

    [Fact]
    public void JackpotTierWithoutPictures_DoesNotBlockDraw()
    {
        Enter();
        Board.Draw.Begin(isAutoSpin: false);
        Board.Draw.ApplyResult("MEGA");
        Headless.Finish(Board.Draw.Stop(), atMost: 10);
        Assert.Null(Board.Draw.ShownTier);
    }

    [Fact]
    public void ReelAnticipation_FollowsScheduleAndEndsOnQuickStop()
    {
        Enter();
        Spin(FreeSpins);
        Game.AdvanceUntil(() => Board.IsResultAssigned.Value);
        double start = Stage.GameTime.Now;
        var reels = Board.SlotGroups.Cast<GiftReel>().ToList();
        Game.AdvanceUntil(() => reels.Exists(reel => reel.IsSpeedUp));
        int first = reels.FindIndex(reel => reel.IsSpeedUp);
        Assert.Contains(first, FirstAnticipatingReels);
        Assert.Equal(0.1 * (first - 1) + 0.1 * first, Stage.GameTime.Now - start, tolerance: 0.06);
        Game.AdvanceUntil(() => !reels[first].IsSpeedUp);
        Assert.Equal(0.1 * first + 2, Stage.GameTime.Now - start, tolerance: 0.06);

        Press("Stop");
        Advance(1.2f);
        Assert.True(Board.AreReelsAtRest);
        Assert.Single(Stage.Mixer.Voices, voice => voice is { IsPlaying: true, Loops: true }); // the music
    }

    [Fact]
    public void LandingScatters_PlayOneSoundEachWithRisingPitch()
    {
        Enter();
        Spin(FreeSpins);
        var sound = Content.Get<SoundClip>(ScatterSound);
        List<Voice> heard = [];
        Game.AdvanceUntil(() =>
        {
            heard.AddRange(Stage.Mixer.Voices.Where(voice => voice.Clip == sound && voice.Volume > 0.8f).Except(heard));
            return Stage.FindAll<GiftFreeSpinPopup>().Any(popup => popup.IsLive);
        });
        Assert.Equal(((GiftResult)Board.SlotResultModel!).Wins.Scatters.Length, heard.Count);
        Assert.Equal(heard.Select(voice => voice.Pitch).Distinct().Order(), heard.Select(voice => voice.Pitch));
    }

    [Fact]
    public void BetChange_UpdatesJackpotAmounts()
    {
        Enter();
        WaitUntilIdle();
        Machine.SetCurBetElementIndex(2);
        Assert.Equal(Machine.Model.Jackpots.Reverse().Select(jackpot => AmountFormat.Full.Text(jackpot.Bets * 5 * Bet)),
            Find<JackpotRushDisplay>().FindAll<SpriteText>()
                .OrderByDescending(text => text.WorldPosition.Y).ThenBy(text => text.WorldPosition.X).Select(text => text.Text));
    }

    [Fact]
    public void JackpotAndFreeSpins_AreLoggedToAnalytics()
    {
        var analytics = new RecordingAnalytics();
        Stage.Add(analytics);
        var row = GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict[gameId];
        Headless.Finish(GameModeManager.Instance.PlayMode(row, new() { name = "A B" }));
        Spin(Brings(jackpot: MINI));
        Confirm<GiftJackpotPopup>();
        Spin(FreeSpins, Blank, Blank, Blank);
        Confirm<GiftFreeSpinPopup>();
        Game.AdvanceUntil(() => FreeSpinsSent == 3);
        Assert.Equal(ExpectedAnalytics, string.Join(' ', analytics.Of("A_B").Where(it => !it.Contains("_WIN"))));
    }

    /// <summary>Returns the address of the picture with which the draw shows that a jackpot of this tier is won.</summary>
    protected abstract string DrawnPicture(JackpotConfig tier);

    /// <summary>Returns the seconds in the current spin between the moment when the reels come to rest and the display of the win.</summary>
    protected double SecondsFromReelsToWin()
    {
        Game.AdvanceUntil(() => Board.IsResultAssigned.Value && Board.AreReelsAtRest);
        double atRest = Stage.GameTime.Now;
        WaitForWins();
        return Stage.GameTime.Now - atRest;
    }

    private GiftWinData WaitForWins()
    {
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        return ((GiftResult)Board.SlotResultModel!).Wins;
    }

    private static void AssertBar(LargeNumber amount) => Assert.Equal(AmountFormat.Full.Text(amount), BarWin);
}
