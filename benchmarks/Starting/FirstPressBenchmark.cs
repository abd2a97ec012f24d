namespace Benchmarks.Starting;

/// <summary>Measures the time from a press on a machine's tile until it can spin: before its bundle is made, and on the next visit.</summary>
internal sealed class FirstPressBenchmark(string label) : IBenchmark
{
    public void Measure(Table table)
    {
        var content = FullContent.Create();
        table.Row($"{label}: from the first press until it can spin, with an empty art cache", Enter(), "6000 ms");
        table.Row("  at the next visit", Enter(), "1500 ms");
        table.Row("  its bundle", $"{Directory.GetFiles(content.Downloads, $"{label}.*").Sum(file => new FileInfo(file).Length) / 1e6:0.0} MB", "50 MB");
        content.Delete();

        string Enter() => SessionOutput.From(TimedSession.Kind.ToMachine, content, label).Until(TimedSession.Machine, since: TimedSession.Pressed);
    }
}
