namespace Engine;

/// <summary>Draws on a canvas whose pixels are in main memory: pictures with the <see cref="Blitter"/>, and everything else with Skia.</summary>
internal sealed class SoftwareRenderer : CanvasRenderer, IDisposable
{
    /// <summary>The largest corner radius, in pixels, for which a clip has a smooth edge. Larger corners are shown too briefly to need one.</summary>
    private const float LargestSmoothCorner = 128;

    private static readonly SKPaint Nothing = new() { Color = SKColors.Empty, BlendMode = SKBlendMode.Xor };

    private readonly Blitter blitter = new();
    private readonly SKPixmap map = new();
    private readonly List<SKSurface> layerSurfaces = []; // one for each level of nested layers, as large as the window
    private readonly Stack<(SKCanvas Canvas, Pixels Pixels, SKRectI Bounds, Ink Ink)> below = [];
    private Pixels target;
    private bool hasClipPath;

    /// <summary>Begins to draw, or returns false if the canvas is not in main memory, has a matrix or clip, or an unsupported pixel format.</summary>
    public bool TryBegin(SKCanvas canvas)
    {
        if (canvas.Context != null || canvas.TotalMatrix != SKMatrix.Identity || canvas.SaveCount > 1 || canvas.Surface is not { } surface)
            return false;
        canvas.DrawRect(0, 0, 1, 1, Nothing); // gives the canvas pixels of its own, if it still shares them with a snapshot
        if (!surface.PeekPixels(map) || !Pixels.CanHold(map) || canvas.DeviceClipBounds != map.Rect)
            return false;
        if (map.Width != target.Width || map.Height != target.Height)
            Dispose();
        target = new(map);
        blitter.Begin();
        Begin(canvas);
        return true;
    }

    public override void End()
    {
        blitter.Finish();
        base.End();
    }

    /// <summary>Returns the canvas for Skia, which draws immediately. So the pictures that the blitter has collected are drawn first.</summary>
    public override SKCanvas CanvasAt(in Matrix3x2 toPixels)
    {
        blitter.Finish();
        return base.CanvasAt(toPixels);
    }

    public override void Draw(Raster picture, SKRect part, in Matrix3x2 toPixels, in Ink ink)
    {
        var area = SKRectI.Intersect(Clip.Bounds, SKRectI.Create(target.Width, target.Height));
        area.Intersect(SKRect.Inflate(toPixels.MapRect(part), 1, 1).RoundedToPixels);
        if (hasClipPath || !RowSampler.CanRead(picture.Pixels))
            base.Draw(picture, part, toPixels, ink);
        else if (Clip.CornerRadius > LargestSmoothCorner)
            Put(area, picture, part, toPixels, ink, frame: Clip);
        else if (Clip.CornerRadius > 0)
            DrawRounded(area, picture, part, toPixels, ink);
        else
            Put(area, picture, part, toPixels, ink);
    }

    public override void DrawStamps(Raster picture, SKRect area, ReadOnlySpan<Stamp> stamps, in Matrix3x2 toPixels, in Ink ink)
    {
        var toStamp = Geometry.RectToRect(picture.Bounds, area);
        foreach (var stamp in stamps)
            Draw(picture, picture.Bounds, toStamp * stamp.ToPaper * toPixels, ink.Tinted(stamp.Tint));
    }

    public override void BeginClip(SKPath shape, in Matrix3x2 toPixels)
    {
        base.BeginClip(shape, toPixels);
        hasClipPath = true;
    }

    public override void EndClip()
    {
        base.EndClip();
        hasClipPath = false;
    }

    public override void BeginLayer(SKRectI bounds, in Ink ink)
    {
        if (layerSurfaces.Count == below.Count)
            layerSurfaces.Add(SKSurface.Create(new SKImageInfo(target.Width, target.Height)));
        var surface = layerSurfaces[below.Count];
        bounds.Intersect(SKRectI.Create(target.Width, target.Height));
        below.Push((Canvas, target, bounds, ink));
        surface.PeekPixels(map);
        ChangeTo(surface.Canvas, new(map));
        blitter.Draw(Blit.Clearing(target, bounds));
    }

    public override void EndLayer()
    {
        var layer = target;
        var (canvas, pixels, bounds, ink) = below.Pop();
        ChangeTo(canvas, pixels);
        blitter.Draw(new(target, bounds, layer, bounds, Matrix3x2.Identity, ink, isOpaque: false));
    }

    public void Dispose()
    {
        layerSurfaces.ForEach(static surface => surface.Dispose());
        layerSurfaces.Clear();
    }

    private void ChangeTo(SKCanvas canvas, Pixels pixels)
    {
        base.End();
        Begin(canvas);
        target = pixels;
    }

    private void Put(SKRectI area, Raster picture, SKRect part, in Matrix3x2 toPixels, in Ink ink, in ClipArea frame = default) =>
        blitter.Draw(new(target, area, picture.Pixels, part, toPixels, ink, picture.IsOpaque) { Frame = frame, Picture = picture });

    /// <summary>Draws a picture in a clip with round corners. Only the four corners need Skia's smooth clip; the blitter draws the rest.</summary>
    private void DrawRounded(SKRectI area, Raster picture, SKRect part, in Matrix3x2 toPixels, in Ink ink)
    {
        var frame = Clip.Rounded;
        int corner = (int)MathF.Ceiling(Clip.CornerRadius);
        ReadOnlySpan<int> x = [frame.Left, frame.Left + corner, frame.Right - corner, frame.Right];
        ReadOnlySpan<int> y = [frame.Top, frame.Top + corner, frame.Bottom - corner, frame.Bottom];
        Put(SKRectI.Intersect(area, new(x[0], y[1], x[3], y[2])), picture, part, toPixels, ink);
        for (int row = 0; row < 3; row += 2)
            for (int column = 0; column < 3; column++)
            {
                var cell = SKRectI.Intersect(area, new(x[column], y[row], x[column + 1], y[row + 1]));
                if (column == 1)
                    Put(cell, picture, part, toPixels, ink);
                else if (cell is { Width: > 0, Height: > 0 })
                    DrawCorner(cell, picture, part, toPixels, ink);
            }
    }

    private void DrawCorner(SKRectI cell, Raster picture, SKRect part, in Matrix3x2 toPixels, in Ink ink)
    {
        var fullClip = Clip;
        Enter(fullClip with { Bounds = cell });
        base.Draw(picture, part, toPixels, ink);
        Enter(fullClip);
    }
}
