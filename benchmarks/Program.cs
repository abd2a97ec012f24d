using System.Diagnostics;
using Benchmarks.Starting;

namespace Benchmarks;

/// <summary>Prints one table of figures. Names of benchmarks as arguments pick some of them.</summary>
internal static class Program
{
    private const string Alone = "--alone";

    private static IEnumerable<Type> All => typeof(Program).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IBenchmark)))
        .OrderBy(type => type.FullName);

    private static void Main(string[] arguments)
    {
        if (arguments is [Visit.Argument, var kind, var folder])
            Visit.Play(Enum.Parse<Visit.Kind>(kind), new(folder));
        else if (arguments is [Alone, var name])
            ((IBenchmark)Activator.CreateInstance(All.Single(type => type.Name == name))!).Measure(new());
        else
            PrintTable(arguments);
    }

    /// <summary>Each benchmark has a process of its own, so that none finds what another has loaded or left running.</summary>
    private static void PrintTable(string[] names)
    {
        var table = new Table();
        table.Row("What", "Measured", "Goal");
        table.Row("---", "---", "---");
        foreach (var type in All.Where(type => names is [] || names.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase))))
        {
            table.Row($"**{type.Name.Replace("Benchmark", "")}**", "");
            using var process = Process.Start(Order(Alone, type.Name))!;
            process.WaitForExit();
            if (process.ExitCode != 0)
                table.Row(type.Name, $"FAILED with exit code {Environment.ExitCode = process.ExitCode}");
        }
    }

    /// <summary>Without a display, windows are opened unseen; no sound is ever heard.</summary>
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
