using Protocol.Shop;
using Slot.Core.ContentBundleModule;

namespace Slot.Store;

/// <summary>Opens the shop. Code that must not depend on this folder opens it through <see cref="ShopAccess"/>.</summary>
public sealed class ShopUIController : SingletonBehaviour<ShopUIController>, IShop
{
    private Flow? opening;

    public bool IsShopping => opening is { IsOver: false } || UIManager.Instance.IsSpecificViewShown(ShopUI.Id, out _);

    /// <summary>Returns the packs of coins, or null if a request fails. The special offers are requested too, but not shown.</summary>
    public static async Flow<ShopItemDataResponse?> GetShopPackages()
    {
        var coinsRequest = ShopService.GetShopItem(ShopType.CoinShop);
        var offersRequest = ShopService.GetShopItem(ShopType.HotOffer);
        await Flow.All(coinsRequest, offersRequest);
        var coins = await coinsRequest;
        return coins.IsSuccess && (await offersRequest).IsSuccess ? coins : null;
    }

    /// <summary>Opens the shop with this tab, unless it is open already or <see cref="Gate.IsBusy"/> is true. Shows a notice if that fails.</summary>
    public async Flow Open(int openTabId)
    {
        if (!IsShopping && !Gate.IsBusy && InternetHelper.CheckConnect())
            await (opening = FetchAndShow(openTabId));
    }

    /// <summary>Cancels the opening of the shop when the game restarts, so that it does not appear over the sign-in.</summary>
    protected override void OnCreated() => MainManager.OnRestarting.Listen(this, () => opening?.Cancel());

    private static async Flow FetchAndShow(int openTabId)
    {
        IAPManager.Instance.FetchMissingPrices();
        using var pause = PauseGameHandler.Pause(ShopUI.Id);
        using var circle = LoadingCircleHandler.Show(ShopUI.Id, delayVisible: 0.25f);
        if (!await ContentBundleManager.I.DownloadAssetsByAddress(StoreLabels.Shop, autoShowErrorPopup: true))
            return;
        UIManager.Instance.DestroyCachedViews(ShopUI.Id); // a cached shop still has its old tiles
        if (await GetShopPackages() is { } catalogue && await UIManager.Instance.OpenAsync<ShopUI>(ShopUI.Id) is { } shop)
        {
            shop.AssignData(catalogue);
            shop.Init(openTabId);
        }
    }
}
