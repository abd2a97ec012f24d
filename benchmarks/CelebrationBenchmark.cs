using System.Diagnostics;
using Play;
using Slot.Core;

namespace Benchmarks;

/// <summary>Every frame of the smallest and the greatest celebration, over the running game, without a graphics card.</summary>
internal sealed class CelebrationBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Rounds = 3;

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height).ReachLobby();
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        foreach (var type in new[] { WinType.BIG_WIN, WinType.MEGA_WIN })
        {
            // Of each frame the best round counts: the first one also scales the pictures, which a window does on other threads.
            var rounds = Enumerable.Range(0, Rounds).Select(_ => Play(type, game.Headless.Stage, surface.Canvas)).ToList();
            double[] frames = [.. rounds.Aggregate((best, round) => [.. best.Zip(round, Math.Min)]).Order()];
            string figures = $"{frames[frames.Length / 2]:0.0} / {frames[frames.Length * 95 / 100]:0.0} / {frames[^1]:0.0} ms";
            table.Row($"a frame of {type}, 1280 x 720: median / 95 % / worst", figures, "8 ms");
        }
    }

    private static List<double> Play(WinType type, Stage stage, SKCanvas canvas)
    {
        List<double> frames = [];
        var celebration = stage.Meanwhile(GUIWinPopUpFactory.ShowAndWait(type, 125_000_000));
        while (!celebration.IsOver)
        {
            long start = Stopwatch.GetTimestamp();
            stage.Step(Headless.Frame);
            stage.Draw(canvas);
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return frames;
    }
}
