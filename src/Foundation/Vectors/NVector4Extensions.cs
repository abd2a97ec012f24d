namespace NExtensions.NTools.NExtensions.Rc;

public static partial class NVector4Extensions
{
    internal const string Singles = "X Y Z W", Pairs = "XY XZ XW YZ YW ZW", Triples = "XYZ XYW XZW YZW";

    public static Vector4 With(this Vector4 vector, int axis, float value) => Axes.With(vector, axis, value);

    public static Vector4 With(this Vector4 vector, int axis1, float value1, int axis2, float value2) =>
        vector.With(axis1, value1).With(axis2, value2);

    public static Vector4 With(this Vector4 vector, int axis1, float value1, int axis2, float value2, int axis3, float value3) =>
        vector.With(axis1, value1, axis2, value2).With(axis3, value3);

    [Family(Singles)]
    public static Vector4 WithX(this Vector4 vector, float x) => vector with { X = x };

    [Family(Pairs)]
    public static Vector4 WithXY(this Vector4 vector, float x, float y) => vector with { X = x, Y = y };

    [Family(Pairs)]
    public static Vector4 WithXY(this Vector4 vector, Vector2 value) => vector.WithXY(value[0], value[1]);

    [Family(Triples)]
    public static Vector4 WithXYZ(this Vector4 vector, float x, float y, float z) => vector with { X = x, Y = y, Z = z };

    [Family(Triples)]
    public static Vector4 WithXYZ(this Vector4 vector, Vector3 value) => vector.WithXYZ(value[0], value[1], value[2]);

    public static Vector4 WithNegate(this Vector4 vector, int axis) => vector.With(axis, -Axes.At(vector, axis));

    public static Vector4 WithNegate(this Vector4 vector, int axis1, int axis2) => vector.WithNegate(axis1).WithNegate(axis2);

    public static Vector4 WithNegate(this Vector4 vector, int axis1, int axis2, int axis3) => vector.WithNegate(axis1, axis2).WithNegate(axis3);

    [Family(Singles)]
    public static Vector4 WithNegateX(this Vector4 vector) => vector with { X = -vector.X };

    [Family("XY XZ XW YZ YW")]
    public static Vector4 WithNegateXY(this Vector4 vector) => vector with { X = -vector.X, Y = -vector.Y };

    [Family(Triples)]
    public static Vector4 WithNegateXYZ(this Vector4 vector) => vector with { X = -vector.X, Y = -vector.Y, Z = -vector.Z };

    public static Vector4 Negate(this Vector4 vector) => -vector;

    public static Vector2 Get(this Vector4 vector, int axis1, int axis2) => new(Axes.At(vector, axis1), Axes.At(vector, axis2));

    public static Vector3 Get(this Vector4 vector, int axis1, int axis2, int axis3) => new(vector.Get(axis1, axis2), Axes.At(vector, axis3));

    public static Vector4 Get(this Vector4 vector, int axis1, int axis2, int axis3, int axis4) =>
        new(vector.Get(axis1, axis2, axis3), Axes.At(vector, axis4));

    [Family("XY XZ XW YX YZ YW ZX ZY ZW WX WY WZ")]
    public static Vector2 GetXY(this Vector4 vector) => new(vector.X, vector.Y);

    [Family("XYZ XYW XZY XZW XWY XWZ YXZ YXW YZX YZW YWX YWZ ZXY ZXW ZYX ZYW ZWX ZWY WXY WXZ WYX WYZ WZX WZY")]
    public static Vector3 GetXYZ(this Vector4 vector) => new(vector.X, vector.Y, vector.Z);

    [Family("XYWZ XZYW XZWY XWYZ XWZY YXZW YXWZ YZXW YZWX YWXZ YWZX ZXYW ZXWY ZYXW ZYWX ZWXY ZWYX WXYZ WXZY WYXZ WYZX WZXY WZYX")]
    public static Vector4 GetXYWZ(this Vector4 vector) => new(vector.X, vector.Y, vector.W, vector.Z);

    public static (int Index, float Value) MaxComponent(this Vector4 vector) => Axes.Max(vector.X, vector.Y, vector.Z, vector.W);

    public static (int Index, float Value) MinComponent(this Vector4 vector) => Axes.Min(vector.X, vector.Y, vector.Z, vector.W);

    public static Vector4 Remap(this Vector4 vector, float min1, float max1, float min2, float max2) =>
        (vector - new Vector4(min1)) * (max2 - min2) / (max1 - min1) + new Vector4(min2);

    public static Vector4 Abs(this Vector4 vector) => Vector4.Abs(vector);

    public static Vector4 Clamp(this Vector4 vector, float min, float max) => Vector4.Clamp(vector, new(min), new(max));

    public static Vector4 Clamp01(this Vector4 vector) => vector.Clamp(0, 1);

    public static Vector4 Divide(this Vector4 vector, Vector4 other) => vector / other;

    public static bool IsUniform(this Vector4 vector) => vector.GetXYZ().IsUniform() && vector.Z.Approximately(vector.W);

    public static bool IsNaN(this Vector4 vector) => Vector4.AnyWhereAllBitsSet(Vector4.IsNaN(vector));
}
