namespace Art;

/// <summary>Verbs that paint text in the two styles of the game. Fonts use <c>pass=</c>, with which only the given layers are painted.</summary>
[Verbs]
public static class TextVerbs
{
    /// <summary>Paints light letters with a dark outline, in two layers.</summary>
    public static void Text(Step step)
    {
        var words = new Words(step);
        var canvas = step.Canvas;
        var ink = step.Colour("ink", step.Look.Ink);
        var face = step.Colours("fill", SKColors.White, Paints.Hex(0xFFE9B0));
        using var letters = words.Outline();
        PaintPasses(
            step,
            () => Lettering.Edge(canvas, letters, words.Size, ink),
            () => Lettering.Face(canvas, letters, words.Size, words.Baseline, face));
    }

    /// <summary>Paints gold letters in four layers: a dark line, a gold line, a coloured ground, and the lit letters.</summary>
    public static void Gold(Step step)
    {
        var words = new Words(step);
        var canvas = step.Canvas;
        var ground = step.Colour("ground", Paints.Hex(0x8C0A1E));
        var face = step.Colours("fill", Lettering.GoldFace);
        var metal = step.Look.MaterialNamed(step.Line.Text("metal") ?? "gold") ?? throw step.Line.Error($"unknown metal '{step.Line.Text("metal")}'");
        using var letters = words.Outline();
        PaintPasses(
            step,
            () => Lettering.GoldShadow(canvas, letters, words.Size, step.Look),
            () => Lettering.GoldRim(canvas, letters, words.Size, metal),
            () => Lettering.GoldGround(canvas, letters, words.Size, ground),
            () => Lettering.LitFace(canvas, letters, words.Size, words.Baseline, face));
    }

    private static void PaintPasses(Step step, params Action[] passes)
    {
        double[] chosen = step.Line.Numbers("pass");
        foreach (var (index, paint) in passes.Index())
            if (chosen is [] || chosen.Contains(index + 1))
                paint();
    }
}
