namespace NExtensions.NTools.NExtensions.Rc;

public static partial class NVector3Extensions
{
    public static Vector3 With(this Vector3 vector, int axis, float value) => Axes.With(vector, axis, value);

    public static Vector3 With(this Vector3 vector, int axis1, float value1, int axis2, float value2) =>
        vector.With(axis1, value1).With(axis2, value2);

    [Family("X Y Z")]
    public static Vector3 WithX(this Vector3 vector, float x) => vector with { X = x };

    [Family("XY XZ YZ")]
    public static Vector3 WithXY(this Vector3 vector, float x, float y) => vector with { X = x, Y = y };

    [Family("XY XZ YZ")]
    public static Vector3 WithXY(this Vector3 vector, Vector2 value) => vector.WithXY(value[0], value[1]);

    public static Vector3 WithNegate(this Vector3 vector, int axis) => vector.With(axis, -Axes.At(vector, axis));

    public static Vector3 WithNegate(this Vector3 vector, int axis1, int axis2) => vector.WithNegate(axis1).WithNegate(axis2);

    [Family("X Y Z")]
    public static Vector3 WithNegateX(this Vector3 vector) => vector with { X = -vector.X };

    [Family("XY XZ YZ")]
    public static Vector3 WithNegateXY(this Vector3 vector) => vector with { X = -vector.X, Y = -vector.Y };

    public static Vector3 Negate(this Vector3 vector) => -vector;

    public static Vector2 Get(this Vector3 vector, int axis1, int axis2) => new(Axes.At(vector, axis1), Axes.At(vector, axis2));

    public static Vector3 Get(this Vector3 vector, int axis1, int axis2, int axis3) => new(vector.Get(axis1, axis2), Axes.At(vector, axis3));

    [Family("XY XZ YX YZ ZX ZY")]
    public static Vector2 GetXY(this Vector3 vector) => new(vector.X, vector.Y);

    [Family("XZY YXZ YZX ZXY ZYX")]
    public static Vector3 GetXZY(this Vector3 vector) => new(vector.X, vector.Z, vector.Y);

    public static Vector4 InsertX(this Vector3 vector, float x = 0) => new(x, vector.X, vector.Y, vector.Z);

    public static Vector4 InsertY(this Vector3 vector, float y = 0) => new(vector.X, y, vector.Y, vector.Z);

    public static Vector4 InsertZ(this Vector3 vector, float z = 0) => new(vector.X, vector.Y, z, vector.Z);

    public static Vector4 InsertW(this Vector3 vector, float w = 0) => new(vector, w);

    public static int MaxComponentIndex(this Vector3 vector) => Axes.Max(vector.X, vector.Y, vector.Z).Index;

    public static int MinComponentIndex(this Vector3 vector) => Axes.Min(vector.X, vector.Y, vector.Z).Index;

    public static float MaxComponent(this Vector3 vector) => vector[vector.MaxComponentIndex()];

    public static float MinComponent(this Vector3 vector) => vector[vector.MinComponentIndex()];

    public static Vector3 Remap(this Vector3 vector, float min1, float max1, float min2, float max2) =>
        vector.InsertW().Remap(min1, max1, min2, max2).GetXYZ();

    public static Vector3 Abs(this Vector3 vector) => Vector3.Abs(vector);

    public static Vector3 Clamp(this Vector3 vector, float min, float max) => Vector3.Clamp(vector, new(min), new(max));

    public static Vector3 Clamp01(this Vector3 vector) => vector.Clamp(0, 1);

    public static Vector3 Divide(this Vector3 vector, Vector3 other) => vector / other;

    public static bool IsUniform(this Vector3 vector) => vector.X.Approximately(vector.Y) && vector.Y.Approximately(vector.Z);

    /// <summary>Returns one of <paramref name="count"/> points that are evenly spread over a sphere. The index starts at 0.</summary>
    public static Vector3 EventlyDistributedPointOnSphere(int index, float radius, int count)
    {
        float seed = index + 0.5f;
        var polar = MathF.SinCos(MathF.Acos(1 - 2 * seed / count));
        var azimuth = MathF.SinCos(seed * VectorRules.SunflowerTurn);
        return radius * new Vector3(azimuth.Cos * polar.Sin, azimuth.Sin * polar.Sin, polar.Cos);
    }

    public static (Vector3 Point, int Index) GetClosestPoint(this Vector3 point, params IEnumerable<Vector3> points) =>
        Axes.Closest(point, points, Vector3.Distance);

    /// <summary>Returns the closest point on the line, and its distance along the direction (a unit vector), negative behind the origin.</summary>
    public static (Vector3 Point, float T) GetClosestPointOnRay(this Vector3 point, Vector3 origin, Vector3 direction)
    {
        float distance = Vector3.Dot(point - origin, direction);
        return (origin + direction * distance, distance);
    }

    public static (Vector3 Point, float Distance) GetClosestPointOnSegment(this Vector3 point, Vector3 start, Vector3 end)
    {
        var direction = (end - start).Normalized();
        float distance = Math.Clamp(Vector3.Dot(point - start, direction), 0, Vector3.Distance(start, end));
        return (start + direction * distance, distance);
    }
}
