namespace Slot.Kit;

/// <summary>Carries a cloud to the right in real time, and round again from beyond the left edge.</summary>
public sealed class Drifting(float speed) : Behaviour
{
    private const float Edge = 1240;

    protected override void OnUpdate() => Node.X = (Node.X + Edge + speed * Stage.RealTime.Delta) % (2 * Edge) - Edge;
}

/// <summary>Wanders about a place in real time, on two sine waves of unlike length, so that its path does not repeat.</summary>
public sealed class Roaming(Vector2 home, float phase = 0) : Behaviour
{
    public Vector2 Reach { get; init; } = new(110, 60);

    /// <summary>By how many degrees it leans into its way.</summary>
    public float Lean { get; init; } = 28;

    public bool Glimmers { get; init; }

    protected override void OnUpdate()
    {
        double time = Stage.RealTime.Now + phase * 20;
        Node.Position = home + Reach * new Vector2((float)Math.Sin(time * 0.43), (float)Math.Sin(time * 0.71));
        Node.Rotation = -Lean * (float)Math.Cos(time * 0.43);
        if (Glimmers)
            Node.Opacity = 0.6f + 0.4f * (float)Math.Sin(time * 2.3);
    }
}
