using Protocol.Shop;

namespace Slot.Store;

/// <summary>Restores purchases: the orders that the store remembers are submitted to the server again.</summary>
public sealed partial class IAPManager
{
    private Completion<IAPRestoreResult>? restore;

    public bool IsInRestoreFlow => restore is { IsSet: false };

    /// <summary>Restores earlier purchases, and shows the player whether that succeeded. Does nothing if it is already running.</summary>
    public async Flow RestorePurchase()
    {
        if (IsInRestoreFlow)
            return;
        var outcome = restore = new();
        void Fail() => outcome.Set(RestoreFailure("RESTORE_PURCHASE_FAIL"));
        using var failIfCancelled = new Scope(Fail);
        using var circle = LoadingCircleHandler.Show(this, delayVisible: 0);
        using var timeout = Meanwhile(RealSeconds(PurchaseTimeout).Then(Fail));
        session.Run(RequestRestore());
        NotifFlyText.Show((await outcome).message);
    }

    private static IAPRestoreResult RestoreFailure(string key) => new(false, LocalizationHelper.GetLocalizedValue(key));

    private async Flow RequestRestore()
    {
        if (await store.RestoreTransactions() is { } failure)
        {
            Log.Error($"RestorePurchase failed: {failure}");
            restore?.Set(new(false, failure));
        }
        else
            await store.FetchPurchases();
    }

    private void OnPurchasesFetched(IReadOnlyList<StoreOrder> confirmed)
    {
        if (!IsInRestoreFlow)
            return;
        if (confirmed.Count == 0)
            restore!.Set(RestoreFailure("RESTORE_PURCHASE_NOTHING"));
        foreach (var order in confirmed)
            session.Run(CallVerifyPurchaseToServer(order, APIConfig.Default));
    }

    private void OnPurchasesFetchFailed(string message)
    {
        Log.Error($"OnPurchasesFetchFailed - message:{message}");
        restore?.Set(new(false, message));
    }

    private void HandleRestoreVerdict(IAPResponse response)
    {
        bool isRestored = response.Status == IAPStatus.COMPLETED;
        if (isRestored)
            ShowLatePayment(Apply(response).Gain);
        restore!.Set(new(isRestored, LocalizationHelper.GetLocalizedValue(isRestored ? "RESTORE_PURCHASE_SUCCESS" : "RESTORE_PURCHASE_FAIL")));
    }
}
