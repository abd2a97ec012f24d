namespace Slot.Core;

public interface IShop
{
    bool IsShopping { get; }

    Flow Open(int tab);
}

/// <summary>The way into the shop for the folders below it. While there is none, no button leads there.</summary>
public static class ShopAccess
{
    public static bool IsAvailable => Services.Find<IShop>() != null;

    /// <summary>The shop is open or opening. What plays by itself waits meanwhile.</summary>
    public static bool IsShopping => Services.Find<IShop>()?.IsShopping == true;

    public static async Flow Open(int tab)
    {
        if (Services.Find<IShop>() is { } shop)
            await shop.Open(tab);
    }
}
