using System.Numerics;

namespace Puppetry;

/// <summary>Curves a picture between a joint and a tip, by cutting it into strips and shearing each of them to follow the arc.</summary>
/// <param name="Joint">The point at which the bend starts, in the picture's pixels.</param>
/// <param name="Reach">The vector from the joint to the tip, in the picture's pixels.</param>
/// <param name="Angle">How far the arc turns between the joint and the tip, clockwise in radians.</param>
internal readonly record struct Bend(Vector2 Joint, Vector2 Reach, float Angle)
{
    private const int Links = 10;
    private const float MinAngle = 0.002f, Far = 8192;

    /// <summary>How many pixels neighbouring strips overlap. Without the overlap, rounding could leave gaps between them.</summary>
    private const float Overlap = 0.004f;

    /// <summary>The number of strips. The first is the part before the joint, which stays as it is, or the whole picture if it is not bent.</summary>
    public int Strips => MathF.Abs(Angle) < MinAngle ? 1 : 1 + Links;

    /// <summary>Returns the area of a strip in the picture, and the matrix that moves the strip to its place in the bent picture.</summary>
    public (SKRect Area, Matrix3x2 Shear) Strip(int index)
    {
        if (Strips == 1)
            return (new(-Far, -Far, Far, Far), Matrix3x2.Identity);
        bool isHorizontal = MathF.Abs(Reach.X) > MathF.Abs(Reach.Y);
        float root = isHorizontal ? Joint.X : Joint.Y, link = (isHorizontal ? Reach.X : Reach.Y) / Links;
        float from = index == 0 ? -MathF.CopySign(Far, link) : root + link * (index - 1);
        float to = index == Links ? MathF.CopySign(Far, link) : root + link * index + MathF.CopySign(Overlap, link);
        var area = (isHorizontal ? new SKRect(from, -Far, to, Far) : new SKRect(-Far, from, Far, to)).Standardized;
        if (index == 0)
            return (area, Matrix3x2.Identity);
        var slope = (Shift(index) - Shift(index - 1)) / link;
        var offset = Shift(index - 1) - slope * from;
        return (area, isHorizontal ? new(1 + slope.X, slope.Y, 0, 1, offset.X, offset.Y) : new(1, 0, slope.X, 1 + slope.Y, offset.X, offset.Y));
    }

    /// <summary>Returns how far the bend moves the end of a strip. Strip 0 ends at the joint, and does not move.</summary>
    private Vector2 Shift(int links)
    {
        float fraction = (float)links / Links;
        var (sin, cos) = MathF.SinCos(Angle * fraction);
        return Reach * (sin / Angle - fraction) + new Vector2(-Reach.Y, Reach.X) * ((1 - cos) / Angle);
    }
}
