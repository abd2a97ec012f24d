namespace Art;

/// <summary>Words in the game's two dresses. For a font, <c>pass=</c> paints one layer of the dress alone.</summary>
[Verbs]
public static class TextVerbs
{
    /// <summary>A light face with a dark line round it; two passes.</summary>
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

    /// <summary>Dark line, gold line, coloured ground and lit letters; four passes.</summary>
    public static void Gold(Step step)
    {
        var words = new Words(step);
        var canvas = step.Canvas;
        var ground = step.Colour("ground", Paints.Hex(0x8C0A1E));
        var face = step.Colours("fill", Lettering.GoldFace);
        var metal = step.Look.MaterialNamed(step.Line.Text("metal") ?? "gold") ?? throw step.Line.Error("there is no such metal");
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
