namespace Slot.Core;

/// <summary>A partner's wall of offers.</summary>
public interface IOfferWall
{
    bool IsConnected { get; }

    void Connect(string userId, string key);

    /// <summary>False if the request fails, or there is nothing to show.</summary>
    Flow<bool> Request(string placement);

    /// <summary>Is over when the player has left the wall. False if it could not be shown.</summary>
    Flow<bool> Show();
}

/// <summary>Shows one wall, once at a time. Every way through it has an answer, so nobody waits for ever.</summary>
public abstract class OfferWall(IOfferWall partner, string placement)
{
    private bool isShowing;

    public void Init(string userId, string key) => partner.Connect(userId, key);

    /// <summary>True if the player has seen the wall and left it.</summary>
    protected async Flow<bool> RequestAndShow(string complaintIfNotConnected)
    {
        if (!partner.IsConnected)
            Log.Error(complaintIfNotConnected);
        if (!partner.IsConnected || isShowing)
            return false;
        isShowing = true;
        using (new Scope(() => isShowing = false))
            return await partner.Request(placement) && await partner.Show();
    }
}

public sealed class TapjoyOfferWall(IOfferWall partner) : OfferWall(partner, placement: "offerwall")
{
    public Flow<bool> ShowOfferWallAsync() => RequestAndShow("Tapjoy SDK must be connected before you can request content.");
}

public sealed class FyberOfferWall(IOfferWall partner) : OfferWall(partner, placement: "")
{
    public Flow<bool> ShowAsync() => RequestAndShow("OfferWall Failed to Show");
}
