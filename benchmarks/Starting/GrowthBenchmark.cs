using System.Diagnostics;

namespace Benchmarks.Starting;

/// <summary>Measures the disk space and memory that the game uses as a new player enters every machine, and then downloads the rest.</summary>
internal sealed class GrowthBenchmark : IBenchmark
{
    public void Measure(Table table)
    {
        var content = FullContent.Create();
        var session = SessionOutput.From(TimedSession.Kind.ThroughMachines, content);
        content.Delete();

        // The first value of each is from the first lobby, the next ones are from after each machine, and the last one is with everything downloaded.
        double[] memory = session.Megabytes(TimedSession.Memory);
        double[] folder = session.Megabytes(TimedSession.DataFolder);
        double[] artCache = session.Megabytes(TimedSession.ArtCache);
        double[] bundles = session.Megabytes(TimedSession.Bundle), inMachines = session.Megabytes(TimedSession.MemoryInMachine);
        table.Row($"The bundles of {bundles.Length} machines: average / largest", $"{bundles.Average():0.0} / {bundles.Max():0.0} MB", "50 MB");
        table.Row("The data folder after a very first start", $"{folder[0]:0} MB");
        table.Row("  after one machine", $"{folder[1]:0} MB", "200 MB");
        table.Row("  with everything downloaded", $"{folder[^1]:0} MB", "1500 MB");
        table.Row("  the art cache in it, at its fullest", $"{artCache.Max():0} MB", "100 MB");
        table.Row("Memory in the lobby after a very first start", $"{memory[0]:0} MB", "550 MB");
        table.Row("  after all machines in turn", $"{memory[^2]:0} MB", "800 MB");
        table.Row("  within the last of them / at most", $"{inMachines[^1]:0} / {inMachines.Max():0} MB", "800 MB");
        MeasureCatalogue(table);
    }

    private static void MeasureCatalogue(Table table)
    {
        var content = FullContent.Create();
        var before = Environment.CpuUsage.TotalTime;
        var watch = Stopwatch.StartNew();
        var first = content.OpenLibrary().DescribeAll().Result;
        double cpuTime = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
        table.Row($"The very first catalogue of {first.Count} labels, with nothing else running",
            $"{watch.ElapsedMilliseconds} ms ({cpuTime:0.0} {SessionOutput.CpuTimeUnit})");

        content.Edit(FullContent.Original);
        int changed = content.OpenLibrary().DescribeAll().Result.Count(label => label.Value.Version != first[label.Key].Version);
        table.Row("  bundles to be made again after an edit in one label", changed, "1");
        content.Delete();
    }
}
