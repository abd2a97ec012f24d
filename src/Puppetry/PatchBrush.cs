using System.Numerics;

namespace Puppetry;

/// <summary>Draws the patchs of a pose by the drawing library: for a graphics card, and for pictures that are made once.</summary>
internal static class PatchBrush
{
    private const int BandStops = 17;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private static readonly SKShader Band = SKShader.CreateLinearGradient(new(-1, 0), new(1, 0),
        [.. Enumerable.Range(0, BandStops).Select(stop => Light(Shine.Strength(2f * stop / (BandStops - 1) - 1)))], SKShaderTileMode.Clamp);

    /// <summary>The paint brings the opacity of the whole puppet, and is left as it came.</summary>
    public static void Draw(SKCanvas canvas, SKPaint paint, SKImage picture, in Placement placement)
    {
        var plain = paint.Color;
        var area = SKRect.Create(picture.Width, picture.Height);
        canvas.Save();
        canvas.Concat(ToSkia(placement.Matrix));
        paint.Color = plain.WithAlpha((byte)(plain.Alpha * placement.Opacity));
        if (placement.Shine is { Flash: 0, Band: null })
            canvas.DrawImage(picture, area, Smooth, paint);
        else
            DrawShining(canvas, paint, picture, area, placement.Shine);
        canvas.Restore();
        paint.Color = plain;
    }

    private static void DrawShining(SKCanvas canvas, SKPaint paint, SKImage picture, SKRect area, in Shine shine)
    {
        var blend = paint.BlendMode;
        canvas.SaveLayer(area, paint);
        canvas.DrawImage(picture, area, Smooth);
        canvas.DrawColor(Light(shine.Flash), SKBlendMode.SrcATop);
        if (shine.Band is { } toBand && Matrix3x2.Invert(toBand, out var fromBand))
        {
            canvas.Concat(ToSkia(fromBand));
            (paint.Color, paint.Shader, paint.BlendMode) = (SKColors.White, Band, SKBlendMode.SrcATop);
            canvas.DrawPaint(paint);
            (paint.Shader, paint.BlendMode) = (null, blend);
        }
        canvas.Restore();
    }

    private static SKColor Light(float strength) => Shine.Colour.WithAlpha((byte)(255 * strength));

    private static SKMatrix ToSkia(Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
