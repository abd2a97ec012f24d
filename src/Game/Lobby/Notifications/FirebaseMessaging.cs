namespace Slot.Lobby;

/// <summary>Receives push messages once their service is ready, and remembers the one that the player has opened. A desktop gets none.</summary>
public sealed class FirebaseMessaging : SingletonBehaviour<FirebaseMessaging>
{
    private ClickedNotificationData? clickedNotificationData;

    /// <summary>Logs the data of the message that the player has opened, if any. So far, no message opens anything in the game.</summary>
    public void TryHandleNotificationClick()
    {
        if (clickedNotificationData == null)
            return;
        foreach (var (key, value) in clickedNotificationData.data)
            Log.Info($"{key}: {value}");
    }

    protected override void OnStarted() => ZorvikFirebaseManager.OnInitialized.Listen(this, () =>
    {
        var push = Services.Find<IPushMessages>()!;
        push.TokenReceived.Listen(this, _ => Log.Info("Received a registration token"));
        push.MessageReceived.Listen(this, OnMessageReceived);
    });

    private void OnMessageReceived(PushMessage message)
    {
        Log.Info("OnMessageReceived:");
        if (message.Error != "")
            Log.Error($"Error: {message.Error}");
        else if (message.WasOpened)
            clickedNotificationData = new(message.Data);
    }

    private sealed record ClickedNotificationData(IReadOnlyDictionary<string, string> data);
}
