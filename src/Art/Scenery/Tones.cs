namespace Art;

internal static class Tones
{
    /// <summary>Returns the colour at a point from 0 to 1 of a gradient, in which these colours are evenly spaced.</summary>
    public static SKColor At(SKColor[] tones, float fraction)
    {
        float place = Math.Clamp(fraction, 0, 1) * (tones.Length - 1);
        return Rgb.Mix(tones[(int)place], tones[(int)MathF.Ceiling(place)], place % 1).ToColor();
    }
}
