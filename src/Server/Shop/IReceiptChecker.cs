using Protocol.Shop;
using Server.Http;

namespace Server.Shop;

/// <summary>An order that the store vouches for.</summary>
/// <param name="IsConfirmed">The game has told the store that it has the order, so the store will not take it back.</param>
/// <param name="Unit">The player's when the order was placed. It pays what the shop showed then, however late its receipt comes.</param>
internal sealed record CheckedOrder(string Id, Product Product, bool IsConfirmed, long Unit);

/// <summary>The server's side of a store.</summary>
internal interface IReceiptChecker
{
    /// <summary>The store sells. While it does not, nothing is offered.</summary>
    bool IsOpen { get; }

    /// <summary>Refuses the call unless the store has issued this receipt, for this product and this player.</summary>
    CheckedOrder Check(PlayerCall call, VerifyPurchaseRequest receipt);
}
