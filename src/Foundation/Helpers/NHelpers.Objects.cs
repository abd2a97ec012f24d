namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>Functions for dates, for settings, and for fields and properties by name.</summary>
public static partial class NHelpers
{
    public static DateTime ChangeTime(DateTime dateTime, int hours, int minutes, int seconds, int milliseconds) =>
        dateTime.Date + new TimeOnly(hours, minutes, seconds, milliseconds).ToTimeSpan();

    /// <summary>Returns how many days later the second date is. The time of day does not count.</summary>
    public static double CompareDateTimeByDay(DateTime previousTime, DateTime currentTime)
    {
        DateTime previous = ChangeTime(previousTime, 12, 0, 0, 0), current = ChangeTime(currentTime, 12, 0, 0, 0);
        double days = (current - previous).TotalDays;
        Log.Info($"previous day {previous}current Day {current} total day {days}");
        return days;
    }

    /// <summary>Returns a shallow copy of the settings. For null, it logs an error and returns default settings.</summary>
    public static T Clone<T>(this T? asset) where T : ConfigSO, new()
    {
        if (asset == null)
            Log.Error($"Cannot clone a missing {typeof(T).Name}, so a default one is returned");
        return (T?)asset?.Copy() ?? new();
    }

    public static void SetFieldByName(object obj, string fieldName, object? value) =>
        (obj.GetType().GetField(fieldName) ?? throw new ArgumentException($"Unable to set field '{fieldName}'.")).SetValue(obj, value);

    public static void SetPropertyByName(object obj, string propertyName, object? value) =>
        (obj.GetType().GetProperty(propertyName) ?? throw new ArgumentException($"Unable to set property '{propertyName}'.")).SetValue(obj, value);

    public static bool IsSubclassOfRawGeneric(Type generic, Type? toCheck) =>
        toCheck != null && toCheck != typeof(object)
        && ((toCheck.IsGenericType ? toCheck.GetGenericTypeDefinition() : toCheck) == generic || IsSubclassOfRawGeneric(generic, toCheck.BaseType));
}
