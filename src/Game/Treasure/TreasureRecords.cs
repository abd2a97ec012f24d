using Protocol.Treasure;

namespace Slot.Treasure;

public abstract class BaseTreasureData(string title, GoldcairnData entry)
{
    public string Title => title;

    /// <summary>The prize on its tile.</summary>
    public LargeNumber TotalWin { get; } = LargeNumber.Parse(entry.Value);

    /// <summary>The treasure can be taken now.</summary>
    public abstract bool IsActive { get; }
}

/// <summary>Times are Unix milliseconds of the server.</summary>
public abstract class ChestData(string title, GoldcairnData entry) : BaseTreasureData(title, entry)
{
    public long timeToCollect { get; set; } = entry.Countdown ?? 0;

    public long AdsCountdown { get; set; } = entry.AdsCountdown ?? 0;

    public int CountAds { get; set; } = entry.CountAds ?? 0;

    public long SecondsLeft => Math.Max(0, timeToCollect / 1000 - TimeManager.Instance.ServerUnixTime);

    public override bool IsActive => HasPassed(timeToCollect);

    public bool IsAdDue => HasPassed(AdsCountdown);

    /// <summary>To the millisecond, or the server would refuse a press within the last second.</summary>
    private static bool HasPassed(long time) => time <= TimeManager.Instance.ServerUnixTime * 1000;
}

public sealed class BigTreasureData(GoldcairnData entry) : ChestData("Big Treasure", entry);

public sealed class MegaTreasureData(GoldcairnData entry) : ChestData("Mega Treasure", entry);

/// <summary>A treasure that is earned in steps.</summary>
public abstract class EarnedTreasureData(string title, int steps, GoldcairnData entry) : BaseTreasureData(title, entry)
{
    public int Steps => steps;

    /// <summary>The steps that have been taken.</summary>
    public int Jackpot { get; set; } = entry.Progress ?? 0;

    public override bool IsActive => Jackpot >= steps;
}

public sealed class LuckyWheelTreasureData(GoldcairnData entry) : EarnedTreasureData("Lucky Wheel", TreasureLimits.MegaChestsToWheel, entry);

public sealed class SuperSpinTreasureData(GoldcairnData entry) : EarnedTreasureData("Super Spin", TreasureLimits.WheelsToSuperSpin, entry);

public sealed record Treasures(BigTreasureData Big, MegaTreasureData Mega, LuckyWheelTreasureData LuckyWheel, SuperSpinTreasureData SuperSpin)
{
    /// <summary>The four games from the least to the best.</summary>
    public BaseTreasureData[] All => [Big, Mega, LuckyWheel, SuperSpin];
}

/// <summary>The wheel as the server last described it.</summary>
public sealed record LuckyWheelConfig(string[] values, string baseReward);
