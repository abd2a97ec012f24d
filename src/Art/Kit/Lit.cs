using System.Numerics;

namespace Art;

/// <summary>
/// Where the look of the whole game comes from: the outline of a flat shape gives a height, the height gives normals, and
/// the normals meet one fixed light.
/// </summary>
public static class Lit
{
    /// <summary>Shapes are lit at twice their size, for smooth edges.</summary>
    public const int Fineness = 2;

    /// <summary>The usual strength of the shadow that a layer throws on those below it.</summary>
    public const float Contact = 0.6f;

    private const int Margin = 3;

    /// <summary>Draws flat shapes aside, lights them and puts them down. The canvas may be turned: the light stays where it is.</summary>
    /// <param name="area">Holds all that is drawn.</param>
    public static void Draw(SKCanvas canvas, SKRect area, Relief relief, Action<SKCanvas> flat, float contact = Contact)
    {
        var matrix = canvas.TotalMatrix;
        float scale = matrix.MapRadius(1);
        var pixels = SKRectI.Ceiling(matrix.MapRect(area), outwards: true);
        using var layer = Bitmaps.Paint(pixels, Fineness, aside =>
        {
            aside.Concat(matrix);
            flat(aside);
        });
        Shade(layer, relief, scale * Fineness);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ResetMatrix();
        Put(canvas, layer, SKRect.Create(pixels.Left, pixels.Top, pixels.Width, pixels.Height), scale, contact);
    }

    /// <summary>One shape; a metal needs no paint.</summary>
    public static void Fill(SKCanvas canvas, SKPath shape, Relief relief, SKPaint? paint = null, float contact = Contact)
    {
        using var plain = Paints.Fill(SKColors.White);
        Draw(canvas, shape.TightBounds.Grown(1 + (paint?.StrokeWidth ?? 0)), relief, flat => flat.DrawPath(shape, paint ?? plain), contact);
    }

    /// <summary>Puts a lit layer down, with a soft shadow on what is already there and on nothing else.</summary>
    /// <param name="scale">How long a unit of the drawing is on this canvas.</param>
    public static void Put(SKCanvas canvas, SKBitmap layer, SKRect place, float scale, float contact = Contact)
    {
        PutShadow(canvas, layer, place, scale, contact);
        canvas.Put(layer, place);
    }

    /// <summary>That shadow alone.</summary>
    public static void PutShadow(SKCanvas canvas, SKBitmap layer, SKRect place, float scale, float contact = Contact)
    {
        if (contact > 0 && layer.Extent() is { IsEmpty: false } extent)
        {
            var colour = new SKColor(0x20, 0x06, 0x14, (byte)(contact * 255));
            using var filter = SKImageFilter.CreateDropShadowOnly(2 * scale, 4 * scale, 4 * scale, 4 * scale, colour);
            using var shadow = new SKPaint { BlendMode = SKBlendMode.SrcATop, ImageFilter = filter };
            using var restore = new SKAutoCanvasRestore(canvas);
            float shrink = place.Width / layer.Width;
            canvas.ClipRect(SKMatrix.CreateScaleTranslation(shrink, shrink, place.Left, place.Top).MapRect(extent).Grown(18 * scale));
            canvas.Put(layer, place, shadow);
        }
    }

    /// <summary>Lights a bitmap in place.</summary>
    /// <param name="scale">Its pixels to a unit of the drawing.</param>
    public static void Shade(SKBitmap layer, Relief relief, float scale)
    {
        var extent = layer.Extent();
        if (extent.IsEmpty)
            return;
        var coverage = Grid.Coverage(layer, extent, Margin);
        var depth = coverage.Depth();
        float size = relief.Size * scale, edge = relief.Profile == Profile.Puff ? coverage.Width / 24f + 2 : size * 0.6f;
        float[] heights = (relief.Profile == Profile.Puff ? Balloon(coverage, relief.Size) : Bevel(depth, relief.Profile, size)).Values;
        for (int y = 0, width = coverage.Width; y < extent.Height; y++)
        {
            var row = layer.Row(extent.Top + y).Slice(extent.Left, extent.Width);
            for (int x = 0, i = (y + Margin) * width + Margin; x < row.Length; x++, i++)
            {
                if (row[x] == 0)
                    continue;
                var normal = Vector3.Normalize(new(heights[i - 1] - heights[i + 1], heights[i - width] - heights[i + width], 2));
                row[x] = Pixel(relief.Material.Answer(ColourOf(row[x]), normal, Math.Min(depth.Values[i] / edge, 1)), row[x] >> 24);
            }
        }
    }

    internal static uint Pixel(Rgb colour, uint alpha)
    {
        return alpha << 24 | Part(colour.B) << 16 | Part(colour.G) << 8 | Part(colour.R);

        uint Part(float value) => (uint)(Math.Clamp(value, 0, 1) * alpha + 0.5f);
    }

    private static Rgb ColourOf(uint pixel) => new Rgb(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) * (1f / Math.Max(1, pixel >> 24));

    private static Grid Balloon(Grid coverage, float factor)
    {
        var heights = coverage.Inflated().Map(bulge => factor * MathF.Sqrt(2 * Math.Max(bulge, 0)));
        heights.Blur(1);
        return heights;
    }

    private static Grid Bevel(Grid depth, Profile profile, float size)
    {
        var heights = depth.Map(distance =>
        {
            float way = Math.Min(distance / size, 1);
            return size * (profile == Profile.Round ? MathF.Sqrt(way * (2 - way)) : 0.9f * way);
        });
        heights.Blur(Math.Max(1, (int)(size / 9)));
        return heights;
    }
}
