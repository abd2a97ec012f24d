using System.Diagnostics;
using Play;

namespace Benchmarks;

/// <summary>From the start of a process to the lobby's first picture. Each start is a process of its own, on the same data folder.</summary>
internal sealed class StartUpBenchmark : IBenchmark
{
    private const string FolderVariable = "START_UP_FOLDER", Mark = "step ";
    private const int Starts = 5, ShortestStepShown = 10;

    public void Measure(Table table)
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } given)
        {
            StartOnce(given);
            return;
        }
        var folder = Directory.CreateTempSubdirectory("start-up-");
        var first = Launch(folder.FullName);
        var later = Enumerable.Range(0, Starts).Select(_ => Launch(folder.FullName)).OrderBy(start => start.Total).ElementAt(Starts / 2);
        folder.Delete(recursive: true);

        table.Row("process start to the lobby, first start (the art is painted already)", $"{first.Total:0} ms");
        table.Row("process start to the lobby, later starts", $"{later.Total:0} ms", "2000 ms");
        foreach (string[] step in later.Steps.Where(step => int.Parse(step[1].Split(' ')[0]) >= ShortestStepShown))
            table.Row($"    {step[0]}", step[1]);
    }

    private static (double Total, List<string[]> Steps) Launch(string folder)
    {
        var order = new ProcessStartInfo(Environment.ProcessPath!, nameof(StartUpBenchmark)) { RedirectStandardOutput = true };
        order.Environment[FolderVariable] = folder;
        long start = Stopwatch.GetTimestamp();
        using var process = Process.Start(order)!;
        List<string[]> steps = [];
        while ((process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("No lobby was reached")) is var line and not Mark)
            if (line.StartsWith(Mark))
                steps.Add(line[Mark.Length..].Split(": "));
        double total = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        process.WaitForExit();
        return (total, steps);
    }

    /// <summary>The clock is stepped as a window would step it: nothing is waited for, and a frame comes every sixtieth of a second.</summary>
    private static void StartOnce(string folder)
    {
        using var game = new Playtest(1280, 720, folder);
        var stage = game.Headless.Stage;
        stage.Patience = TimeSpan.Zero;
        game.Start();
        for (var frame = Stopwatch.StartNew(); !Sandbox.IsSettled && !NotifPopup.Shown.Any();)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, Headless.Frame - frame.Elapsed.TotalSeconds)));
            float seconds = (float)frame.Elapsed.TotalSeconds;
            frame.Restart();
            stage.Step(seconds);
        }
        game.Headless.TakePicture().Dispose();
        foreach (var (_, text) in game.Headless.Lines.Where(line => line.Text.EndsWith(" ms")))
            Console.WriteLine(Mark + text);
        if (Sandbox.IsSettled)
            Console.WriteLine(Mark);
    }
}
