namespace Slot.Store;

/// <summary>Reports each ad to our server, which confirms a rewarded ad if the player has watched it long enough.</summary>
public sealed class AdTracking : Behaviour, IAdsCallbackListener
{
    /// <summary>How long after a rewarded ad the server may take to confirm it, in seconds.</summary>
    public const float ConfirmationSeconds = 15;

    private const float SecondsBetweenReports = 3;

    private Flow? starting;

    /// <summary>Whether the server has confirmed a rewarded ad. It is reset before the next one.</summary>
    public bool IsCompletedAds { get; set; }

    /// <summary>Whether the latest report of a rewarded ad has had no response yet.</summary>
    public bool IsUnanswered { get; private set; }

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

    public void OnDisplayed(EAdsType type, string? uuid)
    {
        if (IsRewarded(type)) // a late report of an earlier ad would make the server forget this one
            Restart(ref starting, () => Track(Env.TRACKING_SHOW_ADS, type, uuid));
        else
            Run(Track(Env.TRACKING_SHOW_ADS, type, uuid));
    }

    public void OnReceived(EAdsType type, string? uuid) => Run(Track(Env.TRACKING_COMPLETE_ADS, type, uuid));

    public void OnClicked(EAdsType type, string? uuid) => Run(Track(Env.TRACKING_CLICK_ADS, type, uuid));

    public void OnAdsRevenuePaid(AdsRevenueData it)
    {
        ZorvikSupport.Analytics.LogEvent(
            "ad_impression", ("value", it.value), ("currency", it.currency), ("ad_platform", it.adPlatform), ("ad_type", $"{it.adType}"));
        if (it.adType == EAdsType.Banner)
            OnReceived(it.adType, it.uuid);
    }

    private static bool IsRewarded(EAdsType type) => type is EAdsType.Reward or EAdsType.InterReward;

    /// <summary>
    /// Sends a report, and repeats a rewarded ad's until it arrives. That of its end is also repeated while the server finds it too early, since
    /// that of the start may have been late. The response also contains the server's confirmation, in case the socket is disconnected.
    /// </summary>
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
        double end = Stage.RealTime.Now + ConfirmationSeconds;
        IsUnanswered |= IsRewarded(type);
        var response = await Send(IsRewarded(type) ? APIConfig.Silent : APIConfig.Default);
        while (IsRewarded(type) && (response.IsRequestFailed || IsTooEarly()))
        {
            await RealSeconds(SecondsBetweenReports);
            response = await Send(APIConfig.Background);
        }
        IsCompletedAds |= response.Data?.IsCompletedAds == true;

        async Flow<ResponseData<AdsVerdict>> Send(APIConfig config)
        {
            var latest = await APISupport.Post<ResponseData<AdsVerdict>>(url, report, config: config);
            if (IsRewarded(type))
                IsUnanswered = latest.IsRequestFailed;
            return latest;
        }

        bool IsTooEarly() => response.Data is { IsCompletedAds: false } && !IsCompletedAds && Stage.RealTime.Now < end;
    }
}
