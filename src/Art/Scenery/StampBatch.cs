namespace Art;

/// <summary>Many tinted copies of one small white picture, drawn in one call.</summary>
internal sealed class StampBatch
{
    public static readonly SKImage Leaf = Stamp("M1 16Q12 2 31 16Q12 30 1 16Z", lowerSide: 0xC8C8C8);
    public static readonly SKImage Blade = Stamp("M1 13Q16 12 31 17Q16 19 1 19Z", lowerSide: 0xFFFFFF);

    private const int Side = 32;

    private readonly List<SKRotationScaleMatrix> places = [];
    private readonly List<SKColor> tints = [];

    /// <param name="angle">In radians, clockwise from the right.</param>
    public void Add(SKPoint centre, float size, float angle, SKColor tint)
    {
        places.Add(SKRotationScaleMatrix.Create(size / Side, angle, centre.X, centre.Y, Side / 2, Side / 2));
        tints.Add(tint);
    }

    public void Draw(SKCanvas canvas, SKImage stamp)
    {
        using var paint = new SKPaint();
        SKRect[] sources = [.. places.Select(_ => SKRect.Create(Side, Side))];
        canvas.DrawAtlas(stamp, sources, [.. places], [.. tints], SKBlendMode.Modulate, Bitmaps.Mipmapped, paint);
    }

    private static SKImage Stamp(string outline, uint lowerSide)
    {
        using var shape = SKPath.ParseSvgPathData(outline);
        using var bitmap = Bitmaps.Paint(Side, Side, canvas =>
            canvas.Paint(shape, Paints.Fill(Paints.Down(shape.Bounds, SKColors.White, Paints.Hex(lowerSide)))));
        return SKImage.FromBitmap(bitmap);
    }
}
