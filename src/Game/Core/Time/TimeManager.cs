namespace Slot.Core;

/// <summary>Provides the server's time. Countdowns and new days depend on it, because the player can change the computer's clock.</summary>
/// <param name="device">
/// The computer's clock. It measures how long ago the server sent its time, since the stage's clock would lose time in long frames.
/// </param>
public sealed class TimeManager(TimeProvider device) : SingletonBehaviour<TimeManager>
{
    private const long SecondsPerDay = 24 * 60 * 60;

    /// <summary>How many seconds after midnight the game starts a new day, since its clock may be slightly ahead of the server's.</summary>
    private const long SecondsToBeSure = 2;

    private (long ServerMilliseconds, long Timestamp)? anchor;

    /// <summary>Raised once a second, with the new <see cref="ServerUnixTime"/>.</summary>
    public static Signal<long> OnServerUnixTimeChanged => Instance.TimeChanged;

    /// <summary>Raised when the server's clock has passed midnight (UTC). If several days have passed, it is raised only once.</summary>
    public static Signal OnNewDay => Instance.DayChanged;

    /// <summary>The server's time in Unix seconds, or 0 until the server has sent it.</summary>
    public long ServerUnixTime { get; private set; }

    /// <summary>The computer's own time in Unix seconds, which may be wrong.</summary>
    public long LocalUnixTime => device.GetUtcNow().ToUnixTimeSeconds();

    private Signal<long> TimeChanged { get; } = new();

    private Signal DayChanged { get; } = new();

    public void SetTimeServer(long unixTimeMS)
    {
        anchor = (unixTimeMS, device.GetTimestamp());
        Advance();
    }

    /// <summary>Corrects this clock if it differs from the server's, for instance because it stood still while the computer was asleep.</summary>
    /// <param name="serverTime">The server's time in a response, in whole seconds.</param>
    /// <param name="requestedAt">The device's timestamp from before the request, since the server's time may be as old as that.</param>
    /// <returns>Whether this clock was wrong.</returns>
    public bool Follow(DateTimeOffset serverTime, long requestedAt)
    {
        long ahead = ServerUnixTime - serverTime.ToUnixTimeSeconds();
        bool wasWrong = anchor != null && (ahead < -1 || ahead > device.GetElapsedTime(requestedAt).TotalSeconds + 1);
        if (wasWrong)
            SetTimeServer(serverTime.ToUnixTimeMilliseconds());
        return wasWrong;
    }

    public void LogServerUnixTime() => Log.Info($"{DateTimeOffset.FromUnixTimeSeconds(ServerUnixTime).UtcDateTime}-{ServerUnixTime}");

    protected override void OnUpdate() => Advance();

    private static long DayOf(long time) => (time - SecondsToBeSure) / SecondsPerDay;

    private void Advance()
    {
        if (anchor is not var (milliseconds, timestamp))
            return;
        long now = (milliseconds + (long)device.GetElapsedTime(timestamp).TotalMilliseconds) / 1000;
        if (now == ServerUnixTime)
            return;
        bool isNewDay = ServerUnixTime > 0 && DayOf(now) > DayOf(ServerUnixTime);
        ServerUnixTime = now;
        TimeChanged.Raise(now);
        if (isNewDay)
            DayChanged.Raise();
    }
}
