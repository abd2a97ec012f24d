namespace Protocol.SlotGroup5;

/// <summary>The target types of a spin's features.</summary>
public static class FeatureConstants
{
    /// <summary>A jackpot. The trigger type is its tier, and the value its prize.</summary>
    public const string FEATURE_TYPE_JACKPOT_RUSH = "JACKPOT_RUSH";

    /// <summary>A gift in a cell, with its coins.</summary>
    public const string FEATURE_SYMBOL_SANTA_GIFT = "SYMBOL_SANTA_GIFT";

    /// <summary>One of the scatters that start a run.</summary>
    public const string FEATURE_SANTA_GIFT = "SANTA_GIFT";
}

public static class JackpotConstants
{
    public const string MINI = "MINI", MINOR = "MINOR", MAJOR = "MAJOR", GRAND = "GRAND";

    /// <summary>The smallest first.</summary>
    public static IReadOnlyList<string> All { get; } = [MINI, MINOR, MAJOR, GRAND];
}
