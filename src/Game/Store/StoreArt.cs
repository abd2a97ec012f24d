namespace Slot.Store;

public static class StoreLabels
{
    public const string Shop = "shop", PiggyBank = "piggy_bank";
}

[Addresses(StoreLabels.Shop)]
public static class ShopArt
{
    /// <summary>The background of the shop, a market stall of 1640 x 920 pixels, and the striped roof above it.</summary>
    public const string Stall = "Shop/Stall", Awning = "Shop/Awning";

    public const string Sign = "Shop/Sign";

    /// <summary>The background of a pack of coins, 496 x 272 pixels.</summary>
    public const string Tile = "Shop/Tile";

    /// <summary>The picture above the free offers, 1516 x 390 pixels.</summary>
    public const string Gifts = "Shop/Gifts";

    public const string Strip = "Shop/Strip";
    public const string Badge = "Shop/Badge";

    /// <summary>The pictures of the packs of coins, from the smallest to the largest.</summary>
    public static IReadOnlyList<string> Packs { get; } = [.. Enumerable.Range(1, 6).Select(size => $"Shop/Pack/{size}")];
}

/// <summary>The hammers that break the piggy bank, one for each offer to buy it.</summary>
public enum PiggyHammer { Wood, Silver, Gold }

[Addresses(StoreLabels.PiggyBank)]
public static class PiggyArt
{
    /// <summary>The piggy bank as a puppet, with the clips "Idle", "Shake" and "Flinch".</summary>
    public const string Figure = "Piggy/Figure";

    public const string Vault = "Piggy/Vault";
    public const string Hoard = "Piggy/Hoard";
    public const string Tag = "Piggy/Tag";

    /// <summary>The coins that were in the broken piggy bank, 400 x 136 pixels.</summary>
    public const string Spill = "Piggy/Spill";

    /// <summary>The crown that the special piggy bank loses when it breaks.</summary>
    public const string Crown = "Piggy/Crown";

    public const string Rattle = "Piggy/rattle.mp3", Smash = "Piggy/smash.mp3";

    /// <summary>Returns the address of the card behind an offer, 380 x 330 pixels.</summary>
    public static string Card(PiggyHammer hammer) => $"Piggy/Card/{hammer}";

    /// <summary>Returns the address of the upright hammer, 190 x 210 pixels.</summary>
    public static string Hammer(PiggyHammer hammer) => $"Piggy/Hammer/{hammer}";

    /// <summary>Returns the address of one of the eight shards of the broken piggy bank.</summary>
    public static string Shard(int shard) => $"Piggy/Shard/{shard}";
}

[Addresses("common")]
public static class OfferArt
{
    public const string NoAds = "Common/Icon/NoAds";

    /// <summary>The picture behind the <see cref="NoAds"/> icon in <see cref="RemoveAdsPopup"/>, 780 x 380 pixels.</summary>
    public const string NoAdsScene = "Common/Icon/NoAdsScene";
}
