using Slot.Machines.Orchardine;

namespace Benchmarks.Drawing;

/// <summary>Measures a frame with 15 puppets, each at a different time of its clip.</summary>
internal sealed class PuppetBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Frames = 30, Cells = 15;

    private static readonly string[] Mixed = ["bar", "leaf", "wild", "basket", "apple", "pear", "grapes", "a", "k", "q", "j", "bonus"];

    public void Measure(Table table)
    {
        table.Row("15 puppets at rest, on the CPU, 1280 x 720", CostOf(() => Board(Mixed, clip: null)));
        table.Row("15 puppets that land", CostOf(() => Board(Mixed, "Land")), "8 ms, 0 B");
        table.Row("15 puppets that win", CostOf(() => Board(Mixed, "Win")), "8 ms, 0 B");
        table.Row("15 puppets that win, all of the most expensive kind", CostOf(() => Board(["wild"], "Win")), "8 ms, 0 B");
        table.Row("15 puppets that win, stepped and not drawn", CostOf(() => Board(Mixed, "Win"), draws: false));
        table.Row("15 puppets of one bending part each", CostOf(Eels, label: "sampler"), "8 ms, 0 B");
        table.Row("the orchard behind the reels", CostOf(() => new OrchardineBackdrop()));
    }

    private static Cost CostOf(Func<Node> make, bool draws = true, string label = "orchardine")
    {
        using var headless = new Headless(Width, Height);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        headless.Finish(ArtBundles.Load(label));
        headless.Stage.Add(make());
        return Table.Measure(Frames, () =>
        {
            headless.Stage.Step(Headless.Frame);
            if (draws)
                headless.Stage.Draw(surface.Canvas);
        });
    }

    private static Node Eels() => new GridLayout(columns: 5)
    {
        Children = [.. Enumerable.Range(0, Cells).Select(cell =>
        {
            var eel = new Skeleton("Sampler/Eel") { Size = new(360, 180) };
            eel.Loop("Idle").Time = cell * 0.13f;
            return eel;
        })],
    };

    private static Node Board(string[] symbols, string? clip) => new()
    {
        Children = [.. Enumerable.Range(0, Cells).Select(cell =>
        {
            var place = 220 * new Vector2(cell % 5 - 2, cell / 5 - 1);
            var symbol = new Skeleton(OrchardineArt.Symbols.Puppet(symbols[cell % symbols.Length])) { Position = place };
            if (clip != null)
                symbol.Loop(clip).Time = cell * 0.13f;
            return symbol;
        })],
    };
}
