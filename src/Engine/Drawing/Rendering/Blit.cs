using Puppetry;

namespace Engine;

/// <summary>A picture that the <see cref="Blitter"/> is to draw, and how. Several threads may each draw some of its rows.</summary>
internal readonly unsafe struct Blit
{
    private readonly Pixels target, source;
    private readonly SKRect part;
    private readonly SKPointI offset;
    private readonly Matrix3x2 toSource;
    private readonly Shine shine;
    private readonly RowBlender blender;
    private readonly bool isOnlyMoved;

    /// <summary>Prepares to draw a part of a picture. Only those pixels of the area are drawn whose centres the part covers.</summary>
    public Blit(in Pixels target, SKRectI area, in Pixels source, SKRect part, in Matrix3x2 toTarget, in Ink ink, bool isOpaque)
    {
        this.target = target;
        this.source = source;
        this.part = SKRect.Intersect(part, SKRect.Create(source.Width, source.Height)); // the frame of a nine-slice may be wider than its picture
        shine = ink.Shine;
        blender = new(ink, isOpaque);
        isOnlyMoved = !shine.IsOn && toTarget is { M11: 1, M22: 1, M12: 0, M21: 0 } && toTarget.Translation == Vector2.Round(toTarget.Translation);
        if (isOnlyMoved)
            offset = new((int)toTarget.M31, (int)toTarget.M32);
        Area = Matrix3x2.Invert(toTarget, out toSource) ? area : default;
    }

    private Blit(in Pixels target, SKRectI area)
    {
        this.target = target;
        Area = area;
    }

    /// <summary>The pixels of the target to which the drawing is limited.</summary>
    public SKRectI Area { get; }

    /// <summary>The owner of the source's pixels, kept in memory until they are drawn. Null if they stay in memory anyway, as for a layer.</summary>
    public Raster? Picture { get; init; }

    /// <summary>A clip whose round corners cut off the ends of the rows, without smoothing. Without a corner radius, it has no effect.</summary>
    public ClipArea Frame { get; init; }

    public static Blit Clearing(in Pixels target, SKRectI area) => new(target, area);

    public void Draw(int top, int bottom)
    {
        var rows = Area with { Top = Math.Max(top, Area.Top), Bottom = Math.Min(bottom, Area.Bottom) };
        if (Frame.CornerRadius == 0)
            DrawRows(rows);
        else
            for (int y = rows.Top; y < rows.Bottom; y++)
                DrawRows(SKRectI.Intersect(rows, Frame.RowAt(y)));
    }

    private void DrawRows(SKRectI rows)
    {
        if (source.Width == 0)
            Clear(rows);
        else if (isOnlyMoved)
            Move(rows);
        else
            Resample(rows);
    }

    private void Clear(SKRectI rows)
    {
        for (int y = rows.Top; y < rows.Bottom; y++)
            new Span<uint>(target.Row(y) + rows.Left, rows.Width).Clear();
    }

    private void Move(SKRectI rows)
    {
        var covered = part.RoundedToPixels;
        covered.Offset(offset);
        rows.Intersect(covered);
        for (int y = rows.Top; y < rows.Bottom; y++)
            blender.Put(source.Row(y - offset.Y) + rows.Left - offset.X, target.Row(y) + rows.Left, rows.Width);
    }

    private void Resample(SKRectI rows)
    {
        var sampler = RowSampler.OfThisThread;
        var step = new Vector2(toSource.M11, toSource.M12);
        fixed (uint* row = sampler.RowFor(target.Width))
            for (int y = rows.Top; y < rows.Bottom; y++)
            {
                var start = Vector2.Transform(new(0.5f, y + 0.5f), toSource);
                float first = rows.Left, end = rows.Right;
                Narrow(ref first, ref end, start.X, step.X, part.Left, part.Right);
                Narrow(ref first, ref end, start.Y, step.Y, part.Top, part.Bottom);
                if (!(first < end))
                    continue;
                int left = (int)MathF.Ceiling(first), count = (int)MathF.Ceiling(end) - left;
                sampler.Sample(source, start + step * left - new Vector2(0.5f), step, row, count);
                if (shine.IsOn)
                    RowSampler.Light(row, count, new(left + 0.5f, y + 0.5f), shine);
                blender.Put(row, target.Row(y) + left, count);
            }
    }

    /// <summary>Narrows the range from first to end to the x for which start + step * x lies between low and high.</summary>
    private static void Narrow(ref float first, ref float end, float start, float step, float low, float high)
    {
        if (step != 0)
        {
            float a = (low - start) / step, b = (high - start) / step;
            first = MathF.Max(first, MathF.Min(a, b));
            end = MathF.Min(end, MathF.Max(a, b));
        }
        else if (start < low || start >= high)
            end = first;
    }
}
