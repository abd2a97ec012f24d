namespace Slot.Store;

public static class StoreLabels
{
    public const string Shop = "shop", PiggyBank = "piggy_bank";
}

[Addresses(StoreLabels.Shop)]
public static class ShopArt
{
    /// <summary>The stall's inside and its roof, for a window of 1640 x 920.</summary>
    public const string Stall = "Shop/Stall", Awning = "Shop/Awning";

    public const string Sign = "Shop/Sign";

    /// <summary>496 x 272.</summary>
    public const string Tile = "Shop/Tile";

    /// <summary>1516 x 390, over the things that cost nothing.</summary>
    public const string Gifts = "Shop/Gifts";

    public const string Strip = "Shop/Strip";
    public const string Badge = "Shop/Badge";

    /// <summary>The packs from a handful of coins to a hoard.</summary>
    public static IReadOnlyList<string> Packs { get; } = [.. Enumerable.Range(1, 6).Select(size => $"Shop/Pack/{size}")];
}

[Addresses(StoreLabels.PiggyBank)]
public static class PiggyArt
{
    /// <summary>A puppet, with the clips "Idle" and "Shake".</summary>
    public const string Figure = "Piggy/Figure";

    public const string Vault = "Piggy/Vault";
    public const string Hoard = "Piggy/Hoard";
    public const string Tag = "Piggy/Tag";

    /// <summary>The three ways to open it, each on its card of 380 x 330.</summary>
    public const string WoodenCard = "Piggy/Card/Wood", SilverCard = "Piggy/Card/Silver", GoldenCard = "Piggy/Card/Gold";

    public const string Rattle = "Piggy/rattle.mp3";
}

[Addresses("common")]
public static class OfferArt
{
    public const string NoAds = "Common/Icon/NoAds";

    /// <summary>780 x 380.</summary>
    public const string NoAdsScene = "Common/Icon/NoAdsScene";
}
