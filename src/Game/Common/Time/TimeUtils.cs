using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Core;

public static class TimeUtils
{
    public static DateTime ConvertUnixTimeToDateTime(double unixTime) => DateTime.UnixEpoch.AddSeconds(unixTime);

    /// <summary>A date that is not marked as UTC counts as local.</summary>
    public static long ConvertDateTimeToUnixTime(DateTime date) => new DateTimeOffset(date.ToUniversalTime()).ToUnixTimeSeconds();

    /// <summary>For countdowns: "1d 3h", "1h 2m 5s", "2m". It ends where the second unit is 0, and is empty below a second.</summary>
    /// <param name="space">Stands between the parts.</param>
    /// <param name="sp">Stands between a number and its unit.</param>
    public static string GetStringTimeFormat(double seconds, string space = " ", string? d = null, string? h = null, string? m = null,
        string? s = null, string sp = "")
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time switch
        {
            { Days: > 0, Hours: 0 } => Days(),
            { Days: > 0 } => Days() + space + Hours(),
            { Hours: > 0, Minutes: 0 } => Hours(),
            { Hours: > 0 } => Hours() + space + Minutes() + space + Seconds(),
            { Minutes: > 0, Seconds: 0 } => Minutes(),
            { Minutes: > 0 } => Minutes() + space + Seconds(),
            { Seconds: > 0 } => Seconds(),
            _ => "",
        };

        string Days() => $"{time.Days}{sp}{d ?? "d"}";
        string Hours() => $"{time.Hours}{sp}{h ?? "h"}";
        string Minutes() => $"{time.Minutes}{sp}{m ?? "m"}";
        string Seconds() => $"{time.Seconds}{sp}{s ?? "s"}";
    }

    /// <summary>The time of day that long after midnight UTC.</summary>
    public static string ToFormatTimeMilliSeconds(double milliseconds, bool isLocal = false)
    {
        var offset = isLocal ? TimeProvider.System.GetLocalNow().Offset : TimeSpan.Zero;
        return TimeOnly.MinValue.Add(TimeSpan.FromMilliseconds(milliseconds) + offset).ToString("HH:mm:ss");
    }

    /// <summary>"01:02:03"; whole days are dropped.</summary>
    public static string ToTimeString(double seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }
}

public static class DateTimeExtension
{
    public static DateTime ChangeTime(this DateTime date, int hours, int minutes, int seconds, int milliseconds) =>
        NHelpers.ChangeTime(date, hours, minutes, seconds, milliseconds);
}
