namespace NExtensions.NTools.NExtensions.Rc;

public static partial class NVector2IntExtensions
{
    public static Vector2Int With(this Vector2Int vector, int axis, int value) => Axes.With(vector, axis, value);

    [Family("X Y")]
    public static Vector2Int WithX(this Vector2Int vector, int x) => vector with { X = x };

    public static Vector2Int WithNegate(this Vector2Int vector, int axis) => vector.With(axis, -vector[axis]);

    [Family("X Y")]
    public static Vector2Int WithNegateX(this Vector2Int vector) => vector with { X = -vector.X };

    public static Vector2Int Negate(this Vector2Int vector) => new(-vector.X, -vector.Y);

    public static Vector2Int GetYX(this Vector2Int vector) => new(vector.Y, vector.X);

    public static Vector3Int InsertX(this Vector2Int vector, int x = 0) => new(x, vector.X, vector.Y);

    public static Vector3Int InsertY(this Vector2Int vector, int y = 0) => new(vector.X, y, vector.Y);

    public static Vector3Int InsertZ(this Vector2Int vector, int z = 0) => new(vector.X, vector.Y, z);

    public static (int Index, int Value) MaxComponent(this Vector2Int vector) => vector.Y > vector.X ? (1, vector.Y) : (0, vector.X);

    public static (int Index, int Value) MinComponent(this Vector2Int vector) => vector.Y < vector.X ? (1, vector.Y) : (0, vector.X);

    public static Vector2Int Abs(this Vector2Int vector) => vector.InsertZ().Abs().GetXY();

    public static Vector2Int Clamp(this Vector2Int vector, int min, int max) => vector.InsertZ().Clamp(min, max).GetXY();

    public static Vector2Int Divide(this Vector2Int vector, Vector2Int other) => vector.InsertZ().Divide(other.InsertZ()).GetXY();

    public static bool IsUniform(this Vector2Int vector) => vector.X == vector.Y;

    public static (Vector2Int Point, int Index) GetClosestPoint(this Vector2Int point, params IEnumerable<Vector2Int> points) =>
        Axes.Closest(point, points, static (a, b) => float.Hypot(a.X - b.X, a.Y - b.Y));

    public static (Vector2 Point, float T) GetClosestPointOnRay(this Vector2Int point, Vector2 origin, Vector2 direction) =>
        ((Vector2)point).GetClosestPointOnRay(origin, direction);

    public static (Vector2 Point, float Distance) GetClosestPointOnSegment(this Vector2Int point, Vector2 start, Vector2 end) =>
        ((Vector2)point).GetClosestPointOnSegment(start, end);
}
