namespace Slot.Core;

/// <param name="Channel">Its kind. One of each kind is pending at most.</param>
public sealed record Notification(string Title, string Message, DateTimeOffset FireTime, string Channel, string SmallIcon = "", string LargeIcon = "");

/// <summary>The system's side of local notifications.</summary>
public interface INotificationService
{
    /// <summary>One has fallen due while the player was in the game. Tells its channel.</summary>
    Signal<string> Received { get; }

    /// <summary>The channel of the one that the player has pressed last; null if there is none.</summary>
    string? LastTapped { get; }

    /// <summary>Answers its id, which is never 0.</summary>
    int Schedule(Notification notification);

    void Update(int id, Notification notification);

    void Cancel(int id);

    void CancelAll();
}

/// <summary>A system on which a game needs leave to post notifications.</summary>
public interface INotificationPermission
{
    bool IsGranted { get; }

    Flow Request();

    void OpenSettings();
}
