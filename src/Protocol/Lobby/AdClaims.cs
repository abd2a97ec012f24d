using System.Text.Json.Serialization;

namespace Protocol;

/// <param name="TotalWin">What the client has shown. A server pays by its own record of the win.</param>
public sealed record ClaimWinAdsRequestData(WinType WinType, LargeNumber TotalWin);

public sealed record ClaimWinAdsResponseData
{
    public LargeNumber UserBalance { get; init; }

    /// <summary>The coins that were added to the win.</summary>
    public LargeNumber Reward { get; init; }

    [JsonPropertyName("adsData")] public List<BonusAdsData> AdsDatas { get; init; } = [];
}
