using Protocol.Shop;
using Slot.Core.ContentBundleModule;
using Slot.Store;

namespace Slot.Rewards;

/// <summary>Mirrors the piggy bank, which the server fills, and buys it. Its events are raised while it still holds the old value.</summary>
public sealed class KittyBankManager : SingletonBehaviour<KittyBankManager>, IKittyBank
{
    public Signal<bool> OnMaxedOutChanged { get; } = new();

    public Signal<LargeNumber> OnKittyBankChanged { get; } = new();

    public LargeNumber KittyBank
    {
        get;
        set
        {
            if (field != value)
                OnKittyBankChanged.Raise(value);
            field = value;
        }
    }

    public bool IsMaxedOut
    {
        get;
        set
        {
            if (field != value)
                OnMaxedOutChanged.Raise(value);
            field = value;
        }
    }

    public static bool IsSpecial(string packageId) => packageId.Contains("special");

    public void SetData(KittyBankData? bank) =>
        SetData(bank == null ? null : new KittyBank { kittyBank = bank.kittyBank, isMaxedOut = bank.isMaxOut });

    public void SetData(KittyBank? bank)
    {
        if (bank == null)
            return;
        KittyBank = bank.kittyBank;
        IsMaxedOut = bank.isMaxedOut;
    }

    /// <summary>For button and banner. Is over when the popup has opened, or the player has been told why it cannot.</summary>
    public async Flow OpenSale()
    {
        if (await KittyBankService.GetData() is not { } bank)
            return;
        SetData(bank);
        if (await ShopService.GetShopItem(ShopType.KittyBank) is { IsSuccess: true, Data: { } items }
            && await ContentBundleManager.I.DownloadAssetsByAddress(StoreLabels.PiggyBank, autoShowErrorPopup: true))
            await UIManager.Instance.OpenAsync<KittyBankPopup>(KittyBankPopup.Id, popup => popup?.Initialize(items));
    }

    /// <summary>Is over with the verdict. The reward's popup goes on by itself.</summary>
    public async Flow PurchaseKittyBank(string packageId, Action? onSuccess = null)
    {
        if (await IAPManager.Instance.PurchaseProductAsync(packageId) is not { Status: IAPStatus.COMPLETED } bought)
            return;
        bool isSpecial = IsSpecial(packageId);
        Run(ShopRewardServices.ClaimReward());
        Run(KittyBankRewardPopupFactory.ShowAndWaitUntilClose(new()
        {
            Title = isSpecial ? KittyBankRewardPopup.SpecialTitle : KittyBankRewardPopup.Title,
            IsSpecial = isSpecial, EndValue = bought.Gain, AutoCloseTime = 3,
        }));
        onSuccess?.Invoke(); // last, since it may close the view that waits for this
    }
}

public static class KittyBankService
{
    /// <summary>Null after a failure, which it tells.</summary>
    public static async Flow<KittyBankData?> GetData() =>
        (await APISupport.Get<KittyBankResponse>(Env.GET_KITTY_BANK, config: new(AutoShowErrorPopup: true))).Data;
}
