using Slot.Store;

namespace Slot.Tests.Store;

/// <summary>Checks the ad adapter with a fake ad network that can also fail, and the services around ads.</summary>
public sealed class MediationTests : GameTest
{
    private readonly AdNetwork network = new();
    private readonly IronSourceAdapter adapter;

    public MediationTests() => Stage.Add(adapter = new(network, EAdsType.Inter | EAdsType.Reward));

    [Fact]
    public void UnknownConsent_DoesNotStartAdNetwork()
    {
        adapter.Init(new(null, "key", "player"));
        Assert.False(adapter.IsReady(EAdsType.Inter));
        Assert.Contains("IronSource cannot init due to ConsentStatus = Unknown", Logged);
    }

    [Fact]
    public void FailedLoads_RetryWithGrowingDelayUntilSuccess()
    {
        StartAdapter();
        Assert.Equal([2, 4, 8, 16, 32, 64, 64], Enumerable.Range(0, 7).Select(_ => SecondsToReload(AdEventKind.LoadFailed)));
        network.Happened.Raise(new(EAdsType.Inter, AdEventKind.Loaded));
        Assert.Equal(2, SecondsToReload(AdEventKind.ShowFailed));
    }

    [Theory]
    [InlineData(EAdsType.Inter, true, AdEventKind.Opened, AdEventKind.Closed)]
    [InlineData(EAdsType.Inter, false, AdEventKind.ShowFailed)]
    [InlineData(EAdsType.Reward, true, AdEventKind.Opened, AdEventKind.Rewarded, AdEventKind.Closed, AdEventKind.Closed)]
    [InlineData(EAdsType.Reward, false, AdEventKind.Opened, AdEventKind.Closed, AdEventKind.Rewarded)]
    [InlineData(EAdsType.InterReward, false)]
    public void ShowingAd_ReportsResultOnce(EAdsType type, bool result, params AdEventKind[] events)
    {
        StartAdapter();
        List<bool> results = [];
        adapter.Show(type, new(results.Add));
        foreach (var kind in events)
            network.Happened.Raise(new(type, kind));
        Advance(1.1f);

        Assert.Equal([result], results);
        Assert.False(adapter.IsFullscreenAdShowing);
    }

    [Theory]
    [InlineData("banner", 0.5, "Banner")]
    [InlineData("rewarded_video", 0.5, "Reward")]
    [InlineData("banner", null, null)]
    [InlineData("native", 0.5, null)]
    public void AdRevenue_IsReportedOnlyIfAdTypeAndAmountAreKnown(string unit, double? revenue, string? adType)
    {
        var analytics = new Analytics();
        ZorvikSupport.Analytics = analytics;
        StartAdapter();
        network.Impression.Raise(new(unit, revenue));
        Advance(1);

        Assert.Equal(adType, analytics.AdType);
        Assert.Equal(adType == "Banner" ? 1 : 0, Network.SentTo(Paths.TRACKING_COMPLETE_ADS).Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OfferWall_OpensOnceAtATimeAndOnlyIfServerHasIt(bool hasWalls)
    {
        Sandbox.Options = Sandbox.Options with { OfferWalls = hasWalls };
        Game.ReachLobby();
        foreach (var show in (Func<Flow<bool>>[])[GameAds.ShowTapjoyOfferWallAsync, GameAds.ShowFyberOfferWallAsync])
        {
            var first = show();
            Stage.Run(first);
            Assert.False(Headless.Finish(show()));
            if (hasWalls)
                Assert.Equal(Text("NO_OFFERS"), Game.AnswerNotice("OK"));
            Assert.Equal(hasWalls, Headless.Finish(first));
        }
    }

    [Fact]
    public void NativeAds_AreClickableOnlyInTopmostWindow()
    {
        Game.ReachLobby();
        Node list = new() { Size = new(500) }, window = new() { With = [new LockAllNativeAdsWhenShown()] };
        ZorvikAdmobNativeAd below = new() { Size = new(100) }, first = new(list) { Size = new(100) }, second = new(list) { Size = new(100) };
        foreach (var node in (Node[])[list, below, first, second, window])
            Stage.Add(node);
        window.Get<LockAllNativeAdsWhenShown>().AddRuntimeNativeAds(first);
        Advance(0.1f);
        Assert.Equal((true, false, false), (below.IsClickLocked, first.IsClickLocked, second.Active));

        first.Y = 220;
        window.Destroy();
        Advance(0.1f);
        Assert.Equal((false, true), (below.IsClickLocked, first.IsClickLocked));

        NativeAdsUtils.LockClickAllAds();
        Assert.True(below.IsClickLocked);
    }

    [Fact]
    public void FakeUserServer_SumsCoinsAndCountsLosses()
    {
        FakeServer.Instance.GetFakeUrl("/api/v1/user/coin", """{"coin":5}""");
        FakeServer.Instance.GetFakeUrl("/api/v1/user/coin", """{"coin":2}""");
        FakeServer.Instance.GetFakeUrl("/api/v1/user/win-lose", """{"result":false}""");

        var user = System.Text.Json.Nodes.JsonNode.Parse(FakeServer.Instance.GetFakeUrl("/api/v1/user/info", "")!)!["data"]!;

        Assert.Equal((7, 0, 1), ((int)user["coin"]!, (int)user["win"]!, (int)user["lose"]!));
        Assert.Null(FakeServer.Instance.GetFakeUrl("/api/v1/other", ""));
    }

    [Fact]
    public void WithoutAdPlatform_RefusesAdsAndTracking()
    {
        Assert.False(Headless.Finish(ZorvikSupport.Ads.ShowInterstitialAdAsync()));
        Assert.False(Headless.Finish(ZorvikSupport.Ads.ShowVideoRewardAsync()));
        Assert.False(Headless.Finish(IDFAHandler.Instance.RequestIDFAAsync()));
    }

    [Fact]
    public void AdvertisingId_IsRequestedOnceAndNeverLogged()
    {
        int requests = 0;
        var manager = new AdvertiseIdManager(() => new($"secret-{++requests}", IsLimitAdTrackingEnabled: false));
        Assert.Equal("", manager.GetAdvertisingId());
        Assert.Contains("Advertising ID not initialized", Logged);

        Headless.Finish(manager.Initialize());
        Headless.Finish(manager.Initialize());

        Assert.Equal("secret-1", manager.GetAdvertisingId());
        Assert.DoesNotContain(Logged, line => line.Contains("secret"));
    }

    private void StartAdapter()
    {
        Game.ReachLobby();
        adapter.Init(new(Stage.Get<AdTracking>(), "key", "player"));
        network.Happened.Raise(new(EAdsType.Reward, AdEventKind.Loaded));
    }

    private int SecondsToReload(AdEventKind failure)
    {
        double start = Stage.RealTime.Now;
        int loads = network.Loads;
        network.Happened.Raise(new(EAdsType.Inter, failure));
        Game.AdvanceUntil(() => network.Loads > loads, atMost: 70);
        return (int)Math.Round(Stage.RealTime.Now - start);
    }

    private sealed class Analytics : ZorvikAnalytics
    {
        public object? AdType { get; private set; }

        public override void LogEvent(string name, params IReadOnlyList<(string Name, object Value)> parameters) =>
            AdType = parameters.Single(it => it.Name == "ad_type").Value;
    }

    private sealed class AdNetwork : IAdNetwork
    {
        public Signal Initialized { get; } = new();

        public Signal<AdEvent> Happened { get; } = new();

        public Signal<AdImpression> Impression { get; } = new();

        public int Loads { get; private set; }

        public void Initialize(string appKey) => Initialized.Raise();

        public bool IsReady(EAdsType type) => true;

        public void Load(EAdsType type, BannerPosition bannerPosition) => Loads++;

        public void Show(EAdsType type, string placement) { }

        public void SetUserId(string userId) { }

        public void SetConsent(bool isGiven) { }

        public void SetPaused(bool isPaused) { }

        public void HideBanner() { }

        public void DestroyBanner() { }
    }
}
