namespace Slot.Machines.Astrolune;

/// <summary>The ball at the end of a hop, and the throws that can take it on from there.</summary>
public sealed class Contact(Hop arrival)
{
    public Piece Bouncing => arrival.Hit;

    /// <summary>The ball's centre.</summary>
    public Vector2 Point { get; } = arrival.End;

    public float ArrivalSpeed { get; } = arrival.EndVelocity.Length();

    /// <summary>The direction from the piece to the ball.</summary>
    public Vector2 Outwards => Bouncing.OutwardsTo(Point);

    public bool IsFromBelow => Point.Y < Bouncing.Position.Y;

    /// <summary>A ball under a piece cannot go up to reach what lies lower, so it leaves level.</summary>
    public float AngleFor(Piece target, float wanted) => IsFromBelow && target.Position.Y < Point.Y ? 0 : wanted;

    /// <inheritdoc cref="BounceStat"/>
    public Throw ThrowAt(Piece target, float angle, float aside) => Throw.Through(Point, target.Position + new Vector2(aside, 0), angle);
}
