using System.Diagnostics;
using Play;
using Slot.Core;

namespace Benchmarks;

/// <summary>Every frame of a celebration and of a window that comes and goes, over the lobby, without a graphics card.</summary>
internal sealed class PopupsBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Rounds = 3;

    private static readonly (string Name, Func<Flow> Show)[] Shows =
    [
        ("a big win", () => GUIWinPopUpFactory.ShowAndWait(WinType.BIG_WIN, 1_250_000)),
        ("a mega win", () => GUIWinPopUpFactory.ShowAndWait(WinType.MEGA_WIN, 125_000_000)),
        ("the settings, in and out", ShowSettings),
    ];

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height).ReachLobby();
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        foreach (var (name, show) in Shows)
        {
            // Of each frame the best round counts: the first one also scales the pictures, which a window does on other threads.
            var rounds = Enumerable.Range(0, Rounds).Select(_ => Play(show(), game.Headless.Stage, surface.Canvas));
            double[] frames = [.. rounds.Aggregate((best, round) => [.. best.Zip(round, Math.Min)]).Order()];
            string figures = $"{frames[frames.Length / 2]:0.0} / {frames[frames.Length * 95 / 100]:0.0} / {frames[^1]:0.0} ms";
            table.Row($"a frame of {name}, 1280 x 720: median / 95 % / worst", figures, "8 ms");
        }
    }

    private static async Flow ShowSettings()
    {
        await Flow.First(UIManager.Instance.ShowAsync(SettingsPopup.Id), Stage.Current.RealSeconds(1));
        await Stage.Current.RealSeconds(0.5f);
    }

    private static List<double> Play(Flow show, Stage stage, SKCanvas canvas)
    {
        List<double> frames = [];
        stage.Run(show);
        while (!show.IsOver)
        {
            long start = Stopwatch.GetTimestamp();
            stage.Step(Headless.Frame);
            stage.Draw(canvas);
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return frames;
    }
}
