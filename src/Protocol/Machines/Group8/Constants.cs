namespace Protocol.SlotGroup8;

public static class SlotConstants
{
    public const string GameId = "slot-8-1";

    /// <summary>Fills two cells of a reel, one above the other. The board's edge may cut it.</summary>
    public const int EXTEND_SYMBOL_ID = 12;

    /// <summary>Always covers a whole reel.</summary>
    public const int WILD_SYMBOL_ID = 13;

    public const int DICE_SYMBOL_ID = 14;
    public const int SCATTER_SYMBOL_ID = 15;
}

public static class FeatureConstants
{
    /// <summary>A cell whose ice cube goes into the glass under its reel.</summary>
    public const string FEATURE_TYPE_COL_DICE = "COL_DICE";

    public const int FEATURE_TYPE_FREE_SPIN_5 = 5, FEATURE_TYPE_FREE_SPIN_15 = 15, FEATURE_TYPE_FREE_SPIN_50 = 50;

    /// <summary>What a win display is told when a run is over.</summary>
    public const string FEATURE_TYPE_FREE_SPIN_COMPLETE = "FREE_SPIN_COMLETE";
}
