namespace Benchmarks.Starting;

/// <summary>From the start of a process to what the player sees. Each <see cref="Visit"/> is a process of its own, on the same data folder.</summary>
internal sealed class StartUpBenchmark : IBenchmark
{
    private const int Starts = 5, ShortestStepShown = 20;

    public void Measure(Table table)
    {
        var content = FullContent.Create();
        var first = Heard.From(Visit.Kind.ToMachine, content);
        table.Row("Very first start, nothing painted: process start to the loading screen", Milliseconds(first.At(Visit.Screen)), "1000 ms");
        table.Row("  to a lobby that reacts", Milliseconds(first.At(Visit.Lobby)), "5000 ms");
        table.Row("    of it, waiting for the catalogue", Milliseconds(first.Step("Catalogue")), "500 ms");
        table.Row("  from the press on Orchardine until it can spin", Milliseconds(first.At(Visit.Machine) - first.At(Visit.Lobby)), "5000 ms");
        table.Row($"  {Visit.LongestFrame} meanwhile", Milliseconds(first.Step(Visit.LongestFrame)));

        Heard[] later = [.. Enumerable.Range(0, Starts).Select(_ => Heard.From(Visit.Kind.ToLobby, content))];
        var median = later.OrderBy(visit => visit.At(Visit.Lobby)).ElementAt(Starts / 2);
        table.Row("Second start: process start to a lobby that reacts", Milliseconds(later[0].At(Visit.Lobby)), "2000 ms");
        table.Row($"  the median of {Starts} starts from the second on", Milliseconds(median.At(Visit.Lobby)), "2000 ms");
        table.Row("    until the loading screen", Milliseconds(median.At(Visit.Screen)));
        foreach (var (name, time) in median.Steps.Where(step => step.Time >= ShortestStepShown))
            table.Row($"    {name}", Milliseconds(time));

        var seen = Heard.From(Visit.Kind.InWindow, content);
        table.Row("In a window: process start to the first frame", Milliseconds(seen.At(Visit.Screen)), "1000 ms");
        table.Row("  to a lobby that reacts", Milliseconds(seen.At(Visit.Lobby)));
        content.Delete();
    }

    private static string Milliseconds(double? time) => time == null ? "NOT REACHED" : $"{time:0} ms";
}
