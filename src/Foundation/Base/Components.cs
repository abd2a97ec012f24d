namespace Foundation;

public static class Components
{
    /// <summary>The node itself or one of its behaviours. Unlike <see cref="Actor.Get{T}"/> it does not look upwards.</summary>
    public static T? GetComponent<T>(this Node node) where T : class
    {
        if (node is T self)
            return self;
        foreach (var behaviour in node.With)
            if (behaviour is T found)
                return found;
        return null;
    }

    /// <summary>Time on a clock for static helpers, which are no actors. It belongs to the stage, so it ends with whoever runs the flow.</summary>
    public static Duration Seconds(this Clock clock, float seconds) => new(Stage.Current, clock, seconds);
}
