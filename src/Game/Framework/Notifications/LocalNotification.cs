namespace Slot.Core;

/// <summary>A system on which a game needs leave to post notifications.</summary>
public interface INotificationPermission
{
    bool IsGranted { get; }

    Flow Request();

    void OpenSettings();
}

/// <summary>Where nobody has to be asked, as on a desktop, notifications count as allowed.</summary>
public static class LocalNotification
{
    public static bool HasSettings => Permission != null;

    private static INotificationPermission? Permission => Services.Find<INotificationPermission>();

    public static bool GetPermissionStatus() => Permission?.IsGranted ?? true;

    public static void OpenNotificationSettings() => Permission?.OpenSettings();

    public static async Flow RequestPermission()
    {
        if (Permission != null)
            await Permission.Request();
    }
}
