using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>The ids of the ad offers with a popup in the lobby or in a machine. Offers for big wins have a <see cref="WinType"/> as id.</summary>
public static class AdOfferIds
{
    public const string Lobby1 = "POPUP_ADS_1", Lobby2 = "POPUP_ADS_2", Lobby3 = "POPUP_ADS_3", Machine = "POPUP_ADS_4";
}

/// <summary>The gifts for which a rewarded interstitial ad is shown.</summary>
public enum EAdsLocation { None, Newbie, InterAds, IdleAds }

public sealed record UpdateAdsTypeRequest
{
    /// <summary>The gift that the player is about to earn: the name of an <see cref="EAdsLocation"/>.</summary>
    public string TypeAds { get; init; } = "";
}

/// <summary>The report that an ad has begun, has ended or was clicked. Each of these has its own URL.</summary>
public sealed record TrackAdsData
{
    /// <summary>The values of <see cref="AdsType"/> that mean a rewarded ad.</summary>
    public const string Reward = "VideoRewardAds", InterReward = "InterstitialRewardAd";

    public string AdsType { get; init; } = "";
    public string UserId { get; init; } = "";
    public string? AdsId { get; init; }
    public string GamePackage { get; init; } = "";
    public string? Uuid { get; init; }
}

public sealed record ClaimPopupAdsRequestData
{
    /// <summary>The offer to claim: one of <see cref="AdOfferIds"/>.</summary>
    public string PopupId { get; init; } = "";

    /// <summary>The total bet, for the offer in a machine. The server ignores it, and uses the bet that it has stored.</summary>
    public LargeNumber TotalWin { get; init; }
}

public sealed record ClaimWinAdsRequestData
{
    public WinType WinType { get; init; }

    /// <summary>The win that the game has shown. The server only multiplies a win that it has stored with the same rank and amount.</summary>
    public LargeNumber TotalWin { get; init; }
}

public record ClaimAdResponseData
{
    public LargeNumber UserBalance { get; init; }

    /// <summary>The server's time of the balance, in Unix milliseconds. The game ignores a balance that is older than the one it has.</summary>
    public long TimeServer { get; init; }

    [JsonIgnore]
    public Gateway Gateway
    {
        get => new() { UserBalance = UserBalance, TimeServer = TimeServer };
        init => (UserBalance, TimeServer) = (value.UserBalance, value.TimeServer);
    }

    /// <summary>The coins that the claim has added to the balance.</summary>
    public LargeNumber Reward { get; init; }
}

public sealed record ClaimOfferResponseData : ClaimAdResponseData
{
    [JsonPropertyName("adsData")] public List<BonusAdsData> AdsDatas { get; init; } = [];
}

public sealed record ClaimInterGiftResponseData : ClaimAdResponseData
{
    /// <summary>When the next gift of this kind can be claimed, in Unix milliseconds.</summary>
    public long CooldownInterAds { get; init; }
}
