namespace Slot.Core;

public interface IShop
{
    Flow Open(int tab);
}

/// <summary>The way into the shop for the folders below it. While there is none, no button leads there.</summary>
public static class ShopAccess
{
    public static bool IsAvailable => Services.Find<IShop>() != null;

    public static async Flow Open(int tab)
    {
        if (Services.Find<IShop>() is { } shop)
            await shop.Open(tab);
    }
}
