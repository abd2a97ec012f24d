using System.Diagnostics;

namespace Benchmarks.Starting;

/// <summary>The lines that a <see cref="TimedSession"/> has printed, each with the time since the start of its process in milliseconds.</summary>
internal sealed class SessionOutput : List<(string Line, double? Time)>
{
    public const string CpuTimeUnit = "s of CPU time";

    /// <summary>The names and durations from lines such as "Content: 200 ms".</summary>
    public IEnumerable<(string Name, double? Time)> Steps => Figures("ms");

    /// <summary>Runs a session in its own process, and returns its output. Throws if the session has failed or timed out.</summary>
    public static SessionOutput From(TimedSession.Kind kind, FullContent content, string label = FullContent.Original)
    {
        var order = new ProcessStartInfo(Environment.ProcessPath!, [TimedSession.Argument, $"{kind}", content.Folder, label])
        {
            RedirectStandardOutput = true,
        };
        var output = new SessionOutput();
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(order)!;
        while (process.StandardOutput.ReadLine() is { } line)
            output.Add((line, watch.Elapsed.TotalMilliseconds));
        process.WaitForExit();
        if (process.ExitCode != 0 || output.At(TimedSession.TimedOut) != null)
            throw new InvalidOperationException($"The session {kind} failed or timed out:\n{string.Join('\n', output.Select(entry => entry.Line))}");
        return output;
    }

    public double? At(string moment) => Find(entry => entry.Line == moment).Time;

    /// <summary>Returns the time until a moment, and the CPU time of all threads, which other programs affect far less.</summary>
    /// <param name="since">An earlier moment, or null for the start of the process.</param>
    public string Until(string moment, string? since = null)
    {
        var (time, cpuTime) = since == null ? (0, 0) : (At(since), CpuTimeAt(since));
        return At(moment) == null ? "NOT REACHED" : $"{At(moment) - time:0} ms ({CpuTimeAt(moment) - cpuTime:0.0} {CpuTimeUnit})";
    }

    public double? Step(string name) => Steps.FirstOrDefault(step => step.Name == name).Time;

    /// <summary>Returns the values of all lines such as "memory: 400 MB" with this name, in their order.</summary>
    public double[] Megabytes(string name) => [.. Figures("MB").Where(figure => figure.Name == name).Select(figure => figure.Value!.Value)];

    private double? CpuTimeAt(string moment) => Figures(CpuTimeUnit).FirstOrDefault(figure => figure.Name == moment).Value;

    private IEnumerable<(string Name, double? Value)> Figures(string unit) =>
        from entry in this
        let parts = entry.Line.Split(": ")
        where parts is [_, var figure] && figure.EndsWith($" {unit}")
        select (parts[0], (double?)double.Parse(parts[1][..^unit.Length]));
}
