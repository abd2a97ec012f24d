namespace Art;

/// <summary>A colour to reckon with: each part runs from 0 to 1, and may leave that range on the way.</summary>
public readonly record struct Rgb(float R, float G, float B)
{
    public static implicit operator Rgb(uint hex) => new SKColor(hex);
    public static implicit operator Rgb(SKColor colour) => new(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f);
    public static Rgb operator +(Rgb a, Rgb b) => new(a.R + b.R, a.G + b.G, a.B + b.B);
    public static Rgb operator *(Rgb a, Rgb b) => new(a.R * b.R, a.G * b.G, a.B * b.B);
    public static Rgb operator *(Rgb a, float factor) => new(a.R * factor, a.G * factor, a.B * factor);

    public static Rgb Mix(Rgb from, Rgb to, float share) => from * (1 - share) + to * share;

    public SKColor ToColor(float alpha = 1) => new(Byte(R), Byte(G), Byte(B), Byte(alpha));

    private static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
