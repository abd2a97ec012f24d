using Protocol.Shop;
using Server.Http;

namespace Server.Shop;

internal enum Goods { Coins, PiggyBank, PiggyBankInInstalments, NoAds }

/// <param name="ListPrice">In dollars.</param>
internal sealed record Product(string Id, Goods Goods, decimal ListPrice)
{
    public const string RemoveAds = "remove_ads";

    /// <summary>The coins of a pack, in <see cref="Players.Player.Unit"/>.</summary>
    public int Units { get; init; }

    public int BonusPercent { get; init; }

    /// <summary>Null for what is in no catalogue.</summary>
    public ShopType? Category => Goods switch
    {
        Goods.Coins => ShopType.CoinShop,
        Goods.NoAds => null,
        _ => ShopType.KittyBank,
    };

    /// <summary>All that it pays, be it at once or in instalments.</summary>
    /// <param name="piggyBank">Answers what is in it.</param>
    public LargeNumber Coins(long unit, Func<LargeNumber> piggyBank) => Goods switch
    {
        Goods.Coins => ((LargeNumber)(Units * unit)).WithBonus(BonusPercent),
        Goods.NoAds => 0,
        _ => piggyBank().WithBonus(BonusPercent),
    };

    public static Product Named(string? id) =>
        Array.Find(Economy.Products, product => product.Id == id) ?? throw new Refusal(ErrorCode.UNKNOWN_PRODUCT);
}
