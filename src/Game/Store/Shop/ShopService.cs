using Protocol.Shop;

namespace Slot.Store;

public static class ShopService
{
    /// <summary>A failure has been told when it ends.</summary>
    public static Flow<ShopItemDataResponse> GetShopItem(ShopType category) => APISupport.Get<ShopItemDataResponse>(
        string.Format(Env.SHOP, category, DeviceInfo.GetPlatformName(), DeviceInfo.Version), config: new(AutoShowErrorPopup: true));
}
