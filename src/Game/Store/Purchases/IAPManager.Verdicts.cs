using Protocol.Shop;

namespace Slot.Store;

/// <summary>Submits receipts, and handles the server's verdicts. Each order is credited only once, even if its receipt is submitted again.</summary>
public sealed partial class IAPManager
{
    /// <summary>How long to wait before a receipt is submitted again, in seconds. By then, the player no longer waits for the purchase.</summary>
    private const float SecondsBetweenSubmissions = PurchaseTimeout + 5;

    private readonly List<PendingOrder> pendingOrders = [];

    /// <summary>
    /// Whether a receipt can be submitted now: the player has arrived in the lobby or a machine, the socket is open for the verdict, and no running
    /// request could return an older balance.
    /// </summary>
    private static bool CanTakeVerdict =>
        MainManager.IsDoneInitialLoading && !Gate.IsBusy && !UserService.UserData.AwaitsBalance && SocketManager.Instance.WebSocket?.IsOpen == true;

    private static void ShowMessage(string key) => NotifFlyText.Show(LocalizationHelper.GetLocalizedValue(key));

    private static Flow<ResponseData> CallVerifyPurchaseToServer(StoreOrder order, APIConfig config)
    {
        var receipt = Receipt.Of(order);
        return APISupport.Post<ResponseData>(Env.IAP_VERIFY_PURCHASE, new VerifyPurchaseRequest
        {
            PackageName = GameSetup.PackageId,
            ProductId = order.ProductId ?? NoProduct,
            PurchaseToken = receipt.PurchaseToken,
            Platform = DeviceInfo.GetPlatformName(),
            TransactionId = receipt.OrderId,
        }, config: config);
    }

    private static IAPResponse Apply(IAPResponse response)
    {
        var player = UserService.UserData;
        var gain = player.TakePayment(response.UserBalance, response.TimeServer);
        player.IsPaidUser = response.IsPaidUser;
        if (player.IsRemoveAds != response.IsRemoveAds)
            player.SetRemoveAds(response.IsRemoveAds);
        return response with { Gain = gain };
    }

    /// <summary>
    /// Adds the coins of a late payment to the displayed balance, but no other coins, which could be the win of a running spin. Marks the balances as
    /// possibly wrong, since another response may have brought an older balance meanwhile.
    /// </summary>
    private void ShowLatePayment(LargeNumber gain)
    {
        UserService.UserData.AddCoinDisplay(gain);
        UserService.UserData.MarkBalanceUncertain();
    }

    private async Flow SubmitUntilSettled(PendingOrder pending)
    {
        while (true)
        {
            if (!CanTakeVerdict)
                await Until(() => CanTakeVerdict);
            if (!pendingOrders.Contains(pending))
                return;
            await Submit(pending);
            await RealSeconds(SecondsBetweenSubmissions);
        }
    }

    private async Flow Submit(PendingOrder pending)
    {
        var response = await CallVerifyPurchaseToServer(pending.Order, APIConfig.Silent);
        if (response.IsSuccess)
            return;
        if (response.Status?.Code == nameof(ErrorCode.INVALID_RECEIPT))
            pendingOrders.Remove(pending);
        if (PurchaseOf(pending.Order) is not { } running)
            return;
        if (response.IsRequestFailed)
            StopWaiting(running);
        else if (running.Outcome.Set(IAPResponse.Failed))
            Run(NotifPopup.ShowResponseError(response));
    }

    private void OnPurchaseConfirmed(StoreOrder order)
    {
        if (pendingOrders.Find(pending => pending.Order == order) is not { } confirmed)
            return;
        confirmed.IsConfirmed = true;
        session.Run(Submit(confirmed));
    }

    private void OnReceivedSocketVerifyPurchaseResult(SocketResponse message)
    {
        var verdict = message.Data is { } data ? Json.Read<PurchaseVerdict>(data) : null;
        if (verdict == null || !Enum.GetNames<IAPStatus>().Contains(verdict.Status))
            return;
        var response = new IAPResponse(
            Enum.Parse<IAPStatus>(verdict.Status), verdict.UserBalance, verdict.IsPaidUser, verdict.IsRemoveAds, verdict.TransactionId, verdict.TimeServer);
        var pending = pendingOrders.Find(it => Receipt.Of(it.Order).OrderId == response.TransactionId);
        if (IsInRestoreFlow && pending == null)
            HandleRestoreVerdict(response);
        else
            HandleSocketPurchasing(message, response, pending);
    }

    private void HandleSocketPurchasing(SocketResponse message, IAPResponse response, PendingOrder? pending)
    {
        if (pending == null)
            Log.Error($"Cannot find pending order for transaction {response.TransactionId}");
        var running = pending != null && purchase?.Order == pending.Order && IsInPurchasingFlow ? purchase : null;
        switch (response.Status)
        {
            case IAPStatus.PENDING:
                if (pending != null)
                    session.Run(store.Confirm(pending.Order));
                return;
            case IAPStatus.COMPLETED:
                response = Complete(response, pending);
                if (running == null)
                    ShowLatePayment(response.Gain);
                break;
            case IAPStatus.FAILED:
                pending?.Submitting?.Cancel();
                if (running == null)
                    NotifFlyText.Show(message.Message);
                else
                    NotifPopup.Show(new() { title = NotifPopup.Oops, content = message.Message, button2Data = new(NotifPopup.Ok) });
                break;
        }
        running?.Outcome.Set(response);
    }

    private IAPResponse Complete(IAPResponse response, PendingOrder? pending)
    {
        pending?.Submitting?.Cancel();
        if (pending != null && pendingOrders.Remove(pending) && !pending.IsConfirmed)
            session.Run(store.Confirm(pending.Order)); // app stores refund orders that are not confirmed
        AnalyticsManager.LogEvent("in_app_purchase", "PurchaseSuccess", pending?.Order.ProductId ?? NoProduct);
        ShowMessage("PURCHASE_SUCCESS");
        return Apply(response);
    }

    private sealed class PendingOrder(StoreOrder order)
    {
        public Flow? Submitting;

        public StoreOrder Order => order;

        public bool IsConfirmed { get; set; }
    }
}
