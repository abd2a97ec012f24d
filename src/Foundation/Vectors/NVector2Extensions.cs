namespace NExtensions.NTools.NExtensions.Rc;

public static partial class NVector2Extensions
{
    public static Vector2 With(this Vector2 vector, int axis, float value) => Axes.With(vector, axis, value);

    [Family("X Y")]
    public static Vector2 WithX(this Vector2 vector, float x) => vector with { X = x };

    public static Vector2 WithNegate(this Vector2 vector, int axis) => vector.With(axis, -Axes.At(vector, axis));

    [Family("X Y")]
    public static Vector2 WithNegateX(this Vector2 vector) => vector with { X = -vector.X };

    public static Vector2 Negate(this Vector2 vector) => -vector;

    public static Vector2 GetYX(this Vector2 vector) => new(vector.Y, vector.X);

    public static Vector3 InsertX(this Vector2 vector, float x = 0) => new(x, vector.X, vector.Y);

    public static Vector3 InsertY(this Vector2 vector, float y = 0) => new(vector.X, y, vector.Y);

    public static Vector3 InsertZ(this Vector2 vector, float z = 0) => new(vector, z);

    public static int MaxComponentIndex(this Vector2 vector) => vector.X >= vector.Y ? 0 : 1;

    public static int MinComponentIndex(this Vector2 vector) => vector.X <= vector.Y ? 0 : 1;

    public static float MaxComponent(this Vector2 vector) => vector[vector.MaxComponentIndex()];

    public static float MinComponent(this Vector2 vector) => vector[vector.MinComponentIndex()];

    public static Vector2 Remap(this Vector2 vector, float min1, float max1, float min2, float max2) =>
        vector.AsVector4().Remap(min1, max1, min2, max2).GetXY();

    public static Vector2 Abs(this Vector2 vector) => Vector2.Abs(vector);

    public static Vector2 Clamp(this Vector2 vector, float min, float max) => Vector2.Clamp(vector, new(min), new(max));

    public static Vector2 Clamp01(this Vector2 vector) => vector.Clamp(0, 1);

    public static Vector2 Divide(this Vector2 vector, Vector2 other) => vector / other;

    public static bool IsUniform(this Vector2 vector) => vector.X.Approximately(vector.Y);

    /// <summary>Returns one of <paramref name="count"/> points that are evenly spread over a disc. The index starts at 0.</summary>
    public static Vector2 EventlyDistributedPointOnCircle(int index, float radius, int count)
    {
        float seed = index + 0.5f;
        var (sin, cos) = MathF.SinCos(seed * VectorRules.SunflowerTurn);
        return new Vector2(cos, sin) * radius * MathF.Sqrt(seed / count);
    }

    public static (Vector2 Point, int Index) GetClosestPoint(this Vector2 point, params IEnumerable<Vector2> points) =>
        Axes.Closest(point, points, Vector2.Distance);

    public static (Vector2 Point, float T) GetClosestPointOnRay(this Vector2 point, Vector2 origin, Vector2 direction) =>
        Flat(point.InsertZ().GetClosestPointOnRay(origin.InsertZ(), direction.InsertZ()));

    public static (Vector2 Point, float Distance) GetClosestPointOnSegment(this Vector2 point, Vector2 start, Vector2 end) =>
        Flat(point.InsertZ().GetClosestPointOnSegment(start.InsertZ(), end.InsertZ()));

    private static (Vector2, float) Flat((Vector3 Point, float Distance) found) => (found.Point.Flat(), found.Distance);
}
