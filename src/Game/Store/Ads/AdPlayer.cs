namespace Slot.Store;

/// <summary>Plays the ads that <see cref="GameAds"/> requests. A rewarded one counts only when the server has confirmed it.</summary>
public sealed class AdPlayer(AdTracking tracking) : Behaviour, IAds, IAdPlayer
{
    public const int MAX_SHOW_ADS_INTER_A_DAY = int.MaxValue;
    public const EAdsAdapterType DefaultAdapterType = EAdsAdapterType.IronSource;

    private const float StartSeconds = 5, CircleDelay = 0.25f;

    private double nextShowInterAdsTime = double.PositiveInfinity;

    private static AdsManager Manager => AdsManager.Instance;

    private static UserData Player => UserService.UserData;

    /// <summary>Starts the ad network, and waits 5 seconds for it at most. Until it has started, the game shows no ads.</summary>
    public async Flow Initialize()
    {
        // Our own ads do not track players, so the game does not ask for consent, and stores it as not given.
        if (Manager.ConsentStatus == EConsentStatus.Unknown)
            Manager.ConsentStatus = EConsentStatus.No;
        FollowRemoveAds(Player.IsRemoveAds);
        nextShowInterAdsTime = Stage.RealTime.Now + Player.AdsConfig.InitialInterstitialCountdown;
        if (Player.IronSource is { AppId: not "" and var appKey })
            Manager.Init(DefaultAdapterType, new(tracking, appKey, Player.Id) { autoLoadBannerAfterInit = false });
        if (!Manager.IsAllAdapterInitialized)
            await Flow.First(Until(() => Manager.IsAllAdapterInitialized), RealSeconds(StartSeconds));
    }

    /// <summary>Returns false, since there is no ad to show at the start of the game.</summary>
    public bool IsAOAReady() => false;

    public void ShowAOA() { }

    public async Flow TryShowInterAds(string placement)
    {
        if (Player.IsRemoveAds || LocalUserData.Instance.TodayShowInterCount == MAX_SHOW_ADS_INTER_A_DAY || Stage.RealTime.Now < nextShowInterAdsTime)
            return;
        using var waiting = LoadingCircleHandler.Show(this, CircleDelay);
        if (!(await Show(EAdsType.Inter, placement)).Succeeded)
            return;
        LocalUserData.Instance.TodayShowInterCount++;
        nextShowInterAdsTime = Stage.RealTime.Now + Player.AdsConfig.InterstitialCountdown;
    }

    public async Flow<bool> ShowVideoRewardAsync(string placement) => CheckAvailable(EAdsType.Reward) && await ShowForTicket(EAdsType.Reward, placement);

    public async Flow<bool> ShowVideoInterRewardAsync(EAdsLocation location) =>
        CheckAvailable(EAdsType.InterReward)
        && (location == EAdsLocation.None || await AdsService.UpdateAdsType(location))
        && await ShowForTicket(EAdsType.InterReward, placement: "");

    public void ShowBanner() => Manager.ShowBanner(DefaultAdapterType);

    public void HideBanner() => AdsManager.I?.HideBanner(DefaultAdapterType);

    protected override void OnCreated()
    {
        Player.OnIsRemoveAdsChanged.Listen(this, FollowRemoveAds);
        MainManager.OnInitialized.Listen(this, JoinSession);
        MainManager.OnRestartGame.Listen(this, JoinSession);
    }

    private static void FollowRemoveAds(bool isRemoveAds)
    {
        Manager.IsRemoveAds = isRemoveAds;
        if (isRemoveAds)
            ZorvikAdmobNativeAd.OnBuyNoAds.Raise();
    }

    private static bool CheckAvailable(EAdsType type)
    {
        bool isReady = Manager.IsReady(DefaultAdapterType, type);
        if (!isReady)
            ShowMessage("NO_ADS_AVAILABLE");
        return isReady;
    }

    private static void ShowMessage(string textKey) => NotifFlyText.Show(LocalizationHelper.GetLocalizedValue(textKey));

    private static async Flow<(bool Succeeded, bool WasDisplayed)> Show(EAdsType type, string placement)
    {
        Completion<bool> closed = new();
        var request = new AdsShowData(succeeded => closed.Set(succeeded), placement: placement);
        Manager.Show(DefaultAdapterType, type, request);
        return (await closed, request.wasDisplayed);
    }

    /// <summary>Tells the ad network and the offer walls who is playing, so that rewards go to the right player.</summary>
    private void JoinSession()
    {
        tracking.ListenToSocket();
        Manager.TryGetAdapter(DefaultAdapterType)?.SetUserId(Player.Id);
        if (Player.TapJoy is { } first)
            ZorvikSupport.tapjoy.Init(Player.Id, first.Key);
        if (Player.Fyber is { } second)
            ZorvikSupport.fyberOfferWall.Init(Player.Id, second.AppId);
    }

    private async Flow<bool> ShowForTicket(EAdsType type, string placement)
    {
        using (LoadingCircleHandler.Show(this, CircleDelay))
        {
            // Ads are refused for a moment after the previous one has closed. If the player presses again quickly, the new ad waits for that.
            if (Manager.IsFullscreenAdShowing)
                await Flow.First(Until(() => !Manager.IsFullscreenAdShowing), RealSeconds(2 * AdsAdapterBase.FullscreenTail));
            tracking.IsCompletedAds = false;
            var (isEarned, wasDisplayed) = await Show(type, placement);
            if (isEarned)
                return await AwaitConfirmation();
            if (wasDisplayed)
            {
                ShowMessage("AD_CLOSED_EARLY");
                return false;
            }
        }
        await NotifPopup.ShowError();
        return false;
    }

    private async Flow<bool> AwaitConfirmation()
    {
        await Flow.First(Until(() => tracking.IsCompletedAds), RealSeconds(AdTracking.ConfirmationSeconds));
        if (!tracking.IsCompletedAds && tracking.IsUnanswered)
            await NotifPopup.ShowInternetError();
        if (!tracking.IsCompletedAds)
            ShowMessage("AD_NOT_CONFIRMED");
        return tracking.IsCompletedAds;
    }
}
