namespace Slot.Machines.Astrolune;

/// <summary>A peg, a side wall, or the edge of a hole.</summary>
public enum eBounceType { Normal, MapEdge, Hole }

/// <summary>Something that a ball can be aimed at: a disc, which may be drawn out upwards and downwards.</summary>
/// <param name="name">Records refer to it by this.</param>
/// <param name="bounceType">Null for a hole, from which nothing bounces.</param>
public sealed class Piece(string name, eBounceType? bounceType, Vector2 position, float radius, float halfLength = 0)
{
    public string Name => name;

    public eBounceType? BounceType => bounceType;

    public bool IsHole => bounceType == null;

    public Vector2 Position => position;

    public float Top => position.Y + halfLength + radius;

    public float Bottom => position.Y - halfLength - radius;

    /// <summary>The way straight out of it to a point.</summary>
    public Vector2 OutwardsTo(Vector2 point) => point - position with { Y = Math.Clamp(point.Y, position.Y - halfLength, position.Y + halfLength) };

    public bool Touches(Vector2 centre, float ballRadius)
    {
        float reach = radius + ballRadius;
        float across = centre.X - position.X;
        return across < reach && across > -reach && OutwardsTo(centre).LengthSquared() < reach * reach;
    }
}
