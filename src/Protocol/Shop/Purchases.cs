namespace Protocol.Shop;

/// <summary>PENDING asks the game to confirm the order at the store and to submit it again. Only COMPLETED has paid.</summary>
public enum IAPStatus { COMPLETED, WAITING, PENDING, FAILED }

public enum ProductType { Consumable, NonConsumable, Subscription }

public sealed class IAPBunleIDResponse : ResponseData<string[]>;

public sealed class IAPBundleListResponse : ResponseData<IAPBundle[]>;

public sealed record IAPBundle(string Id, ProductType Type);

/// <summary>A receipt, as it is submitted. The verdict comes as the push <see cref="SocketActions.VerifyPurchase"/>.</summary>
public sealed record VerifyPurchaseRequest
{
    public string PackageName { get; init; } = "";
    public string ProductId { get; init; } = "";
    public string? PurchaseToken { get; init; }
    public string Platform { get; init; } = "";
    public string? TransactionId { get; init; }
}

/// <summary>The calls of the store that takes no money.</summary>
public static class PracticePaths
{
    public const string Products = "/practice-store/products";

    /// <summary>GET lists the player's orders that are unpaid or last for ever; POST places one.</summary>
    public const string Orders = "/practice-store/orders";

    public const string Confirm = "/practice-store/confirm";
}

/// <param name="Title">What this player gets for it now.</param>
public sealed record PracticeProduct(string Id, string Title, decimal ListPrice);

/// <summary>As a request, it names only the product to order, or the order to confirm.</summary>
public sealed record PracticeOrder
{
    public string OrderId { get; init; } = "";
    public string ProductId { get; init; } = "";
    public string Signature { get; init; } = "";
    public bool IsPaid { get; init; }
}
