using Protocol.Shop;

namespace Slot.Store;

/// <summary>How a purchase has ended. After COMPLETED the player's record has all of this, but the coins are not displayed yet.</summary>
public readonly record struct IAPResponse(
    IAPStatus Status, LargeNumber UserBalance = default, bool IsPaidUser = false, bool IsRemoveAds = false, string TransactionId = "",
    long TimeServer = 0)
{
    public static IAPResponse Failed => new(IAPStatus.FAILED);

    /// <summary>By how much the verdict has raised the real balance. The buyer adds it to the displayed one.</summary>
    public LargeNumber Gain { get; init; }
}

/// <param name="message">As the player is to read it.</param>
public readonly record struct IAPRestoreResult(bool result, string message);
