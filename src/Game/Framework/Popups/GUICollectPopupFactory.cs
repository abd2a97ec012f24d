using Slot.Kit;

namespace Slot.Core;

public record CollectPopupData
{
    public string Title { get; init; } = "";

    public string ButtonText { get; init; } = "COLLECT";

    /// <summary>Whether the coins fly to the balance. False if the displayed balance includes them already.</summary>
    public bool CoinFly { get; init; } = true;

    /// <summary>Whether the reward is a special one, for which the popup may show a finer picture.</summary>
    public bool IsSpecial { get; init; }

    public LargeNumber StartValue { get; init; }

    /// <summary>The reward in coins. The coin flight adds it to the displayed balance.</summary>
    public LargeNumber EndValue { get; init; }

    /// <summary>Called when the reward is collected, before the coins fly.</summary>
    public Action? OnCollect { get; init; }

    public bool IsPauseGame { get; init; }

    /// <summary>Seconds after the count until the popup collects the reward itself, in real time if it pauses the game. Never if 0 or less.</summary>
    public float AutoCloseTime { get; init; } = -1;

    public bool ShowInterAds { get; init; }
}

public sealed class GUICollectPopup() : CollectPopup(new Image(Skin.Icon.Coins), Skin.Ribbon.Red)
{
    public const string Id = "GUICollectPopup";
}

public static class GUICollectPopupFactory
{
    /// <summary>Opens the <see cref="GUICollectPopup"/>, and ends when it is open.</summary>
    public static Flow Show(CollectPopupData data, Action? onClose = null) => CollectPopup.Show(GUICollectPopup.Id, data, onClose);

    public static Flow ShowAndWaitUntilClose(CollectPopupData data, Action? onClose = null) =>
        CollectPopup.ShowAndWaitUntilClose(GUICollectPopup.Id, data, onClose);
}
