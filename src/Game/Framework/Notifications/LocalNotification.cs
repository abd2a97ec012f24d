using System.Text.Json;

namespace Slot.Core;

/// <summary>A notification as it is stored. The members are named like its keys.</summary>
/// <param name="id">The service's; 0 for one that was sent while notifications were off.</param>
public sealed record SaveNotication(int id, string title, string message, string channel, string fireTime);

/// <summary>Schedules notifications, and keeps a list of them so that a new one replaces the last of its kind.</summary>
public sealed class LocalNotification(INotificationService service) : SingletonBehaviour<LocalNotification>
{
    private const string ListKey = "___saveNotications", SwitchKey = "___isOnNotification";

    public static bool HasSettings => Permission != null;

    /// <summary>Tells the kind of a notification that has fallen due while the player was in the game.</summary>
    public Signal<string> OnNotificationReceived => service.Received;

    /// <summary>The device's time, since the device posts them.</summary>
    public static DateTimeOffset Now => GameSetup.Instance.Time.GetLocalNow();

    private static INotificationPermission? Permission => Services.Find<INotificationPermission>();

    private List<SaveNotication> SaveNotications => field ??= Load();

    /// <summary>Where nobody has to be asked, notifications count as allowed.</summary>
    public static bool GetPermissionStatus() => Permission?.IsGranted ?? true;

    public static void OpenNotificationSettings() => Permission?.OpenSettings();

    public static async Flow<bool> RequestPermission()
    {
        if (Permission is { IsGranted: false } permission)
            await permission.Request();
        return GetPermissionStatus();
    }

    public bool StatusNotification() => Preferences.Current.GetInt(SwitchKey, otherwise: 1) == 1;

    /// <summary>A time that has passed changes nothing. While notifications are off, it is only stored.</summary>
    public void SendNotification(Notification notification)
    {
        if (notification.FireTime < Now)
            return;
        var last = EntryOf(notification.Channel);
        int id = StatusNotification() ? SendToService(notification, last) : last?.id ?? 0;
        SaveNotications.RemoveAll(entry => entry == last);
        SaveNotications.Add(new(id, notification.Title, notification.Message, notification.Channel, notification.FireTime.ToString("o")));
        Save();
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

    /// <summary>The list stays, so that switching on brings back what is still ahead.</summary>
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
        Save();
        foreach (var entry in stored)
            SendNotification(new(entry.title, entry.message, FireTimeOf(entry), entry.channel));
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
            Log.Warning("The stored notifications cannot be read, and are dropped.");
            return [];
        }
    }

    private SaveNotication? EntryOf(string channel) => SaveNotications.Find(entry => entry.channel == channel);

    /// <summary>Answers its id. One of the same kind that is still pending keeps its own.</summary>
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
