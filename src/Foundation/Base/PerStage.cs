using System.Runtime.CompilerServices;

namespace Foundation;

/// <summary>What would be a static field if there were only one game in the process: each stage has its own, and begins without.</summary>
public static class PerStage<T> where T : class
{
    /// <summary>Weak, or a value that later games never set would keep a closed game in memory.</summary>
    private static readonly ConditionalWeakTable<Stage, T?> Values = [];

    public static T? Value
    {
        get => Values.TryGetValue(Stage.Current, out var value) ? value : null;
        set => Values.AddOrUpdate(Stage.Current, value);
    }
}
