namespace Art;

/// <summary>Applies the settings that any line may have, such as <c>turn=</c> or <c>blur=</c>, to a line and those under it.</summary>
internal static class StepSettings
{
    private static readonly Dictionary<string, SKBlendMode> Blends = new()
    {
        ["over"] = SKBlendMode.SrcOver,
        ["add"] = SKBlendMode.Plus,
        ["multiply"] = SKBlendMode.Multiply,
        ["soft"] = SKBlendMode.SoftLight,
        ["atop"] = SKBlendMode.SrcATop,
        ["erase"] = SKBlendMode.DstOut,
        ["mask"] = SKBlendMode.DstIn,
    };

    /// <summary>The colour matrix for <c>dull=yes</c>, which makes a disabled button violet-grey.</summary>
    private static readonly float[] Dull = [.26f, .22f, .10f, 0, .06f, .20f, .22f, .10f, 0, .03f, .26f, .26f, .18f, 0, .12f, 0, 0, 0, 1, 0];

    /// <summary>Applies the line's settings to the canvas. The caller must restore the canvas afterwards.</summary>
    public static void Apply(Step step)
    {
        var middle = step.Area.Centre();
        float[] shift = step.Numbers("shift", 0, 0), scale = step.Numbers("scale", 1, float.NaN);
        step.Canvas.Translate(shift[0], shift[1]);
        step.Canvas.RotateDegrees(step.Number("turn", 0), middle.X, middle.Y);
        step.Canvas.Scale(scale[0], float.IsNaN(scale[1]) ? Math.Abs(scale[0]) : scale[1], middle.X, middle.Y);
        BeginLayer(step);
    }

    private static void BeginLayer(Step step)
    {
        float opacity = step.Number("opacity", 1), across = step.Numbers("blur", 0, -1)[0], down = step.Numbers("blur", 0, across)[1];
        string? blend = step.Line.Text("blend");
        using var colours = ColourFilter(step);
        using var blur = across + down > 0 ? SKImageFilter.CreateBlur(across, down) : null;
        if (opacity == 1 && blend == null && colours == null && blur == null)
            return;
        if (!Blends.TryGetValue(blend ?? "over", out var mode))
            throw step.Line.Error($"blend={blend}: expected one of {string.Join(' ', Blends.Keys)}");
        using var layer = new SKPaint { Color = SKColors.White.Faded(opacity), BlendMode = mode, ColorFilter = colours, ImageFilter = blur };
        step.Canvas.SaveLayer(layer);
    }

    private static SKColorFilter? ColourFilter(Step step)
    {
        bool dull = step.Has("dull");
        bool tinted = step.Has("tint");
        if (dull)
            return SKColorFilter.CreateColorMatrix(Dull);
        return tinted ? SKColorFilter.CreateBlendMode(step.Colour("tint", default), SKBlendMode.SrcATop) : null;
    }
}
