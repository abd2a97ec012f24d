namespace Protocol.Treasure;

// Times are Unix milliseconds of the server.

public sealed record GoldcairnResponseData
{
    /// <summary>By position: Big Treasure, Mega Treasure, Lucky Wheel, Super Spin.</summary>
    public GoldcairnData[] MachineData { get; init; } = [];
}

public sealed record GoldcairnData
{
    public string Name { get; init; } = "";

    /// <summary>The prize that its tile shows.</summary>
    public string Value { get; init; } = "0";

    public bool IsActive { get; init; }

    /// <summary>When a chest can be collected.</summary>
    public long? Countdown { get; init; }

    public int? CountAds { get; init; }

    /// <summary>When a chest's next ad may be watched.</summary>
    public long? AdsCountdown { get; init; }

    public int? Progress { get; init; }

    /// <summary>No Super Spin is open.</summary>
    public bool? IsCompleted { get; init; }

    /// <summary>The factors of the Super Spin's jackpot coins, by their symbol ids.</summary>
    public Dictionary<string, int>? Jackpot { get; init; }
}

public sealed record TreasureResponse(Gateway Gateway, TreasureData MachineData);

public sealed record TreasureData(string Prize)
{
    /// <summary>When the chest can be collected again.</summary>
    public long? Cooldown { get; init; }

    public int? SelectedIndex { get; init; }
    public int? ProgressLuckyWheel { get; init; }
    public int? ProgressSuperSpin { get; init; }
    public bool? IsActiveLuckyWheel { get; init; }
    public bool? IsActiveSuperSpin { get; init; }
}

public sealed record AdsData(Gateway Gateway, AdsResult MachineData);

public sealed record AdsResult(string Prize, int AdsCount, long AdsCountdown)
{
    public int? ProgressLuckyWheel { get; init; }
    public bool? IsActiveLuckyWheel { get; init; }
}

public sealed record StartLuckyWheelResponse(StartLuckyWheelData MachineData);

public sealed record StartLuckyWheelData(string[] Values, string BaseValue);

/// <summary>The numbers that the server enforces, and that the hub has to show.</summary>
public static class TreasureLimits
{
    public const int MegaChestsToWheel = 5, WheelsToSuperSpin = 3;
    public const int BigAdsADay = 10, MegaAdsADay = 3;
}
