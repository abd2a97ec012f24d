using System.Diagnostics;

namespace Benchmarks;

/// <summary>Steps and draws a stage on the CPU as a window would, and notes what each frame costs the game's thread.</summary>
internal sealed class FrameMeter(Stage stage, int width, int height) : IDisposable
{
    private readonly SKSurface screen = SKSurface.Create(new SKImageInfo(width, height));

    /// <param name="counts">Picks the frames to be measured: it must hold before and after.</param>
    public string PlayUntil(Func<bool> isOver, Func<bool>? counts = null)
    {
        List<Cost> frames = [];
        while (!isOver())
        {
            bool counted = counts?.Invoke() != false;
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            stage.Step(Headless.Frame);
            stage.Draw(screen.Canvas);
            var cost = new Cost(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
            if (counted && counts?.Invoke() != false)
                frames.Add(cost);
        }
        double[] times = [.. frames.Select(frame => frame.Milliseconds).Order()];
        int clean = frames.Count(frame => frame.Bytes == 0);
        return $"{times[times.Length / 2]:0.0} ms, 95 % under {times[times.Length * 95 / 100]:0.0}; 0 B in {clean} of {frames.Count}";
    }

    public void Dispose() => screen.Dispose();
}
