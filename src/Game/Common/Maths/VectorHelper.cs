using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Core;

public static partial class VectorHelper
{
    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>Rounds each component to a whole number. Halves are rounded to the even neighbour.</summary>
    [Family("Vector2 Vector3")]
    public static Vector2 RoundVector(Vector2 v) => Vector2.Round(v);

    [Family("Vector2 Vector3")]
    public static Vector2 RandomVector(Vector2 min, Vector2 max) => NMaths.RandomVector2(min, max);

    /// <summary>Returns a random vector of length 1 without negative components.</summary>
    [Family("Vector2 Vector3")]
    public static Vector2 GetRandomDirVector2() => RandomVector(Vector2.Zero, Vector2.One).Normalized();

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, float angle) => NMaths.RotatePointAroundPivot(point, pivot, angle);

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Vector3 eulerAngles) =>
        NMaths.RotatePointAroundPivot(point, pivot, eulerAngles);

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Quaternion rotation) =>
        NMaths.RotatePointAroundPivot(point, pivot, rotation);

    public static Vector2 RotateVector2(Vector2 v, float angle) => NMaths.RotateVector2(v, angle);

    public static bool Approximately(float a, float b, float tolerance = VectorRules.Tiny) => MathF.Abs(a - b) <= tolerance;

    public static float CrossProduct2D(Vector2 a, Vector2 b) => b.AngleDir(a);

    /// <summary>Returns whether two line segments meet, and where. If they overlap on one line, that is the middle of the shared part.</summary>
    public static bool IntersectLineSegments2D(Vector2 p1start, Vector2 p1end, Vector2 p2start, Vector2 p2end, out Vector2 intersection)
    {
        Vector2 first = p1end - p1start, second = p2end - p2start, between = p2start - p1start;
        float? fraction = Approximately(CrossProduct2D(first, second), 0) ? Overlap(first, second, between) : Crossing(first, second, between);
        intersection = p1start + first * fraction ?? default;
        return fraction != null;
    }

    /// <summary>Returns where along the first segment it crosses the second, from 0 to 1. Null if they do not cross.</summary>
    /// <param name="between">The vector from the start of the first segment to that of the second.</param>
    private static float? Crossing(Vector2 first, Vector2 second, Vector2 between)
    {
        var fractions = new Vector2(CrossProduct2D(between, second), CrossProduct2D(between, first)) / CrossProduct2D(first, second);
        return fractions is { X: >= 0 and <= 1, Y: >= 0 and <= 1 } ? fractions.X : null;
    }

    private static float? Overlap(Vector2 first, Vector2 second, Vector2 between)
    {
        float start = Vector2.Dot(between, first) / first.LengthSquared(), end = start + Vector2.Dot(second, first) / first.LengthSquared();
        float from = MathF.Max(MathF.Min(start, end), 0), to = MathF.Min(MathF.Max(start, end), 1);
        return Approximately(CrossProduct2D(between, first), 0) && from <= to ? (from + to) / 2 : null;
    }
}
