using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>The offers with a popup of their own. Those of the big wins are named like their <see cref="WinType"/>.</summary>
public static class AdOfferIds
{
    public const string Lobby1 = "POPUP_ADS_1", Lobby2 = "POPUP_ADS_2", Lobby3 = "POPUP_ADS_3", Machine = "POPUP_ADS_4";
}

/// <summary>The gift that a rewarded interstitial is shown for.</summary>
public enum EAdsLocation { None, Newbie, InterAds, IdleAds }

public sealed record UpdateAdsTypeRequest
{
    /// <summary>The name of an <see cref="EAdsLocation"/>.</summary>
    public string TypeAds { get; init; } = "";
}

/// <summary>The report that an ad has begun, has ended or was clicked.</summary>
public sealed record TrackAdsData
{
    /// <summary>The two types that earn a ticket.</summary>
    public const string Reward = "VideoRewardAds", InterReward = "InterstitialRewardAd";

    public string AdsType { get; init; } = "";
    public string UserId { get; init; } = "";
    public string? AdsId { get; init; }
    public string GamePackage { get; init; } = "";
    public string? Uuid { get; init; }
}

public sealed record ClaimPopupAdsRequestData
{
    /// <summary>One of <see cref="AdOfferIds"/>.</summary>
    public string PopupId { get; init; } = "";

    /// <summary>The total bet, for the offer within a machine. A server pays by its own record of the bet.</summary>
    public LargeNumber TotalWin { get; init; }
}

public sealed record ClaimWinAdsRequestData
{
    public WinType WinType { get; init; }

    /// <summary>What the client has shown. A server pays by its own record of the win.</summary>
    public LargeNumber TotalWin { get; init; }
}

public record ClaimAdResponseData
{
    public LargeNumber UserBalance { get; init; }

    /// <summary>When that was the balance, since a payment may arrive before an answer that is older.</summary>
    public long TimeServer { get; init; }

    [JsonIgnore]
    public Gateway Gateway
    {
        get => new() { UserBalance = UserBalance, TimeServer = TimeServer };
        init => (UserBalance, TimeServer) = (value.UserBalance, value.TimeServer);
    }

    /// <summary>The coins that were added.</summary>
    public LargeNumber Reward { get; init; }
}

public sealed record ClaimOfferResponseData : ClaimAdResponseData
{
    [JsonPropertyName("adsData")] public List<BonusAdsData> AdsDatas { get; init; } = [];
}

public sealed record ClaimInterGiftResponseData : ClaimAdResponseData
{
    /// <summary>Unix milliseconds from which the gift can be claimed again.</summary>
    public long CooldownInterAds { get; init; }
}
