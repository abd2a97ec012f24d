namespace Foundation;

/// <summary>What would be a static field if there were only one game in the process: each stage has its own, and begins without.</summary>
public static class PerStage<T> where T : class
{
    [ThreadStatic] private static (Stage? Stage, T? Value) slot;

    public static T? Value
    {
        get => slot.Stage == Stage.Current ? slot.Value : null;
        set => slot = (Stage.Current, value);
    }
}
