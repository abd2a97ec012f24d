using System.Diagnostics;

namespace Benchmarks;

/// <summary>Steps and draws a stage on the CPU, and measures the time and memory that each frame takes on the game's thread.</summary>
internal sealed class FrameMeter(Playtest game, int width, int height) : IDisposable
{
    private const int Rounds = 3;

    private readonly Stage stage = game.Headless.Stage;
    private readonly SKSurface screen = SKSurface.Create(new SKImageInfo(width, height));

    /// <summary>
    /// Returns the median, 95th percentile and worst time of a frame, and how many frames of the last round allocate no memory. The same frames are
    /// played in several rounds, and the fastest time of each counts.
    /// </summary>
    public static string Figures(Func<List<Cost>> play)
    {
        var rounds = Enumerable.Range(0, Rounds).Select(_ => play()).ToList();
        var best = rounds.Select(round => round.Select(frame => frame.Milliseconds)).Aggregate((one, other) => one.Zip(other, Math.Min));
        double[] times = [.. best.Order()];
        return $"{times[times.Length / 2]:0.0} / {times[times.Length * 95 / 100]:0.0} / {times[^1]:0.0} ms; "
            + $"0 B in {rounds[^1].Count(frame => frame.Bytes == 0)} of {rounds[^1].Count} frames";
    }

    /// <summary>Returns the average CPU time per frame, summed over all cores, to compare battery use. The lowest of several rounds counts.</summary>
    public static string CpuTimePerFrame(Func<List<Cost>> play)
    {
        return $"{Enumerable.Range(0, Rounds).Min(_ => CpuTimeOfRound()):0.0} ms";

        double CpuTimeOfRound()
        {
            var before = Environment.CpuUsage.TotalTime;
            int count = play().Count;
            return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / count;
        }
    }

    public List<Cost> Play(Flow show)
    {
        stage.Run(show);
        return PlayUntil(() => show.IsOver);
    }

    /// <param name="counts">Selects the frames to measure: must return true both before and after the frame. Null measures all frames.</param>
    public List<Cost> PlayUntil(Func<bool> isOver, Func<bool>? counts = null)
    {
        List<Cost> frames = [];
        var taskTimeout = stage.TaskTimeout;
        while (!isOver())
        {
            game.Sandbox.Network.WaitUntilIdle(); // outside the measured time, since a window does not wait for the server
            bool counted = counts?.Invoke() != false;
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            stage.Step(Headless.Frame);
            stage.TaskTimeout = TimeSpan.Zero; // a window does not wait for scaled copies of pictures either
            stage.Draw(screen.Canvas);
            stage.TaskTimeout = taskTimeout;
            var cost = new Cost(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
            if (counted && counts?.Invoke() != false)
                frames.Add(cost);
        }
        return frames;
    }

    public void Dispose() => screen.Dispose();
}
