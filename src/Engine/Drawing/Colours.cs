namespace Engine;

public static class Colours
{
    /// <summary>How much red, green and blue add to the perceived brightness of a colour, in 256ths.</summary>
    internal const uint RedLight = 54, GreenLight = 183, BlueLight = 19;

    internal static float[] GreyRow => [RedLight / 256f, GreenLight / 256f, BlueLight / 256f, 0, 0];

    /// <summary>Interpolates between two colours, from 0 (the first) to 1 (the second). Other values extrapolate.</summary>
    public static SKColor Mix(SKColor from, SKColor to, float t) => FromParts(Vector4.Lerp(Parts(from), Parts(to), t));

    public static SKColor Multiply(SKColor colour, SKColor by) => by == SKColors.White ? colour : FromParts(Parts(colour) * Parts(by) / 255);

    public static SKColor Fade(SKColor colour, float opacity) => colour.WithAlpha((byte)(colour.Alpha * Math.Clamp(opacity, 0, 1) + 0.5f));

    public static SKColor Grey(SKColor colour)
    {
        byte light = (byte)((colour.Red * RedLight + colour.Green * GreenLight + colour.Blue * BlueLight) >> 8);
        return new(light, light, light, colour.Alpha);
    }

    private static Vector4 Parts(SKColor colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);

    private static SKColor FromParts(Vector4 parts)
    {
        parts = Vector4.Clamp(Vector4.Round(parts), default, new(255));
        return new((byte)parts.X, (byte)parts.Y, (byte)parts.Z, (byte)parts.W);
    }
}
