namespace Engine;

/// <summary>A particle in flight. All its random values are picked when it is emitted, so it flies the same way at any frame rate.</summary>
internal struct Particle(ParticleStyle style, Vector2 origin, Random chance)
{
    public readonly float Life = style.Life.Pick(chance);
    public Vector2 Origin = origin;
    public float Age;

    private readonly Vector2 velocity = Heading(style.Direction.Pick(chance)) * style.Speed.Pick(chance);
    private readonly float scale = style.Scale.Pick(chance), rotation = style.Rotation.Pick(chance), spin = style.Spin.Pick(chance);
    private readonly float firstFrame = chance.NextSingle() * style.Frames.Length, framesPerSecond = style.FramesPerSecond.Pick(chance);
    private readonly SKColor tint = style.Tints[chance.Next(style.Tints.Length)];

    public readonly Sprite FrameOf(ParticleStyle style) => style.Frames[(int)(firstFrame + Age * MathF.Abs(framesPerSecond)) % style.Frames.Length];

    /// <summary>Returns how to draw the particle at its age. It reaches the goal, if there is one, at the end of its life.</summary>
    public readonly Stamp StampOf(ParticleStyle style, Vector2? goal)
    {
        float life = Age / Life;
        var place = Origin + Displacement(style);
        if (goal != null)
            place = Vector2.Lerp(place, goal.Value, life * life * life);
        float growth = style.ScaleOverLife?.Invoke(life) ?? 1, opacity = style.OpacityOverLife?.Invoke(life) ?? 1;
        return new(place, scale * growth, rotation + spin * Age, Colours.Fade(tint, opacity));
    }

    private static Vector2 Heading(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));

    private readonly Vector2 Displacement(ParticleStyle style)
    {
        const float NoDrag = 0.01f;
        var pull = new Vector2(0, -style.Gravity);
        if (style.Drag < NoDrag)
            return velocity * Age + pull * (Age * Age / 2);
        float slowedTime = (1 - MathF.Exp(-style.Drag * Age)) / style.Drag;
        return velocity * slowedTime + pull * ((Age - slowedTime) / style.Drag);
    }
}
