using System.Diagnostics;
using Art;

namespace Benchmarks;

/// <summary>The very first start: from the sources to bundles, with nothing in the cache.</summary>
internal sealed class BundleBenchmark : IBenchmark
{
    private static readonly string[] Lobby = ["common", "slot_icon", "banner"];

    public void Measure(Table table)
    {
        Make(table, "Making the lobby's three bundles at once", Lobby, "5 s");
        foreach (string label in ArtLibrary.Shared.Labels)
            Make(table, $"Making the bundle {label}", [label], Lobby.Contains(label) ? "" : "5 s");
    }

    /// <summary>The processors' time tells what a busy machine hides: on idle cores it is shared among all of them.</summary>
    private static void Make(Table table, string what, string[] labels, string goal)
    {
        var cache = Directory.CreateTempSubdirectory("bundles-");
        var (watch, before) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        var library = new ArtLibrary(cacheFolder: cache.FullName);
        string[] bundles = Task.WhenAll(labels.Select(label => library.MakeBundle(label))).GetAwaiter().GetResult();
        double work = (Environment.CpuUsage.TotalTime - before).TotalSeconds, megabytes = bundles.Sum(bundle => new FileInfo(bundle).Length) / 1e6;
        table.Row(what, $"{watch.Elapsed.TotalSeconds:0.0} s ({work:0.0} s of work), {megabytes:0.0} MB", goal);
        cache.Delete(recursive: true);
    }
}
