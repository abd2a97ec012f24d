using System.Diagnostics;
using Benchmarks.Starting;

namespace Benchmarks;

/// <summary>Runs the benchmarks and prints their results as a table. Arguments can select benchmarks by name, and a machine by its label.</summary>
internal static class Program
{
    private const string Alone = "--alone";

    private static IEnumerable<Type> All => typeof(Program).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IBenchmark)))
        .OrderBy(type => type.FullName);

    private static IEnumerable<string> Labels => Shipped.Machines.Select(row => row.bundleLabel);

    private static void Main(string[] arguments)
    {
        if (arguments is [TimedSession.Argument, var kind, var folder, var machine])
            TimedSession.Play(Enum.Parse<TimedSession.Kind>(kind), new(folder), machine);
        else if (arguments is [Alone, var name, var label])
            Create(All.Single(type => type.Name == name), label).Measure(new());
        else
            PrintTable([.. arguments.Except(Labels)], arguments.Intersect(Labels).FirstOrDefault(Labels.First()));
    }

    private static bool IsNamed(Type type, string name) => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase);

    private static string DisplayName(Type type) => type.Name.Replace("Benchmark", "");

    private static IBenchmark Create(Type type, string label) =>
        (IBenchmark)Activator.CreateInstance(type, type.GetConstructor([typeof(string)]) == null ? [] : [label])!;

    /// <summary>Runs each benchmark in its own process, so that the data and threads of one do not affect another.</summary>
    private static void PrintTable(string[] names, string label)
    {
        if (names.FirstOrDefault(name => !All.Any(type => IsNamed(type, name))) is { } unknown)
        {
            Console.Error.WriteLine($"Unknown benchmark or machine '{unknown}'");
            Console.Error.WriteLine($"Benchmarks: {string.Join(' ', All.Select(DisplayName))}\nMachines: {string.Join(' ', Labels)}");
            Environment.ExitCode = 2;
            return;
        }
        var table = new Table();
        table.Row("What", "Measured (B: allocated memory)", "Goal");
        table.Row("---", "---", "---");
        foreach (var type in All.Where(type => names is [] || names.Any(name => IsNamed(type, name))))
        {
            table.Row($"**{DisplayName(type)}**", "");
            using var process = Process.Start(DescribeStart(Alone, type.Name, label))!;
            process.WaitForExit();
            if (process.ExitCode != 0)
                table.Row(type.Name, $"FAILED with exit code {Environment.ExitCode = process.ExitCode}");
        }
    }

    /// <summary>Describes how to start this program without sound and, if there is no display, with off-screen windows.</summary>
    private static ProcessStartInfo DescribeStart(params string[] arguments)
    {
        var order = new ProcessStartInfo(Environment.ProcessPath!, arguments) { Environment = { ["SDL_AUDIO_DRIVER"] = "dummy" } };
        if (OperatingSystem.IsLinux() && !order.Environment.ContainsKey("DISPLAY") && !order.Environment.ContainsKey("WAYLAND_DISPLAY"))
            order.Environment.TryAdd("SDL_VIDEO_DRIVER", "offscreen");
        return order;
    }
}

/// <summary>A benchmark, which adds its rows to the table. The program finds all classes that implement this.</summary>
internal interface IBenchmark
{
    void Measure(Table table);
}
