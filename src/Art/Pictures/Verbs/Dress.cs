namespace Art;

/// <summary>
/// Reshapes a shape, and paints it with its shadow, outline and fill, as the settings of its recipe line say. Then paints the lines that are indented
/// under that line, clipped to the shape.
/// </summary>
public static class Dress
{
    /// <param name="outline">The shape before it is reshaped. It is disposed here.</param>
    /// <param name="span">The area that the colours of the fill span, or null for that of the shape.</param>
    public static void Paint(Step step, SKPath outline, SKRect? span = null)
    {
        using var shape = Reshaped(step, outline);
        var canvas = step.Canvas;
        var relief = ReliefOf(step);
        PaintBeneath(step, shape, showsThrough: relief is { Material.IsTransparent: true });
        Fill(step, shape, span ?? shape.TightBounds, relief);

        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ClipPath(shape, antialias: true);
        step.PaintChildren();
        if (step.Number("sunk", 0) is > 0 and var depth)
            canvas.Paint(shape, Paints.Line(step.Look.Shadow.Faded(0.66f), depth * 2.4f).Blurred(depth * 0.9f), new(depth * 0.3f, depth * 0.7f));
    }

    private static void PaintBeneath(Step step, SKPath shape, bool showsThrough)
    {
        var canvas = step.Canvas;
        using var restore = new SKAutoCanvasRestore(canvas);
        if (showsThrough)
            canvas.ClipPath(shape, SKClipOperation.Difference, antialias: true);
        if (step.Has("shadow") && step.Numbers("shadow", 0, 6, 0.6f) is [var down, var blur, var strength])
            canvas.DropShadow(shape, step.Look.Shadow, down, blur, strength);
        var lineColour = step.Colour("ink", step.Look.Ink);
        if (step.Number("line", 0) is > 0 and var line)
            canvas.Paint(shape, Paints.Line(lineColour, 2 * line));
    }

    private static SKPath Reshaped(Step step, SKPath shape)
    {
        float[] dashes = step.Numbers("dash", 0, 0);
        if (step.Has("taper"))
        {
            using var spine = shape;
            float[] widths = Array.ConvertAll(step.Line.Numbers("taper"), width => (float)width);
            shape = widths.Length > 1 ? spine.Tapered(widths) : throw step.Line.Error("taper: expected two or more widths");
        }
        Change("stroke", width => shape.Traced(width, dashes));
        Change("grow", margin => shape.Fattened(margin));
        Change("plate", margin => shape.Plate(margin));
        Change("band", width => shape.Band(width));
        Change("depth", depth => shape.Extruded(depth));
        return shape;

        void Change(string setting, Func<float, SKPath> change)
        {
            if (step.Number(setting, 0, least: 0) is not (> 0 and var amount))
                return;
            using var before = shape;
            shape = change(amount);
        }
    }

    private static void Fill(Step step, SKPath shape, SKRect span, Relief? relief)
    {
        var colours = step.Colours("fill", relief != null ? [SKColors.White] : []);
        if (colours is [])
            return;
        using var paint = Paints.Fill(Grained(step, Gradient(step, colours, span))).Blurred(step.Number("soft", 0));
        if (relief is { } lit)
            Lit.Fill(step.Canvas, shape, lit, paint, step.Number("contact", 0));
        else
            step.Canvas.DrawPath(shape, paint);
    }

    private static Relief? ReliefOf(Step step) =>
        !step.Has("lit") ? null : Relief.Find(step.Line.Text("lit")!, step.Look)
            ?? throw step.Line.Error($"lit={step.Line.Text("lit")}: {step.Look.ReliefHint}, such as lit=round,8,satin");

    private static SKShader Gradient(Step step, SKColor[] colours, SKRect span)
    {
        if (colours is [var only])
            return SKShader.CreateColor(only);
        float[]? stops = step.Has("stops") ? step.Numbers("stops", [.. colours.Select(_ => 1f)]) : null;
        var unit = SKMatrix.CreateScaleTranslation(span.Width, span.Height, span.Left, span.Top);
        var middle = new SKPoint(0.5f, 0.5f);
        if (step.Has("radial") && step.Numbers("radial", 0.5f, 0.5f, 0.5f) is [var radius, var x, var y])
            return SKShader.CreateRadialGradient(new(x, y), radius, colours, stops, SKShaderTileMode.Clamp, unit);
        if (step.Has("sweep"))
            return SKShader.CreateSweepGradient(middle, colours, stops, unit);
        float angle = float.DegreesToRadians(step.Number("angle", 90));
        SKPoint from = Shapes.OnCircle(middle, -0.5f, angle), to = Shapes.OnCircle(middle, 0.5f, angle);
        return SKShader.CreateLinearGradient(from, to, colours, stops, SKShaderTileMode.Clamp, unit);
    }

    private static SKShader Grained(Step step, SKShader ground) => step.Has("veins") && step.Numbers("grain", 0.005f, 0.14f) is [var across, var down]
        ? Paints.Grain(ground, step.Colour("veins", default), new(across, down))
        : ground;
}
