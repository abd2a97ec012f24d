namespace Foundation;

/// <summary>The few rules on which the vector helpers of both libraries agree. Angles are degrees.</summary>
public static class VectorRules
{
    /// <summary>A vector no longer than this has no direction.</summary>
    public const float Tiny = 1e-5f;

    /// <summary>In radians, from one seed of a sunflower to the next.</summary>
    internal const float SunflowerTurn = 10.166408f;

    /// <summary>Drops z.</summary>
    public static Vector2 Flat(this Vector3 vector) => new(vector.X, vector.Y);

    public static Vector3 Normalized(this Vector3 vector) => vector.Length() > Tiny ? Vector3.Normalize(vector) : default;

    public static Vector2 Normalized(this Vector2 vector) => new Vector3(vector, 0).Normalized().Flat();

    /// <summary>Counter-clockwise from the x axis: -180 to 180.</summary>
    public static float Heading(this Vector2 vector) => float.RadiansToDegrees(MathF.Atan2(vector.Y, vector.X));

    /// <summary>Turns around z first, then x, then y.</summary>
    public static Quaternion Euler(Vector3 angles)
    {
        var radians = Vector3.DegreesToRadians(angles);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    public static Quaternion AroundZ(float angle) => Euler(new(0, 0, angle));

    /// <summary>The way back from <see cref="Euler"/>; each angle is 0 to 360.</summary>
    public static Vector3 ToEuler(this Quaternion rotation)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(rotation);
        float level = float.Hypot(matrix.M31, matrix.M33);
        float pitch = MathF.Atan2(-matrix.M32, level);

        // Looking straight up or down, the other two turn around the same axis: y takes it all.
        var (yaw, roll) = level < Tiny
            ? (MathF.Atan2(-matrix.M13, matrix.M11), 0)
            : (MathF.Atan2(matrix.M31, matrix.M33), MathF.Atan2(matrix.M12, matrix.M22));
        return new(InFullTurn(pitch), InFullTurn(yaw), InFullTurn(roll));
    }

    private static float InFullTurn(float radians) => (float.RadiansToDegrees(radians) + 360) % 360;
}
