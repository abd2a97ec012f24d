using Server.Features;
using Server.Http;

namespace Server.Ads;

/// <summary>Tells the game how often it may show an ad that nobody asked for, and whether it has offer walls.</summary>
internal sealed class AdSettings(ServerOptions options) : ServerFeature
{
    private const float SecondsBetweenInterstitials = 900;

    /// <summary>Stands where a partner's key would.</summary>
    private const string House = "house";

    public override void AddToUser(PlayerCall call, UserRecord user)
    {
        user.IronSource = new() { AppId = House };
        user.IsFullAds = true;
        user.AdsConfig = new() { InitialInterstitialCountdown = SecondsBetweenInterstitials, InterstitialCountdown = SecondsBetweenInterstitials };
        if (!options.OfferWalls)
            return;
        user.TapJoy = new() { Key = House };
        user.Fyber = new() { AppId = House };
    }
}
