namespace Protocol.SlotGroup9;

public static class SlotConstants
{
    public const int SLOT_SYMBOL_WILD1_ID = 1;

    /// <summary>The burning shield. A line that wins through it brings a series of free spins.</summary>
    public const int SLOT_SYMBOL_WILD2_ID = 2;

    /// <summary>The dragon egg.</summary>
    public const int SLOT_SYMBOL_BONUS_ID = 11;

    /// <summary>The hatchling of the smallest jackpot. The others follow in their order.</summary>
    public const int FirstHatchling = 12;
}

public static class FeatureConstants
{
    public const string FEATURE_TYPE_BONUS = "BONUS_FEATURE";
    public const string FEATURE_TYPE_FREE_SPIN = "FREE_SPIN_FEATURE";
}
