namespace Slot.Machines.Astrolune;

/// <summary>The ball's free flight under gravity, from a position with a velocity.</summary>
public readonly record struct Throw(Vector2 From, Vector2 Velocity)
{
    public const float GRAVITY = -10;

    public float Speed => Velocity.Length();

    /// <summary>How far the highest point of the flight is above its start, in units of 100 pixels.</summary>
    public float Rise => Velocity.Y * Velocity.Y / (2 * -GRAVITY);

    /// <summary>
    /// Returns the throw that leaves at an angle, in degrees above the horizontal, and passes through the target. If the angle is too low for that,
    /// the throw misses the target. If it points straight at the target, the speed is infinite.
    /// </summary>
    public static Throw Through(Vector2 from, Vector2 target, float angle)
    {
        var offset = target - from;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        float speed = MathF.Sqrt(MathF.Abs(GRAVITY * offset.X * offset.X / (MathF.Abs(offset.X) * sin / cos - offset.Y) / (2 * cos * cos)));
        return new(from, speed * new Vector2(offset.X < 0 ? -cos : cos, sin));
    }

    public Vector2 At(float seconds) => new(From.X + Velocity.X * seconds, From.Y + (Velocity.Y + GRAVITY / 2 * seconds) * seconds);

    public Vector2 VelocityAt(float seconds) => Velocity with { Y = Velocity.Y + GRAVITY * seconds };
}

/// <summary>The flight of the ball until it hits a piece of the board or a hole.</summary>
public sealed record Hop(Throw Throw, float Seconds, Piece Hit)
{
    public Vector2 End => Throw.At(Seconds);

    public Vector2 EndVelocity => Throw.VelocityAt(Seconds);
}
