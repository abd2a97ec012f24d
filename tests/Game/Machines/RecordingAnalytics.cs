namespace Slot.Tests.Machines;

/// <summary>Records each parameter of each analytics event as "name=value", while it is on the stage.</summary>
internal sealed class RecordingAnalytics : Behaviour, IAnalytics
{
    private readonly List<(string Event, string Parameter)> logged = [];

    public IEnumerable<string> Of(string name) => logged.Where(it => it.Event == name).Select(it => it.Parameter);

    public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters) =>
        logged.AddRange(parameters.Select(it => (name, $"{it.Name}={it.Value}")));
}
