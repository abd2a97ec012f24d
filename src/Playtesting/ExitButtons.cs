using Slot.Kit;
using Slot.Lobby;

namespace Playtesting;

public static class ExitButtons
{
    private const int MaxSeconds = 60;

    /// <summary>Whether the node is a button that closes a window or leaves a game, by its name or as the close button of a popup.</summary>
    public static bool IsExitButton(this Node node) => node.Name is "Back" or "Close" or "Exit" || node.Find<PopupWindow>()?.CloseButton == node;

    /// <summary>Closes whatever is open, and collects what it pays, until only the lobby is shown. Throws after 60 seconds.</summary>
    public static void ReturnToLobby(this Playtest game)
    {
        for (int second = 0; !MainMenuController.IsUncovered; second++)
        {
            if (second > MaxSeconds)
                throw new TimeoutException($"Timed out after {MaxSeconds} s waiting for the lobby with nothing open over it");
            if (Stage.Current.FindAll<SkinButton>().LastOrDefault(Leads) is { } button)
                game.Headless.Tap(button);
            game.Headless.Advance(1);
        }
    }

    private static bool Leads(SkinButton button) =>
        button is { IsLive: true, Interactable: true } && (button.IsExitButton() || button is TextButton { Text: "COLLECT" or "SKIP" });
}
