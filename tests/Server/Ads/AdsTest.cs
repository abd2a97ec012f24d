namespace Server.Tests;

public abstract class AdsTest : ServerTest
{
    protected const long StartBalance = 10_000_000;

    protected static Task<ResponseData<AdsVerdict>> Report(TestClient player, string path, string? uuid, string type = TrackAdsData.Reward) =>
        player.Post<AdsVerdict>(path, new TrackAdsData { AdsType = type, Uuid = uuid });

    protected async Task WatchAd(TestClient player)
    {
        string uuid = TestClient.NewId();
        await Report(player, Paths.TRACKING_SHOW_ADS, uuid);
        Clock.Now += TimeSpan.FromSeconds(15);
        Assert.True((await Report(player, Paths.TRACKING_COMPLETE_ADS, uuid).Data()).IsCompletedAds);
    }

    protected async Task<ResponseData<T>> WatchAndClaim<T>(TestClient player, string path, object? body = null)
    {
        await WatchAd(player);
        return await player.Claim<T>(path, body);
    }
}
