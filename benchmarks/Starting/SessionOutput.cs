using System.Diagnostics;

namespace Benchmarks.Starting;

/// <summary>The lines that a <see cref="TimedSession"/> has printed, each with the time since the start of its process.</summary>
internal sealed class SessionOutput : List<(string Line, double? Time)>
{
    /// <summary>The lines such as "Content: 200 ms".</summary>
    public IEnumerable<(string Name, double? Time)> Steps => Figures("ms");

    /// <summary>Plays a session in a process of its own.</summary>
    public static SessionOutput From(TimedSession.Kind kind, FullContent content)
    {
        var order = new ProcessStartInfo(Environment.ProcessPath!, [TimedSession.Argument, $"{kind}", content.Folder])
        {
            RedirectStandardOutput = true,
        };
        var output = new SessionOutput();
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(order)!;
        while (process.StandardOutput.ReadLine() is { } line)
            output.Add((line, watch.Elapsed.TotalMilliseconds));
        process.WaitForExit();
        return output;
    }

    public double? At(string moment) => Find(said => said.Line == moment).Time;

    public double? Step(string name) => Steps.FirstOrDefault(step => step.Name == name).Time;

    /// <summary>All lines such as "memory: 400 MB" with this name, in their order.</summary>
    public double[] Megabytes(string name) => [.. Figures("MB").Where(figure => figure.Name == name).Select(figure => figure.Value!.Value)];

    private IEnumerable<(string Name, double? Value)> Figures(string unit) =>
        from said in this
        let parts = said.Line.Split(": ")
        where parts is [_, var figure] && figure.EndsWith($" {unit}")
        select (parts[0], (double?)double.Parse(parts[1][..^unit.Length]));
}
