using Protocol.Shop;

namespace Slot.Store;

/// <summary>A store for practice, which takes no money. The game's server stores its orders.</summary>
public sealed class PracticeStore : Behaviour, IStore
{
    /// <summary>The currency code that is reserved for testing.</summary>
    private const string Currency = "XTS";

    private static readonly APIConfig WithErrorNotice = new(AutoShowErrorPopup: true);

    public StoreEvents Events { get; } = new();

    public bool NeedsRestore => false;

    public async Flow Connect()
    {
        foreach (var order in (await GetOrders()).Data ?? [])
            if (!order.IsPaid)
                Events.PurchasePending.Raise(WithReceipt(order));
    }

    public async Flow FetchProducts(IReadOnlyList<IAPBundle> definitions)
    {
        var response = await GetProducts(APIConfig.Background);
        if (response is { IsSuccess: true, Data: { } stock })
            Events.ProductsFetched.Raise([.. definitions.Join(stock, wanted => wanted.Id, product => product.Id, Describe)]);
        else
            Events.ProductsFetchFailed.Raise((response.Message, definitions));
    }

    public async Flow FetchPurchases()
    {
        var response = await GetOrders();
        if (response is { IsSuccess: true, Data: { } orders })
            Events.PurchasesFetched.Raise([.. orders.Where(order => order.IsPaid).Select(WithReceipt)]);
        else
            Events.PurchasesFetchFailed.Raise(response.LocalizedMessage);
    }

    public async Flow Purchase(string productId)
    {
        var products = await GetProducts(WithErrorNotice);
        if (products.Data?.FirstOrDefault(it => it.Id == productId) is not { } product)
        {
            Fail(new(productId), products);
            return;
        }
        if (!await AskPlayer(product))
        {
            Events.PurchaseFailed.Raise(new(new(productId), PurchaseFailureReason.UserCancelled));
            return;
        }
        var request = new PracticeOrder { ProductId = productId };
        var response = await APISupport.Post<ResponseData<PracticeOrder>>(Env.DOMAIN + PracticePaths.Orders, request, config: WithErrorNotice);
        if (response is { IsSuccess: true, Data: { } order })
            Events.PurchasePending.Raise(WithReceipt(order));
        else
            Fail(new(productId), response);
    }

    public async Flow Confirm(StoreOrder order)
    {
        var request = new PracticeOrder { OrderId = order.TransactionId };
        var response = await APISupport.Post<ResponseData>(Env.DOMAIN + PracticePaths.Confirm, request, config: APIConfig.Silent);
        if (response.IsSuccess)
            Events.PurchaseConfirmed.Raise(order);
        else
            Fail(order, response);
    }

    /// <summary>Does nothing, since all orders are stored on the server.</summary>
    public async Flow<string?> RestoreTransactions() => null;

    /// <summary>Requests the products, again before each purchase: packs grow with the player's level, and the piggy bank with every spin.</summary>
    private static Flow<ResponseData<PracticeProduct[]>> GetProducts(APIConfig config) =>
        APISupport.Get<ResponseData<PracticeProduct[]>>(Env.DOMAIN + PracticePaths.Products, config: config);

    private static Flow<ResponseData<PracticeOrder[]>> GetOrders() =>
        APISupport.Get<ResponseData<PracticeOrder[]>>(Env.DOMAIN + PracticePaths.Orders);

    private static StoreProduct Describe(IAPBundle definition, PracticeProduct product) =>
        new(definition, LocalizationHelper.Format("PRACTICE_PRICE", product.ListPrice), Currency);

    private static StoreOrder WithReceipt(PracticeOrder order) =>
        new(order.ProductId, new Receipt(order.Signature, order.OrderId).Write(), order.OrderId);

    private static async Flow<bool> AskPlayer(PracticeProduct product)
    {
        bool buys = false;
        await NotifPopup.ShowError(new()
        {
            title = "PRACTICE STORE",
            content = LocalizationHelper.Format("PRACTICE_STORE", product.Title, product.ListPrice),
            button1Data = new("BUY", () => buys = true),
            button2Data = new("CANCEL"),
        });
        return buys;
    }

    private void Fail(StoreOrder order, ResponseData response) => Events.PurchaseFailed.Raise(
        new(order, response.IsRequestFailed ? PurchaseFailureReason.StoreUnavailable : PurchaseFailureReason.Declined, response.Message));
}
