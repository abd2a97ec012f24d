using System.Diagnostics;
using Play;
using Slot.Lobby;

namespace Benchmarks;

/// <summary>Whole frames of the real lobby, stepped and drawn on the CPU as a window of 1280 x 720 would.</summary>
internal sealed class LobbyBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Frames = 600;

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height).ReachLobby();
        using var screen = SKSurface.Create(new SKImageInfo(Width, Height));
        var (stage, list) = (game.Headless.Stage, MainMenu_GameModeScroller.Instance!.List);
        stage.Patience = TimeSpan.Zero;

        Play(); // the loading screen melts away, and the code warms up
        table.Row("the lobby at rest, a frame", Play(), "8 ms");
        stage.Run(list.ScrollTo(list.MaxOffset, stage.RealSeconds(1.5f).ThereAndBack().Forever(), Ease.InOutSine));
        table.Row("the lobby scrolling from end to end, a frame", Play(), "8 ms");

        string Play()
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            double[] times = new double[Frames];
            for (int frame = 0; frame < Frames; frame++)
            {
                long start = Stopwatch.GetTimestamp();
                stage.Step(Headless.Frame);
                stage.Draw(screen.Canvas);
                times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Array.Sort(times);
            var usual = new Cost(times[Frames / 2], (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames);
            return $"{usual}; 95 % under {times[Frames * 95 / 100]:0.0} ms";
        }
    }
}
