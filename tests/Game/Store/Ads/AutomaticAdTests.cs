using Slot.Kit;
using Slot.Lobby;
using Slot.Machines.Orchardine;
using Slot.Store;

namespace Slot.Tests.Store;

/// <summary>Checks the ads that come by themselves: interstitials, native ads and offers.</summary>
public sealed class AutomaticAdTests : GameTest
{
    private const long Bet = 10_000;

    private readonly Staging staging;

    public AutomaticAdTests()
    {
        Sandbox.PlayerKind = PlayerKind.Regular;
        staging = new(Sandbox, OrchardineScope.GameId);
        foreach (var step in (EntryStep[])[EntryStep.LoginReward, EntryStep.RemoveAds])
            LobbyFeatures.Instance.EntrySteps.Remove(step);
        ((Behaviour)Services.Find<INotificationQuestion>()!).Destroy();
        Game.ReachLobby();
        Advance(1);
    }

    [Fact]
    public void Interstitials_KeepFifteenMinuteIntervalAndStopWithRemoveAds()
    {
        Assert.Equal(EConsentStatus.No, AdsManager.Instance.ConsentStatus);
        Assert.False(OffersInterstitial());
        AdvanceQuickly(900);
        Assert.True(OffersInterstitial());
        Game.BreakOffAd(after: 0.1f);
        AssertPlayable();
        AdvanceQuickly(890);
        Assert.False(OffersInterstitial());
        AdvanceQuickly(10);
        Assert.True(OffersInterstitial());
        Advance(5.1f);
        AssertPlayable();
        Assert.Equal(2, LocalUserData.Instance.TodayShowInterCount);

        AdvanceQuickly(900);
        GameAds.ShowBanner();
        Assert.Equal(2, Stage.FindAll<MachinePoster>().Count(poster => poster.IsLive)); // the banner, and the ad in the lobby's list
        Player.SetRemoveAds(true);
        GameAds.ShowBanner();
        Assert.False(OffersInterstitial());
        Assert.DoesNotContain(Stage.FindAll<MachinePoster>(), poster => poster.IsLive);
        Assert.All([EAdsType.Reward, EAdsType.InterReward], type => Assert.True(AdsManager.Instance.IsReady(AdPlayer.DefaultAdapterType, type)));
    }

    [Fact]
    public void AdInLobbyPressed_EntersOrHighlightsMachine()
    {
        var ad = Stage.FindAll<ZorvikAdmobNativeAd>().Single(it => it.IsLive);
        Headless.Tap(ad);
        Game.AdvanceUntil(() => GameModeManager.Instance.IsPlaying || Stage.FindAll<Indicator>().Any(pointer => pointer.IsLive), atMost: 10);
    }

    [Fact]
    public void ReturnFromMachine_OffersCoinsButNotInFirstTenMinutes()
    {
        VisitMachine();
        Assert.False(Views.IsPopupShown());
        AdvanceQuickly(600);
        VisitMachine(atLevel: 6);
        Game.AdvanceUntil(() => Views.IsPopupShown(), atMost: 6);
        var offer = Views.GetOpenedView<CoinBonusMainPopup>(AdsBonusManager.MainPopupId)!;
        string promised = offer.FindAll<SpriteText>().Single().Text;
        var before = Player.Coin;

        Headless.Tap(offer.AdsButton);
        Game.BreakOffAd();
        Advance(0.5f);
        Headless.Tap(offer.AdsButton);
        Game.WatchAd();
        Game.AdvanceUntil(() => !offer.Exists, atMost: 6);

        Assert.Equal(promised, (6 * (Player.CoinDisplay.Value - before)).ConvertFormatWithComma()); // the server pays as at level 1
        AssertPlayable();
    }

    [Fact]
    public void TenLosses_OfferAdWorthTenBetsAtMostEveryTenMinutes()
    {
        EnterMachine();
        LoseTenSpins();
        Game.AdvanceUntil(Views.IsPopupShown);
        Advance(8); // it waits for the player
        var offer = Views.GetOpenedView<CoinBonusGameplayPopup>(AdsBonusManager.GameplayPopupId)!;
        Assert.Equal($"{10 * Bet:N0}", offer.FindAll<SpriteText>().Single().Text);
        offer.CloseButton.Button.Click();

        LoseTenSpins();
        Advance(2);
        Assert.False(Views.IsPopupShown());
        AdvanceQuickly(600);
        LoseTenSpins();
        Game.AdvanceUntil(Views.IsPopupShown);
        var before = Player.CoinDisplay.Value;
        Advance(1);
        Game.Press("WATCH");
        Game.WatchAd();
        AssertIdleWithBalance(before + 10 * Bet);
    }

    [Fact]
    public void IgnoredOfferDuringEndlessAutoSpin_ClosesByItself()
    {
        EnterMachine();
        staging.Next(Enumerable.Repeat(Outcomes.Nothing, 11));
        Staging.Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(Views.IsPopupShown, atMost: 120);
        Game.AdvanceUntil(() => staging.Chance.Remaining == 0, atMost: 10);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4.2f)] // too late: the amount has just been counted
    public void BigWinAd_DoublesWinButIsNotStartedByPressesToSkip(float pressedAfter)
    {
        EnterMachine();
        var before = Player.CoinDisplay.Value;
        staging.Spin(Outcomes.Ranked(WinType.BIG_WIN));
        Game.AdvanceUntil(() => Views.GetOpenedView(GUIWinAdsPopup.Id) != null);
        var place = Headless.PixelOf(Views.GetOpenedView(GUIWinAdsPopup.Id)!.FindAll<TextButton>().Single());
        Advance(pressedAfter);
        for (int press = 0; press < 6; press++, Advance(0.5f))
            Headless.Tap(place);
        Advance(1);
        Game.Press("WATCH");
        Game.WatchAd();
        AssertIdleWithBalance(before - Bet + 2 * Staging.Machine.WinAmount);
        Assert.Equal(1, AdsBonusManager.Instance.GetAdsDataById($"{WinType.BIG_WIN}")!.Count);
    }

    [Fact]
    public void MinimisedWindow_KeepsBigWinOfferOpen()
    {
        EnterMachine();
        staging.Spin(Outcomes.Ranked(WinType.BIG_WIN));
        Game.AdvanceUntil(() => Views.GetOpenedView(GUIWinAdsPopup.Id) != null);
        Advance(5);
        Stage.IsMinimised = true;
        Advance(20);
        Stage.IsMinimised = false;
        Game.Press("WATCH");
        Game.WatchAd();
    }

    [Fact]
    public void OpenPopup_PreventsCoinOffer()
    {
        AdvanceQuickly(600);
        Headless.Finish(Views.OpenAsync(NewbieGiftPopup.Id));
        Headless.Finish(AdsBonusManager.Instance.TryShowCoinBonusMain(), atMost: 1);
        Assert.Single(Views.GetOpenedViewsInLayer(EUILayer.Popup));
    }

    private bool OffersInterstitial()
    {
        Stage.Run(GameAds.TryShowInterAds(GameAds.LevelComplete));
        Advance(0.05f);
        return Views.IsSpecificViewShown(TrailerView.Id, out _);
    }

    /// <summary>Lets this many seconds pass, in frames of 0.1 s, the longest that a player's game can have.</summary>
    private void AdvanceQuickly(int seconds)
    {
        for (int frame = 0; frame < seconds * 10; frame++)
            Stage.Step(0.1f);
    }

    private void LoseTenSpins()
    {
        for (int spin = 0; spin < 10; spin++)
        {
            Game.AdvanceUntil(() => Staging.IsIdle);
            Assert.False(Views.IsPopupShown());
            staging.Spin(Outcomes.Nothing);
            Advance(1);
        }
    }

    /// <param name="atLevel">The level that the game shows afterwards. On the server, the player stays at level 1.</param>
    private void VisitMachine(int atLevel = 1)
    {
        Headless.Finish(staging.Enter());
        Advance(1);
        Player.UpdateUserExp(atLevel, exp: 0, nextLevelExp: 100);
        Headless.Finish(GameModeManager.Instance.BackToMain());
        Advance(3);
    }

    private void EnterMachine()
    {
        Headless.Finish(staging.Enter());
        Game.AdvanceUntil(() => Staging.IsIdle);
    }

    private void AssertIdleWithBalance(LargeNumber coins)
    {
        Game.AdvanceUntil(() => Staging.IsIdle && !Views.IsPopupShown());
        Assert.Equal((coins, coins), (Player.CoinDisplay.Value, Player.Coin));
        AssertPlayable();
    }
}
