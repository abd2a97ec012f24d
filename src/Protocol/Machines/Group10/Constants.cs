namespace Protocol.SlotGroup10;

public static class SlotConstants
{
    /// <summary>The drum rests between two faces, which may be any.</summary>
    public const int RANDOM_SYMBOL_ID = 0;

    public const int SYMBOL_7_ID = 2;

    /// <summary>Three of them start the wheel.</summary>
    public const int SYMBOL_PLUME_ID = 3;
}

public static class FeatureConstants
{
    /// <summary>Marks a cell whose symbol has won the wheel. The value is its position.</summary>
    public const string SYMBOL_BONUS = "SYMBOL_BONUS";
}

public static class JackpotConstants
{
    public const string MINI = "MINI", MINOR = "MINOR", MAJOR = "MAJOR", GRAND = "GRAND";

    public static readonly string[] Tiers = [MINI, MINOR, MAJOR, GRAND];
}

/// <summary>The kinds of the wheel's pieces.</summary>
public static class MiniGameConstants
{
    public const string BLUE = "BLUE", RED = "RED", YELLOW = "YELLOW", JACKPOT = "JACKPOT";
}
