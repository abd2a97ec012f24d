using Protocol.Treasure;

namespace Slot.Treasure;

public abstract class BaseTreasureData(string title, GoldcairnData entry)
{
    public string Title => title;

    /// <summary>The prize in coins that the hub shows for the treasure.</summary>
    public LargeNumber TotalWin { get; } = LargeNumber.Parse(entry.Value);

    /// <summary>Whether the treasure can be collected or played now.</summary>
    public abstract bool IsActive { get; }
}

/// <summary>The state of a chest, which can be collected again after a wait. Times are in Unix milliseconds of the server's clock.</summary>
public abstract class ChestData(string title, GoldcairnData entry) : BaseTreasureData(title, entry)
{
    public long timeToCollect { get; set; } = entry.Countdown ?? 0;

    public long AdsCountdown { get; set; } = entry.AdsCountdown ?? 0;

    public int CountAds { get; set; } = entry.CountAds ?? 0;

    public long SecondsLeft => Math.Max(0, timeToCollect / 1000 - TimeManager.Instance.ServerUnixTime);

    public override bool IsActive => HasPassed(timeToCollect);

    public bool IsAdDue => HasPassed(AdsCountdown);

    /// <summary>Whether the time has passed. Compares milliseconds, since the server refuses a chest that is collected a moment too early.</summary>
    private static bool HasPassed(long time) => time <= TimeManager.Instance.ServerUnixTime * 1000;
}

public sealed class BigTreasureData(GoldcairnData entry) : ChestData("Big Treasure", entry);

public sealed class MegaTreasureData(GoldcairnData entry) : ChestData("Mega Treasure", entry);

/// <summary>The state of a treasure that is earned in steps, such as by opening chests.</summary>
public abstract class EarnedTreasureData(string title, int steps, GoldcairnData entry) : BaseTreasureData(title, entry)
{
    public int Steps => steps;

    /// <summary>How many steps the player has taken. May be more than <see cref="Steps"/>, and the rest then counts for the next time.</summary>
    public int Jackpot { get; set; } = entry.Progress ?? 0;

    public override bool IsActive => Jackpot >= steps;
}

public sealed class LuckyWheelTreasureData(GoldcairnData entry) : EarnedTreasureData("Lucky Wheel", TreasureLimits.MegaChestsToWheel, entry);

public sealed class SuperSpinTreasureData(GoldcairnData entry) : EarnedTreasureData("Super Spin", TreasureLimits.WheelsToSuperSpin, entry);

public sealed record Treasures(BigTreasureData Big, MegaTreasureData Mega, LuckyWheelTreasureData LuckyWheel, SuperSpinTreasureData SuperSpin)
{
    /// <summary>All four treasures, from the least to the most valuable.</summary>
    public BaseTreasureData[] All => [Big, Mega, LuckyWheel, SuperSpin];
}

/// <summary>The lucky wheel's prizes, and the base prize that they are multiples of: amounts of coins, as the text that the server sent.</summary>
public sealed record LuckyWheelConfig(string[] values, string baseReward);
