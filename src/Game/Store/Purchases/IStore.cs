using Protocol.Shop;

namespace Slot.Store;

/// <param name="Price">As the player is to read it.</param>
public sealed record StoreProduct(IAPBundle Definition, string Price, string CurrencyCode, bool IsAvailable = true);

/// <param name="ProductId">Null for an empty cart.</param>
public sealed record StoreOrder(string? ProductId, string Receipt = "", string TransactionId = "");

public enum PurchaseFailureReason { UserCancelled, StoreUnavailable, Declined }

public sealed record FailedOrder(StoreOrder Order, PurchaseFailureReason Reason, string Details = "");

/// <summary>How a store answers. It may do so at any time, also about an order of an earlier visit.</summary>
public sealed class StoreEvents
{
    public Signal<IReadOnlyList<StoreProduct>> ProductsFetched { get; } = new();

    public Signal<(string Reason, IReadOnlyList<IAPBundle> Failed)> ProductsFetchFailed { get; } = new();

    /// <summary>The confirmed orders that last.</summary>
    public Signal<IReadOnlyList<StoreOrder>> PurchasesFetched { get; } = new();

    public Signal<string> PurchasesFetchFailed { get; } = new();

    /// <summary>The player has paid, and has not been given anything yet.</summary>
    public Signal<StoreOrder> PurchasePending { get; } = new();

    public Signal<StoreOrder> PurchaseConfirmed { get; } = new();

    public Signal<FailedOrder> PurchaseFailed { get; } = new();

    /// <summary>Somebody has yet to approve it.</summary>
    public Signal<StoreOrder> PurchaseDeferred { get; } = new();
}

/// <summary>Where products are bought. It gives receipts; the game's server gives the goods.</summary>
public interface IStore
{
    StoreEvents Events { get; }

    /// <summary>The player may have to ask for earlier purchases. Not so where all of them stay with the game's account.</summary>
    bool NeedsRestore { get; }

    /// <summary>For the player who is signed in now. Their unsettled orders come again as pending.</summary>
    Flow Connect();

    Flow FetchProducts(IReadOnlyList<IAPBundle> definitions);

    Flow FetchPurchases();

    Flow Purchase(string productId);

    Flow Confirm(StoreOrder order);

    /// <returns>Why it has failed, or null.</returns>
    Flow<string?> RestoreTransactions();
}
