namespace Slot.Store;

/// <summary>We have no partners, so a wall is a window that says so. Nothing is ever paid.</summary>
public sealed class EmptyOfferWall : IOfferWall
{
    public bool IsConnected { get; private set; }

    public void Connect(string userId, string key) => IsConnected = true;

    public async Flow<bool> Request(string placement) => true;

    public async Flow<bool> Show()
    {
        await NotifPopup.ShowError(new() { title = "OFFER WALL", content = LocalizationHelper.GetLocalizedValue("NO_OFFERS"), button2Data = new(NotifPopup.Ok) });
        return true;
    }
}
