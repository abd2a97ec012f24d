namespace Slot.Core;

/// <summary>An analytics event with at most one value. If several are set, the first of text, double, long and int is sent.</summary>
public sealed record AnalyticsParameter(string name, string parameterName = "")
{
    public string? strValue { get; init; }

    public double? doubleValue { get; init; }

    public long? longValue { get; init; }

    public int? intValue { get; init; }
}

/// <summary>Sends analytics events to an outside service. Without an implementation on the stage, no event leaves the computer.</summary>
public interface IAnalytics
{
    void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters);
}

/// <summary>Sends analytics events to the <see cref="IAnalytics"/> service, if there is one. Its errors are only logged.</summary>
public static class AnalyticsManager
{
    public static void LogEvent(AnalyticsParameter it) =>
        LogEvent(it.name, (it.strValue ?? it.doubleValue ?? it.longValue ?? (object?)it.intValue) is { } value ? [(it.parameterName, value)] : []);

    public static void LogEvent(string name, string parameterName, object value) => LogEvent(name, [(parameterName, value)]);

    public static void LogEvent(string name, params IReadOnlyList<(string Name, object Value)> parameters)
    {
        try
        {
            Services.Find<IAnalytics>()?.LogEvent(name, parameters);
        }
        catch (Exception error)
        {
            Log.Error($"Cannot send the analytics event {name}: {error.Message}");
        }
    }
}
