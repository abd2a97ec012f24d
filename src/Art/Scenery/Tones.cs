namespace Art;

internal static class Tones
{
    /// <summary>The colour at a place from 0 to 1 along evenly spread ones.</summary>
    public static SKColor At(SKColor[] tones, float way)
    {
        float place = Math.Clamp(way, 0, 1) * (tones.Length - 1);
        return Rgb.Mix(tones[(int)place], tones[(int)MathF.Ceiling(place)], place % 1).ToColor();
    }
}
