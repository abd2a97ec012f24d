using System.Diagnostics;
using Benchmarks.Starting;

namespace Benchmarks;

/// <summary>Prints one table of figures. Names of benchmarks as arguments pick some of them, and a label picks the machine.</summary>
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

    private static IBenchmark Create(Type type, string label) =>
        (IBenchmark)Activator.CreateInstance(type, type.GetConstructor([typeof(string)]) == null ? [] : [label])!;

    /// <summary>Each benchmark has a process of its own, so that none finds what another has loaded or left running.</summary>
    private static void PrintTable(string[] names, string label)
    {
        var table = new Table();
        table.Row("What", "Measured", "Goal");
        table.Row("---", "---", "---");
        foreach (var type in All.Where(type => names is [] || names.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase))))
        {
            table.Row($"**{type.Name.Replace("Benchmark", "")}**", "");
            using var process = Process.Start(Order(Alone, type.Name, label))!;
            process.WaitForExit();
            if (process.ExitCode != 0)
                table.Row(type.Name, $"FAILED with exit code {Environment.ExitCode = process.ExitCode}");
        }
    }

    /// <summary>Without a display, windows are opened unseen; no sound is ever output.</summary>
    private static ProcessStartInfo Order(params string[] arguments)
    {
        var order = new ProcessStartInfo(Environment.ProcessPath!, arguments) { Environment = { ["SDL_AUDIO_DRIVER"] = "dummy" } };
        if (OperatingSystem.IsLinux() && !order.Environment.ContainsKey("DISPLAY") && !order.Environment.ContainsKey("WAYLAND_DISPLAY"))
            order.Environment.TryAdd("SDL_VIDEO_DRIVER", "offscreen");
        return order;
    }
}

/// <summary>Every class with this adds its rows to the table.</summary>
internal interface IBenchmark
{
    void Measure(Table table);
}
