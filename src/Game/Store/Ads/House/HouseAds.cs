using Slot.Core.ContentBundleModule;

namespace Slot.Store;

/// <summary>The network of our own ads, which are trailers of our machines. It does not track players, and reports no clicks or revenue.</summary>
public sealed class HouseAds : Behaviour, IAdNetwork
{
    public const float RewardedSeconds = 15, InterstitialSeconds = 5;

    private HouseBanner? banner;
    private BannerPosition bannerPosition;
    private int? next;

    public Signal Initialized { get; } = new();

    public Signal<AdEvent> Happened { get; } = new();

    public Signal<AdImpression> Impression { get; } = new();

    /// <summary>The machines that have a trailer, in the lobby's order.</summary>
    public static IReadOnlyList<GameModeConfigData> Machines => [.. Shipped.Machines.Where(row => ContentBundleManager.I.Contains(Trailer.LabelOf(row)))];

    public void Initialize(string appKey) => Initialized.Raise();

    public void SetUserId(string userId) { }

    public void SetConsent(bool isGiven) { }

    public void SetPaused(bool isPaused) { }

    public bool IsReady(EAdsType type) => type is EAdsType.Inter or EAdsType.Reward or EAdsType.InterReward;

    /// <summary>Reports the ad as loaded immediately, since a trailer loads its pictures when it is shown.</summary>
    public void Load(EAdsType type, BannerPosition bannerPosition)
    {
        this.bannerPosition = bannerPosition;
        Happened.Raise(new(type, AdEventKind.Loaded));
    }

    public void Show(EAdsType type, string placement)
    {
        if (type != EAdsType.Banner)
            Run(PlayTrailer(type));
        else if (!banner.Exists)
        {
            Stage.Add(banner = new(bannerPosition));
            Happened.Raise(new(type, AdEventKind.Opened));
        }
    }

    public void HideBanner() => banner?.Destroy();

    public void DestroyBanner() => HideBanner();

    private async Flow PlayTrailer(EAdsType type)
    {
        int place = next ?? Stage.Random.Next(Machines.Count); // with a fixed start, a few videos a day would always be the same
        next = place + 1;
        var machine = Machines is [_, ..] machines ? machines[place % machines.Count] : null;
        bool wasShown = await UIManager.Instance.ShowAsync<TrailerView>(TrailerView.Id, view =>
        {
            Happened.Raise(new(type, AdEventKind.Opened));
            if (type == EAdsType.Inter)
                view.Play(machine, InterstitialSeconds, rewarded: null);
            else
                view.Play(machine, RewardedSeconds, () => Happened.Raise(new(type, AdEventKind.Rewarded)));
        });
        Happened.Raise(wasShown ? new(type, AdEventKind.Closed) : new(type, AdEventKind.ShowFailed, "Cannot open the ad's view."));
    }
}
