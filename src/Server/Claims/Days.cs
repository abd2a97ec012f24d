namespace Server.Claims;

/// <summary>A day is a UTC day of the server's clock.</summary>
internal static class Days
{
    public static DateOnly Of(DateTimeOffset time) => DateOnly.FromDateTime(time.UtcDateTime);

    public static DateTimeOffset Start(this DateOnly day) => new(day, TimeOnly.MinValue, TimeSpan.Zero);

    /// <summary>The midnight at which the next day starts.</summary>
    public static DateTimeOffset End(this DateOnly day) => day.AddDays(1).Start();
}
