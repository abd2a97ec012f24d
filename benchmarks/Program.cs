using Benchmarks.Starting;

namespace Benchmarks;

/// <summary>Prints one table of figures. Names of benchmarks as arguments pick some of them.</summary>
internal static class Program
{
    private static void Main(string[] names)
    {
        if (names is [Visit.Argument, var kind, var folder])
            Visit.Play(Enum.Parse<Visit.Kind>(kind), folder);
        else
            PrintTable(names);
    }

    private static void PrintTable(string[] names)
    {
        var table = new Table();
        var chosen =
            from type in typeof(Program).Assembly.GetTypes()
            where type.IsClass && type.IsAssignableTo(typeof(IBenchmark))
            where names.Length == 0 || names.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase))
            orderby type.FullName
            select type;
        foreach (var type in chosen)
        {
            table.Row($"**{type.Name.Replace("Benchmark", "")}**", "");
            ((IBenchmark)Activator.CreateInstance(type)!).Measure(table);
        }
    }
}

/// <summary>Every class with this adds its rows to the table.</summary>
internal interface IBenchmark
{
    void Measure(Table table);
}
