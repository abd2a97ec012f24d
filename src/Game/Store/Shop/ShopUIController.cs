using Protocol.Shop;
using Slot.Core.ContentBundleModule;

namespace Slot.Store;

/// <summary>The way into the shop. Lower folders come through <see cref="ShopAccess"/>.</summary>
public sealed class ShopUIController : SingletonBehaviour<ShopUIController>, IShop
{
    private Flow? opening;

    public bool IsShopping => opening is { IsOver: false } || UIManager.Instance.IsSpecificViewShown(ShopUI.Id, out _);

    /// <summary>Null unless both catalogues have come.</summary>
    public static async Flow<ShopItemDataResponse?> GetShopPackages()
    {
        var askingForCoins = ShopService.GetShopItem(ShopType.CoinShop);
        var askingForOffers = ShopService.GetShopItem(ShopType.HotOffer);
        await Flow.All(askingForCoins, askingForOffers);
        var coins = await askingForCoins;
        return coins.IsSuccess && (await askingForOffers).IsSuccess ? coins : null;
    }

    /// <summary>Is over when the window has opened, or the player has been told why it cannot.</summary>
    public async Flow Open(int openTabId)
    {
        if (!IsShopping && !Gate.IsBusy && InternetHelper.CheckConnect())
            await (opening = FetchAndShow(openTabId));
    }

    /// <summary>A catalogue that comes late must not open over the sign-in, nor keep the next player from the shop.</summary>
    protected override void OnCreated() => MainManager.OnRestarting.Listen(this, () => opening?.Cancel());

    private static async Flow FetchAndShow(int openTabId)
    {
        IAPManager.Instance.FetchMissingPrices();
        using var pause = PauseGameHandler.Pause(ShopUI.Id);
        using var circle = LoadingCircleHandler.Show(ShopUI.Id, delayVisible: 0.25f);
        if (!await ContentBundleManager.I.DownloadAssetsByAddress(StoreLabels.Shop, autoShowErrorPopup: true))
            return;
        UIManager.Instance.DestroyCachedViews(ShopUI.Id); // one that somebody else has closed still has its old tiles
        if (await GetShopPackages() is { } catalogue && await UIManager.Instance.OpenAsync<ShopUI>(ShopUI.Id) is { } shop)
        {
            shop.AssignData(catalogue);
            shop.Init(openTabId);
        }
    }
}
