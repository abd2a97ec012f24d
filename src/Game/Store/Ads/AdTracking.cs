namespace Slot.Store;

/// <summary>Reports each ad to our server, which confirms a rewarded ad if the player has watched it long enough.</summary>
public sealed class AdTracking : Behaviour, IAdsCallbackListener
{
    private const float SecondsBetweenReports = 3;

    /// <summary>Whether the server has confirmed a rewarded ad. It is reset before the next one.</summary>
    public bool IsCompletedAds { get; set; }

    public static string GetTrackAdsType(EAdsType type) => type switch
    {
        EAdsType.Inter => "InterstitialAd",
        EAdsType.Banner => "Banner",
        EAdsType.Reward => TrackAdsData.Reward,
        EAdsType.InterReward => TrackAdsData.InterReward,
        EAdsType.AOA => "OpenAds",
        EAdsType.Native => "NativeAds",
        _ => "",
    };

    /// <summary>Listens to the socket for the server's confirmations. Calling it again has no effect.</summary>
    public void ListenToSocket() => SocketManager.Instance.On(SocketActions.CheckAdsCompleted, this, push =>
        IsCompletedAds |= push.Data is { } verdict && Json.Read<AdsVerdict>(verdict).IsCompletedAds);

    public void OnDisplayed(EAdsType type, string? uuid) => Run(Track(Env.TRACKING_SHOW_ADS, type, uuid));

    public void OnReceived(EAdsType type, string? uuid) => Run(Track(Env.TRACKING_COMPLETE_ADS, type, uuid));

    public void OnClicked(EAdsType type, string? uuid) => Run(Track(Env.TRACKING_CLICK_ADS, type, uuid));

    public void OnAdsRevenuePaid(AdsRevenueData it)
    {
        ZorvikSupport.Analytics.LogEvent(
            "ad_impression", ("value", it.value), ("currency", it.currency), ("ad_platform", it.adPlatform), ("ad_type", $"{it.adType}"));
        if (it.adType == EAdsType.Banner)
            OnReceived(it.adType, it.uuid);
    }

    /// <summary>Sends a report. The response also contains the server's confirmation, in case the socket is disconnected.</summary>
    private async Flow Track(string url, EAdsType type, string? uuid)
    {
        var report = new TrackAdsData
        {
            AdsType = GetTrackAdsType(type),
            UserId = UserService.UserData.Id,
            AdsId = Services.Find<IAdvertisingId>()?.GetAdvertisingId(),
            GamePackage = GameSetup.PackageId,
            Uuid = uuid,
        };
        var response = await APISupport.Post<ResponseData<AdsVerdict>>(url, report);
        while (response.IsRequestFailed && url == Env.TRACKING_COMPLETE_ADS) // it must arrive, since the player has earned a reward
        {
            await RealSeconds(SecondsBetweenReports);
            response = await APISupport.Post<ResponseData<AdsVerdict>>(url, report, config: APIConfig.Background);
        }
        IsCompletedAds |= response.Data?.IsCompletedAds == true;
    }
}
