namespace Slot.Core;

public static class Define
{
    /// <summary>The views that must open without delay.</summary>
    public static IReadOnlyList<string> PRELOAD_UI_NAMES { get; } =
        ["GUIWinPopUp", "GUIWinAdsPopup", "NotifFlyText", "NotifPopup", "CoinFlyPopup", "FaderUI", "GUICollectPopup", "IdleAdsPopup"];
}
