namespace Engine;

public static class Colours
{
    /// <summary>A way that overshoots stays within what a colour can be.</summary>
    public static SKColor Mix(SKColor from, SKColor to, float way) => FromParts(Vector4.Lerp(Parts(from), Parts(to), way));

    public static SKColor Multiply(SKColor colour, SKColor by) => by == SKColors.White ? colour : FromParts(Parts(colour) * Parts(by) / 255);

    public static SKColor Fade(SKColor colour, float opacity) => colour.WithAlpha((byte)(colour.Alpha * Math.Clamp(opacity, 0, 1) + 0.5f));

    public static SKColor Grey(SKColor colour)
    {
        byte light = (byte)((colour.Red * 54 + colour.Green * 183 + colour.Blue * 19) >> 8);
        return new(light, light, light, colour.Alpha);
    }

    private static Vector4 Parts(SKColor colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);

    private static SKColor FromParts(Vector4 parts)
    {
        parts = Vector4.Clamp(Vector4.Round(parts), default, new(255));
        return new((byte)parts.X, (byte)parts.Y, (byte)parts.Z, (byte)parts.W);
    }
}
