using System.Numerics;
using System.Runtime.CompilerServices;

namespace Art;

/// <summary>Lights flat shapes so that they look solid: calculates heights from their outlines, and from these the light on each pixel.</summary>
public static class Lit
{
    /// <summary>The factor by which shapes are painted and lit larger than in the result, for smooth edges.</summary>
    public const int Supersampling = 2;

    /// <summary>The default opacity of the shadow that a layer casts on those below it.</summary>
    public const float Contact = 0.6f;

    /// <summary>Draws flat shapes onto a layer of their own, lights them, and draws the layer. Rotating the canvas does not turn the light.</summary>
    /// <param name="area">An area that contains everything that is drawn.</param>
    public static void Draw(SKCanvas canvas, SKRect area, Relief relief, Action<SKCanvas> flat, float contact = Contact)
    {
        var matrix = canvas.TotalMatrix;
        float scale = matrix.MapRadius(1);
        var pixels = SKRectI.Ceiling(matrix.MapRect(area), outwards: true);
        using var layer = Bitmaps.Paint(pixels, Supersampling, aside =>
        {
            aside.Concat(matrix);
            flat(aside);
        });
        var extent = layer.Extent();
        Shade(layer, extent, relief, scale * Supersampling);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ResetMatrix();
        Put(canvas, layer, extent, pixels, scale, relief.Material.Shadow.Faded(contact));
    }

    /// <summary>Draws a lit shape. The paint gives its colour, and can be left out for metals, which have their own.</summary>
    public static void Fill(SKCanvas canvas, SKPath shape, Relief relief, SKPaint? paint = null, float contact = Contact)
    {
        using var plain = Paints.Fill(SKColors.White);
        Draw(canvas, shape.TightBounds.Grown(1 + (paint?.StrokeWidth ?? 0)), relief, flat => flat.DrawPath(shape, paint ?? plain), contact);
    }

    /// <summary>Draws a lit layer, with a soft shadow on what is already painted. The shadow does not fall on transparent areas.</summary>
    /// <param name="extent">The part of the layer that is painted.</param>
    /// <param name="scale">How many pixels of the canvas a unit of the drawing takes.</param>
    public static void Put(SKCanvas canvas, SKBitmap layer, SKRectI extent, SKRect place, float scale, SKColor shadow)
    {
        DrawShadow(canvas, layer, extent, place, scale, shadow);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(Covered(layer, extent, place).Grown(1));
        canvas.Put(layer, place);
    }

    /// <summary>Draws only the shadow of a layer, on what is already painted.</summary>
    public static void DrawShadow(SKCanvas canvas, SKBitmap layer, SKRectI extent, SKRect place, float scale, SKColor shadow)
    {
        if (shadow.Alpha > 0 && Covered(layer, extent, place) is { IsEmpty: false } covered)
        {
            using var filter = SKImageFilter.CreateDropShadowOnly(2 * scale, 4 * scale, 4 * scale, 4 * scale, shadow);
            using var paint = new SKPaint { BlendMode = SKBlendMode.SrcATop, ImageFilter = filter };
            using var restore = new SKAutoCanvasRestore(canvas);
            covered.Offset(2 * scale, 4 * scale);
            canvas.ClipRect(covered.Grown(11 * scale));
            canvas.Put(layer, place, paint);
        }
    }

    /// <summary>Lights the flat shape in a bitmap, and replaces its pixels.</summary>
    /// <param name="scale">How many pixels of the bitmap a unit of the drawing takes.</param>
    public static void Shade(SKBitmap layer, SKRectI extent, Relief relief, float scale)
    {
        if (extent.IsEmpty)
            return;
        float size = relief.Size * scale;
        int softness = relief.Profile == Profile.Puff ? 1 : Math.Max(1, (int)(size / 9)), margin = softness + 2;
        using Grid coverage = Grid.Coverage(layer, extent, margin), depth = Distance.ToEdge(coverage);
        using var heights = relief.Profile == Profile.Puff ? Balloon(coverage, relief.Size) : Bevel(depth, relief.Profile, size);
        heights.Blur(softness);
        float edge = relief.Profile == Profile.Puff ? coverage.Width / 24f + 2 : size * 0.6f;
        var pixels = new Pixels(layer, extent);
        for (int y = 0; y < extent.Height; y++)
            ShadeRow(pixels.Row(y), heights, depth, margin, y + margin, edge, relief.Material);
    }

    [MethodImpl(HotPath.Loop)]
    private static void ShadeRow(Span<uint> pixels, Grid heights, Grid depths, int margin, int y, float edge, Material material)
    {
        for (int x = 0; x < pixels.Length; x += Floats.Count)
        {
            var flat = Lanes.Read(pixels[x..]);
            if (flat == Vector<uint>.Zero)
                continue;
            int i = y * heights.Width + margin + x;
            var normals = Normals.Of(heights[i - 1] - heights[i + 1], heights[i - heights.Width] - heights[i + heights.Width]);
            material.ShadePixels(flat, normals, (depths[i] / edge).Saturated()).WriteTo(pixels[x..]);
        }
    }

    /// <summary>Returns the area that the painted part of a layer covers. Drawing only this is faster, since most layers are nearly empty.</summary>
    private static SKRect Covered(SKBitmap layer, SKRectI extent, SKRect place) =>
        SKMatrix.CreateScaleTranslation(place.Width / layer.Width, place.Height / layer.Height, place.Left, place.Top).MapRect(extent);

    private static Grid Balloon(Grid coverage, float factor)
    {
        var heights = coverage.Inflated();
        heights.Change(bulge => factor * Vector.SquareRoot(2 * bulge));
        return heights;
    }

    private static Grid Bevel(Grid depth, Profile profile, float size)
    {
        var heights = depth.Copy();
        heights.Change(distance =>
        {
            var fraction = Vector.Min(distance / size, Floats.One);
            return size * (profile == Profile.Round ? Vector.SquareRoot(fraction * (new Floats(2) - fraction)) : 0.9f * fraction);
        });
        return heights;
    }
}
