namespace Slot.Core;

/// <summary>A question with two answers. A dialog of the system would stop the game's frames, so it is a notice like any other.</summary>
public static class NativePopupHandler
{
    public static void Open(string title, string message, string yesButtonText, string noButtonText, Action<bool> callback) => NotifPopup.Show(new()
    {
        title = title,
        content = message,
        button1Data = new(yesButtonText, () => callback(true)),
        button2Data = new(noButtonText, () => callback(false)),
    });
}
