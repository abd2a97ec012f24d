using System.Text.Json;

namespace Slot.Core;

/// <summary>A notification as stored in the preferences. The properties are named like the JSON keys.</summary>
/// <param name="id">The id from the <see cref="INotificationService"/>, or 0 if notifications were off and it was never scheduled.</param>
public sealed record SaveNotication(int id, string title, string message, string channel, string fireTime);

/// <summary>Schedules notifications, and stores a list of them so that a new one replaces the previous one of its channel.</summary>
public sealed class LocalNotification(INotificationService service) : SingletonBehaviour<LocalNotification>
{
    private const string ListKey = "___saveNotications", SwitchKey = "___isOnNotification";

    /// <summary>Whether the settings popup shows a switch for notifications.</summary>
    public static bool HasSettings => Permission != null;

    /// <summary>Raised with a notification's channel when it falls due while the game has the focus. Such a notification is not posted.</summary>
    public Signal<string> OnNotificationReceived => service.Received;

    /// <summary>The local time of the device, by which notifications are posted.</summary>
    public static DateTimeOffset Now => GameSetup.Instance.Time.GetLocalNow();

    private static INotificationPermission? Permission => Services.Find<INotificationPermission>();

    private List<SaveNotication> SaveNotications => field ??= Load();

    /// <summary>Returns whether notifications are allowed. On platforms that need no permission, they always are.</summary>
    public static bool GetPermissionStatus() => Permission?.IsGranted ?? true;

    public static void OpenNotificationSettings() => Permission?.OpenSettings();

    public static async Flow<bool> RequestPermission()
    {
        if (Permission is { IsGranted: false } permission)
            await permission.Request();
        return GetPermissionStatus();
    }

    /// <summary>Returns whether notifications are switched on in the game.</summary>
    public bool StatusNotification() => Preferences.Current.GetInt(SwitchKey, otherwise: 1) == 1;

    /// <summary>
    /// Schedules a notification, or only lists it while notifications are off. Does nothing if its time has passed. Call <see cref="Save"/> after the
    /// last one: on a busy disk, each save can take seconds.
    /// </summary>
    public void SendNotification(Notification notification)
    {
        if (notification.FireTime < Now)
            return;
        var last = EntryOf(notification.Channel);
        int id = StatusNotification() ? SendToService(notification, last) : last?.id ?? 0;
        SaveNotications.RemoveAll(entry => entry == last);
        SaveNotications.Add(new(id, notification.Title, notification.Message, notification.Channel, notification.FireTime.ToString("o")));
    }

    public void CancelNotification(string channel)
    {
        if (EntryOf(channel) is not { } entry)
            return;
        service.Cancel(entry.id);
        SaveNotications.Remove(entry);
        Save();
    }

    public void CancelAllNotifications()
    {
        service.CancelAll();
        SaveNotications.Clear();
        Save();
    }

    public DateTimeOffset GetDateTimeNotificationById(string channel) =>
        FireTimeOf(EntryOf(channel) ?? throw new KeyNotFoundException("Notification not found"));

    public string? GetLastNotificationIntentId() => service.LastTapped;

    /// <summary>Switches notifications off. The stored list is kept, so that <see cref="OnNotification"/> can schedule them again.</summary>
    public void OffNotification()
    {
        if (!StatusNotification())
            return;
        Preferences.Current.SetInt(SwitchKey, 0);
        service.CancelAll();
    }

    public void OnNotification()
    {
        if (StatusNotification())
            return;
        Preferences.Current.SetInt(SwitchKey, 1);
        SaveNotication[] stored = [.. SaveNotications];
        SaveNotications.Clear();
        foreach (var entry in stored)
            SendNotification(new(entry.title, entry.message, FireTimeOf(entry), entry.channel));
        Save();
    }

    public void Save() => Preferences.Current.SetString(ListKey, Json.Write(SaveNotications));

    private static DateTimeOffset FireTimeOf(SaveNotication entry) => DateTimeOffset.TryParse(entry.fireTime, out var time) ? time : default;

    private static List<SaveNotication> Load()
    {
        try
        {
            return Preferences.Current.GetString(ListKey) is { Length: > 0 } stored ? Json.Read<List<SaveNotication>>(stored) : [];
        }
        catch (JsonException)
        {
            Log.Warning("Cannot read the stored notifications, so they are discarded");
            return [];
        }
    }

    private SaveNotication? EntryOf(string channel) => SaveNotications.Find(entry => entry.channel == channel);

    /// <summary>Schedules a notification, and returns its id. If the channel's previous one is still pending, it is updated instead.</summary>
    private int SendToService(Notification notification, SaveNotication? last)
    {
        if (last != null && FireTimeOf(last) >= Now)
        {
            service.Update(last.id, notification);
            return last.id;
        }
        if (last != null)
            service.Cancel(last.id);
        return service.Schedule(notification);
    }
}
