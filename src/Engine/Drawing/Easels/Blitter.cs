using Puppetry;

namespace Engine;

/// <summary>
/// Puts pictures on pixels in memory. The drawing library copies as fast as this, but needs about ten times as long for whatever
/// is scaled, turned, tinted or added as light, and a game is full of that.
/// </summary>
internal sealed unsafe class Blitter
{
    private readonly RowSampler sampler = new();
    private uint[] sampled = [];

    /// <summary>Draws on those pixels of the area whose middles the part covers.</summary>
    public void Draw(in Pixels target, SKRectI area, in Pixels source, SKRect part, in Matrix3x2 toTarget, in Ink ink, bool isOpaque = false)
    {
        part.Intersect(SKRect.Create(source.Width, source.Height)); // a frame may be wider than its picture
        var blender = new RowBlender(ink, isOpaque);
        if (!ink.Shine.IsOn && toTarget is { M11: 1, M22: 1, M12: 0, M21: 0 } && toTarget.Translation == Vector2.Round(toTarget.Translation))
            Shift(target, area, source, part.Whole, new((int)toTarget.M31, (int)toTarget.M32), blender);
        else if (Matrix3x2.Invert(toTarget, out var toSource))
            Resample(target, area, source, part, toSource, ink.Shine, blender);
    }

    private static void Shift(in Pixels target, SKRectI area, in Pixels source, SKRectI part, SKPointI by, in RowBlender blender)
    {
        part.Offset(by);
        area.Intersect(part);
        for (int y = area.Top; y < area.Bottom; y++)
            blender.Put(source.Row(y - by.Y) + area.Left - by.X, target.Row(y) + area.Left, area.Width);
    }

    private void Resample(in Pixels target, SKRectI area, in Pixels source, SKRect part, in Matrix3x2 toSource, in Shine shine, in RowBlender blender)
    {
        if (sampled.Length < RowSampler.RoomFor(target.Width))
            sampled = new uint[RowSampler.RoomFor(target.Width)];
        var step = new Vector2(toSource.M11, toSource.M12);
        fixed (uint* row = sampled)
            for (int y = area.Top; y < area.Bottom; y++)
            {
                var start = Vector2.Transform(new(0.5f, y + 0.5f), toSource);
                float first = area.Left, end = area.Right;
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

    /// <summary>Keeps those x for which start + step * x lies between low and high.</summary>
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
