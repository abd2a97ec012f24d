namespace Art;

/// <summary>Turns paths into brush strokes, whose width changes along the path.</summary>
public static class Taper
{
    private const float Stride = 1.5f;
    private const int MinSteps = 32, CapCorners = 32;

    /// <summary>Returns the path as a brush stroke. The widths are spread evenly along each piece, so 0, 8, 0 is pointed at both ends.</summary>
    public static SKPath Tapered(this SKPath path, float[] widths) => Shapes.Build(strokes =>
    {
        using var piece = new SKPathMeasure(path, forceClosed: false, resScale: 4);
        do
        {
            if (piece.Length > 0)
                strokes.AddPoly(OutlineOf(piece, widths), close: true);
        }
        while (piece.NextContour());
    });

    /// <summary>Returns the outline of a stroke: along one side, round the far end, back along the other side, and round the near end.</summary>
    private static SKPoint[] OutlineOf(SKPathMeasure piece, float[] widths)
    {
        int steps = Math.Max(MinSteps, (int)(piece.Length / Stride));
        Dab[] dabs = [.. Enumerable.Range(0, steps + 1).Select(step => DabAt(piece, (float)step / steps, widths))];
        return
        [
            .. dabs.Select(dab => dab.Edge(-0.5f)),
            .. Cap(dabs[^1], from: -0.5f),
            .. Enumerable.Reverse(dabs).Select(dab => dab.Edge(0.5f)),
            .. Cap(dabs[0], from: 0.5f),
        ];
    }

    private static IEnumerable<SKPoint> Cap(Dab end, float from) =>
        Enumerable.Range(1, end.Radius > 0 ? CapCorners - 1 : 0).Select(corner => end.Edge(from + (float)corner / CapCorners));

    private static Dab DabAt(SKPathMeasure piece, float progress, float[] widths)
    {
        piece.GetPositionAndTangent(progress * piece.Length, out var middle, out var tangent);
        return new(middle, MathF.Atan2(tangent.Y, tangent.X), Math.Max(0, WidthAt(progress, widths)) / 2);
    }

    /// <summary>Returns the width at a point of the stroke, from a smooth curve through all widths. An end with a width of 0 is pointed.</summary>
    private static float WidthAt(float progress, float[] widths)
    {
        float place = progress * (widths.Length - 1);
        int before = Math.Min((int)place, widths.Length - 2);
        float t = place - before, rise = widths[before + 1] - widths[before];
        float leaving = before == 0 ? rise : (widths[before + 1] - widths[before - 1]) / 2;
        float arriving = before + 2 == widths.Length ? rise : (widths[before + 2] - widths[before]) / 2;
        return widths[before] + t * rise + t * (1 - t) * float.Lerp(leaving - rise, rise - arriving, t);
    }

    private readonly record struct Dab(SKPoint Middle, float Heading, float Radius)
    {
        public SKPoint Edge(float halfTurns) => Shapes.OnCircle(Middle, Radius, Heading + halfTurns * MathF.PI);
    }
}
