namespace Engine;

/// <summary>Scales a sprite to a size in pixels, with a good filter that is too slow for use in every frame.</summary>
internal static class Resampler
{
    private static readonly SKSamplingOptions Sharp = new(SKCubicResampler.CatmullRom), Bilinear = new(SKFilterMode.Linear);

    public static Raster Resize(Sprite sprite, NineSlice slices, Vector2 pixels)
    {
        var zoom = pixels / slices.Outer.Extent;
        var original = sprite.Raster.Image;
        var source = Halve(original, sprite.Raster.Size / sprite.Density * slices.Scale * zoom);
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        var image = Raster.Paint(pixels, canvas =>
        {
            if (!slices.IsSliced)
                canvas.DrawImage(source, SKRect.Create(pixels.X, pixels.Y), Sharp, copy);
            for (int i = 0; slices.IsSliced && i < NineSlice.Count; i++)
            {
                var (from, to) = slices.Piece(i, new(source.Width, source.Height));
                var place = Geometry.Rect((to.Corner - slices.Outer.Corner) * zoom, to.Extent * zoom);
                canvas.DrawImage(source, from, place.RoundedToPixels, Sharp, copy);
            }
        });
        if (source != original)
            source.Dispose();
        return new(image, sprite.IsOpaque);
    }

    /// <summary>Halves an image until it is less than twice as large as wanted. The sharp filter would skip pixels of a larger one.</summary>
    private static SKImage Halve(SKImage original, Vector2 wanted)
    {
        const float TooLarge = 1.8f;
        var image = original;
        while (true)
        {
            var size = new Vector2(image.Width, image.Height);
            var half = new Vector2(Step(size.X, wanted.X), Step(size.Y, wanted.Y));
            if (half == size)
                return image;
            var larger = image;
            image = Raster.Paint(half, canvas => canvas.DrawImage(larger, SKRect.Create(half.X, half.Y), Bilinear));
            if (larger != original)
                larger.Dispose();
        }

        static float Step(float length, float wanted) => length > wanted * TooLarge ? MathF.Ceiling(MathF.Max(length / 2, wanted)) : length;
    }
}
