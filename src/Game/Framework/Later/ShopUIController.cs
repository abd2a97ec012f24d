namespace Slot.Core;

/// <summary>The way into the shop. While there is none, no button leads there.</summary>
public static class ShopUIController
{
    public static bool IsAvailable => Services.Find<IShop>() != null;

    public static async Flow Open(int tab)
    {
        if (Services.Find<IShop>() is { } shop)
            await shop.Open(tab);
    }
}
