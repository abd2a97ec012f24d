using Slot.Kit;

namespace Slot.Core;

public sealed record CollectPopupData
{
    public string Title { get; init; } = "";

    public string ButtonText { get; init; } = "COLLECT";

    /// <summary>False for a reward that is displayed already: collecting then only closes the popup.</summary>
    public bool CoinFly { get; init; } = true;

    /// <summary>The popup has a finer picture.</summary>
    public bool IsSpecial { get; init; }

    public LargeNumber StartValue { get; init; }

    /// <summary>The reward, which the coin flight adds to the displayed balance.</summary>
    public LargeNumber EndValue { get; init; }

    /// <summary>What is done before the coins fly.</summary>
    public Action? OnCollect { get; init; }

    public bool IsPauseGame { get; init; }

    /// <summary>Above 0, it is collected by itself so many seconds after the amount has counted up: of game time, unless it pauses that.</summary>
    public float AutoCloseTime { get; init; } = -1;

    public bool ShowInterAds { get; init; }
}

public sealed class GUICollectPopup() : CollectPopup(new Image(Skin.Icon.Coins), Skin.Ribbon.Red)
{
    public const string Id = "GUICollectPopup";
}

public static class GUICollectPopupFactory
{
    /// <summary>Is over when the popup has opened.</summary>
    public static Flow Show(CollectPopupData data, Action? onClose = null) => CollectPopup.Show(GUICollectPopup.Id, data, onClose);

    public static Flow ShowAndWaitUntilClose(CollectPopupData data, Action? onClose = null) =>
        CollectPopup.ShowAndWaitUntilClose(GUICollectPopup.Id, data, onClose);
}
