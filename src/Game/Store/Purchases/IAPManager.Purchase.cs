using Protocol.Shop;

namespace Slot.Store;

/// <summary>Buys products. After a timeout, the player no longer waits, but the order is still submitted until the server has settled it.</summary>
public sealed partial class IAPManager
{
    public const int WAIT_PURCHASE_TIMEOUT_MS = 20_000;

    private const float PurchaseTimeout = WAIT_PURCHASE_TIMEOUT_MS / 1000f;
    private const string NoProduct = "no product found";

    private RunningPurchase? purchase;

    public bool IsInPurchasingFlow => purchase is { Outcome.IsSet: false };

    /// <summary>
    /// Buys a product, and ends when the player has received it, the purchase has failed, or the server takes too long. The caller shows the loading
    /// circle, but need not report failures.
    /// </summary>
    public async Flow<IAPResponse> PurchaseProductAsync(string productId)
    {
        if (!IsInitialized)
        {
            Run(NotifPopup.ShowError());
            return IAPResponse.Failed;
        }
        if (!products.Any(product => product.Definition.Id == productId))
        {
            Log.Error($"Invalid productId:{productId}");
            return IAPResponse.Failed;
        }
        if (IsInPurchasingFlow)
            return IAPResponse.Failed;

        var running = purchase = new(productId);
        using var buyer = new Scope(() => Forget(running)); // if the caller is cancelled, the order is settled without it
        LogCheckout("begin_checkout", productId);
        session.Run(store.Purchase(productId));
        LogCheckout("view_item", productId);
        return await running.Outcome;
    }

    private void Forget(RunningPurchase ended)
    {
        ended.Timeout?.Cancel();
        if (purchase == ended)
            purchase = null;
    }

    private void LogCheckout(string name, string productId) =>
        AnalyticsManager.LogEvent(name, ("currency", GetCurrencyCode(productId)), ("value", GetPrice(productId)));

    /// <summary>Returns the running purchase if the order belongs to it, or null. Until the purchase has an order, the products must match.</summary>
    private RunningPurchase? PurchaseOf(StoreOrder order) =>
        IsInPurchasingFlow && (purchase!.Order is { } current ? current == order : (order.ProductId ?? purchase.ProductId) == purchase.ProductId)
            ? purchase
            : null;

    private void OnPurchaseDeferred(StoreOrder order)
    {
        if (order.ProductId != null && PurchaseOf(order) is { } running)
            session.Restart(ref running.Timeout, () => RealSeconds(PurchaseTimeout).Then(() => running.Outcome.Set(IAPResponse.Failed)));
    }

    private void OnPurchaseFailed(FailedOrder failure)
    {
        string productId = failure.Order.ProductId ?? NoProduct;
        if (failure.Order.ProductId == null)
            Log.Info("Could not find product in failed order.");
        Log.Error($"Purchase failed - Product: '{productId}',PurchaseFailureReason: {failure.Reason},Purchase Failure Details: {failure.Details}");
        AnalyticsManager.LogEvent("in_app_purchase", "PurchaseFailed", productId);
        if (PurchaseOf(failure.Order) is not { } running)
            return;
        if (running.Order != null && failure.Reason == PurchaseFailureReason.StoreUnavailable)
            StopWaiting(running);
        else
            running.Outcome.Set(IAPResponse.Failed);
    }

    private void OnPurchasePending(StoreOrder order)
    {
        if (order.ProductId == null)
            return;
        if (PurchaseOf(order) is { } running)
        {
            running.Order = order;
            session.Restart(ref running.Timeout, () => RealSeconds(PurchaseTimeout).Then(() => StopWaiting(running)));
        }
        if (pendingOrders.Find(pending => pending.Order == order) is not { } known)
            pendingOrders.Add(known = new(order));
        session.Restart(ref known.Submitting, () => SubmitUntilSettled(known));
    }

    /// <summary>Ends the player's wait for an order that is still submitted until the server has settled it.</summary>
    private static void StopWaiting(RunningPurchase running)
    {
        if (running.Outcome.Set(new(IAPStatus.WAITING)))
            ShowMessage("PURCHASE_WAITING");
    }

    private sealed class RunningPurchase(string productId)
    {
        public Flow? Timeout;

        public string ProductId => productId;

        public StoreOrder? Order { get; set; }

        public Completion<IAPResponse> Outcome { get; } = new();
    }
}
