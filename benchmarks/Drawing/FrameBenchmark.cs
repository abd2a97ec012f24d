namespace Benchmarks.Drawing;

/// <summary>Measures a frame with 5 turning reels and 400 particles, drawn by the engine and by direct calls of the drawing library.</summary>
internal sealed class FrameBenchmark : IBenchmark
{
    private const int Frames = 15;

    public void Measure(Table table)
    {
        using var surface = SKSurface.Create(new SKImageInfo(ReelScene.Width, ReelScene.Height));
        Compare(table, "the CPU", surface.Canvas, finish: () => { });

        if (!Window.TryOpen("Benchmark", ReelScene.Width, ReelScene.Height, out var window, out string whyNot, GraphicsBackend.OpenGl))
        {
            table.Row("5 reels and 400 particles on OpenGL", $"no window: {whyNot}");
            return;
        }
        using (window)
        {
            if (window.Canvas.Context is GRContext card)
                Compare(table, "OpenGL", window.Canvas, finish: () => card.Flush(submit: true, synchronous: true));
            else
                table.Row("5 reels and 400 particles on OpenGL", "there is no OpenGL");
        }
    }

    private static void Compare(Table table, string renderer, SKCanvas canvas, Action finish)
    {
        var scene = new ReelScene();
        var bare = new BareFrame(scene);
        using var headless = new Headless(ReelScene.Width, ReelScene.Height);
        headless.Stage.Add(new EngineFrame(scene));
        headless.Advance(ReelScene.SparkLife);
        var costs = Table.Compare(Frames, ByEngine, ByBareCalls);
        table.Row($"5 reels and 400 particles on {renderer}, 1280 x 720", costs[0], "0 B");
        double ratio = costs[0].Milliseconds / costs[1].Milliseconds;
        table.Row("  the same by bare library calls", $"{costs[1]} (engine: {ratio:0.00} x)", "at most 1.15 x");

        void ByEngine()
        {
            headless.Stage.Step(Headless.Frame);
            headless.Stage.Draw(canvas);
            finish();
        }

        void ByBareCalls()
        {
            bare.Draw(canvas);
            finish();
        }
    }
}
