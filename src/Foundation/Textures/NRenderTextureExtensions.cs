namespace NExtensions.NTools.NExtensions.Rc;

/// <summary>Copies a surface's pixels into bitmaps and sprites. For a picture of a node, use <see cref="Node.TakePicture"/>.</summary>
public static class NRenderTextureExtensions
{
    public static SKBitmap ToTexture2D(this SKSurface surface, SKColorType format)
    {
        using var drawn = surface.Snapshot(); // a surface has no size property
        var texture = new SKBitmap(drawn.Width, drawn.Height, format, SKAlphaType.Premul);
        surface.WriteToTexture2D(texture);
        return texture;
    }

    public static void WriteToTexture2D(this SKSurface surface, SKBitmap texture)
    {
        if (!surface.ReadPixels(texture.Info, texture.GetPixels(), texture.RowBytes, 0, 0))
            throw new InvalidOperationException($"Cannot read the surface in the colour type {texture.ColorType}");
        texture.NotifyPixelsChanged();
    }

    public static Sprite ToSprite(this SKSurface surface, SKColorType format)
    {
        using var texture = surface.ToTexture2D(format);
        return new(SKImage.FromBitmap(texture));
    }

    /// <summary>Replaces the sprite with a new one that has the surface's pixels. Its frame, overhang and density stay the same.</summary>
    public static void WriteToSprite(this SKSurface surface, ref Sprite sprite)
    {
        using var texture = SKBitmap.FromImage(sprite.Image);
        surface.WriteToTexture2D(texture);
        sprite = new(SKImage.FromBitmap(texture)) { Overhang = sprite.Overhang, Frame = sprite.Frame, Density = sprite.Density };
    }
}
