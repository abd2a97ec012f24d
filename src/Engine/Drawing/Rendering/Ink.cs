using Puppetry;

namespace Engine;

/// <summary>How a picture is combined with the pixels below. KeepInside erases the pixels around the picture, KeepOutside those under it.</summary>
internal enum Blending { Over, Add, KeepInside, KeepOutside }

/// <summary>How the colours of a picture or a shape are changed and blended when it is drawn.</summary>
internal readonly record struct Ink(SKColor Tint, bool IsGrey = false, Blending Blending = Blending.Over)
{
    /// <summary>A light effect, such as a gleam. Its position is in pixels of the window.</summary>
    public Shine Shine { get; init; }

    public SKBlendMode Mode => Blending switch
    {
        Blending.Add => SKBlendMode.Plus,
        Blending.KeepInside => SKBlendMode.DstIn,
        Blending.KeepOutside => SKBlendMode.DstOut,
        _ => SKBlendMode.SrcOver,
    };

    /// <summary>Whether the tint is white, so that it changes no colours. It may still change the opacity.</summary>
    public bool IsWhite => Tint.WithAlpha(255) == SKColors.White;

    public Ink Tinted(SKColor colour) => this with { Tint = Colours.Multiply(Tint, colour) };
}

/// <summary>The pixels that may be drawn on: those in <c>Bounds</c>. A corner radius also excludes the corners of <c>Rounded</c>.</summary>
internal readonly record struct ClipArea(SKRectI Bounds, SKRectI Rounded = default, float CornerRadius = 0)
{
    public ClipArea Within(SKRect area, float corner = 0)
    {
        var pixels = area.RoundedToPixels;
        var bounds = SKRectI.Intersect(Bounds, pixels);
        return corner > 0 ? new(bounds, pixels, MathF.Min(corner, Math.Min(pixels.Width, pixels.Height) / 2)) : this with { Bounds = bounds };
    }

    /// <summary>Returns the pixels of a row that lie within <c>Rounded</c> and its round corners. Ignores <c>Bounds</c>.</summary>
    public SKRectI RowAt(int y)
    {
        float rise = MathF.Max(0, CornerRadius - MathF.Min(y + 0.5f - Rounded.Top, Rounded.Bottom - y - 0.5f));
        int inset = (int)MathF.Round(CornerRadius - MathF.Sqrt(CornerRadius * CornerRadius - rise * rise));
        return new(Rounded.Left + inset, y, Rounded.Right - inset, y + 1);
    }

    public bool Contains(Vector2 pixel) => ((SKRect)Bounds).Contains(pixel.X, pixel.Y);

    public bool Meets(SKRect area) => ((SKRect)Bounds).IntersectsWith(area);
}
