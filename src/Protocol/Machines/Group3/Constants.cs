namespace Protocol.SlotGroup3;

public static class SlotConstants
{
    public const int SYMBOL_WILD_ID = 3;

    /// <summary>A board cell that a shorter reel does not have.</summary>
    public const int SYMBOL_EMPTY = 18;

    /// <summary>The coin that turns a small wheel.</summary>
    public const int SYMBOL_COIN_ID = 19;

    /// <summary>The dynamite that opens the gold lock.</summary>
    public const int SYMBOL_SCATTER_ID = 20;
}

public static class FeatureConstants
{
    public const string FEATURE_TYPE_LOCK_BONUS = "LOCK_BONUS";
    public const string FEATURE_TARGET_TYPE_LOCK_BONUS = FEATURE_TYPE_LOCK_BONUS;
    public const string FEATURE_TYPE_GOLD_LOCK_BONUS = "GOLD_LOCK_BONUS";
    public const string FEATURE_TARGET_TYPE_GOLD_LOCK_BONUS = FEATURE_TYPE_GOLD_LOCK_BONUS;

    /// <summary>The kinds of the coins' wheels. The smallest bet lights the first, and each higher bet one more.</summary>
    public static readonly string[] CoinKinds = ["OAK", "COPPER", "SILVER", "TURQUOISE", "RUBY"];

    /// <summary>The segment of a coin's wheel that pays all others together.</summary>
    public const string WIN_ALL = "winall";

    public const string BRONZE = "BRONZE", GOLD = "GOLD", DIAMOND = "DIAMOND";

    /// <summary>The kinds of stones and of their wheels, in the order in which the wheels are sent.</summary>
    public static readonly string[] StoneKinds = [BRONZE, GOLD, DIAMOND];
}
