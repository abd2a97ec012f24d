namespace Slot.Core;

public sealed record CollectPopupData
{
    public string Title { get; init; } = "";

    public LargeNumber StartValue { get; init; }

    /// <summary>The reward, which the coin flight adds to the displayed balance.</summary>
    public LargeNumber EndValue { get; init; }

    /// <summary>Before the coins fly.</summary>
    public Action? OnCollect { get; init; }

    public bool IsPauseGame { get; init; }

    /// <summary>Above 0, it is collected by itself so many seconds of game time after the amount has counted up.</summary>
    public float AutoCloseTime { get; init; } = -1;

    public bool ShowInterAds { get; init; }
}

public static class GUICollectPopupFactory
{
    /// <summary>Is over when the popup has opened.</summary>
    public static Flow Show(CollectPopupData data, Action? onClose = null) =>
        UIManager.Instance.OpenAsync<GUICollectPopup>(GUICollectPopup.Id, popup => popup?.SetData(data, onClose));

    /// <summary>Is over when no collect popup is open any more.</summary>
    public static async Flow ShowAndWaitUntilClose(CollectPopupData data, Action? onClose = null)
    {
        await Show(data, onClose);
        while (UIManager.Instance.GetOpenedView(GUICollectPopup.Id) is { } open)
            await open.Opening;
    }
}
