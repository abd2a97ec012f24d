namespace Art;

/// <summary>The text of a line, set into its area: capitals in the middle of its height, shrunk as far as the line allows.</summary>
internal sealed class Words
{
    private readonly string text;
    private readonly float spacing, slant, arch, left;

    public Words(Step step)
    {
        var area = step.Area;
        text = step.Line.Word(1);
        (spacing, slant, arch) = (step.Number("spacing", 0), step.Number("slant", 0), step.Number("arch", 0));
        float wanted = step.Number("size", area.Height / Lettering.CapHeight, least: 1);
        Size = Math.Clamp(area.Width / WidthAt(wanted) * wanted, Math.Min(wanted, step.Number("least", wanted)), wanted);
        float width = WidthAt(Size), height = Size * Lettering.CapHeight;
        if (width > area.Width + 1 || height > area.Height + 1)
            step.Flaw($"the text \"{text}\" takes {width:0} x {height:0} and leaves its box of {area.Width:0} x {area.Height:0}");
        left = (area.Width - width) * step.Number("align", 0.5f);
        Baseline = area.MidY + height / 2;
    }

    public float Size { get; }
    public float Baseline { get; }

    public SKPath Outline()
    {
        using var letters = Shapes.Build(path =>
        {
            for (int i = 0; i < text.Length; i++)
            {
                float pen = left + Lettering.Width(text[..i], Size) + i * spacing * Size;
                using var letter = Lettering.Outline(text[i..(i + 1)], Size, new(pen, Baseline));
                path.AddPath(letter);
            }
        });
        return letters.Bent(slant, arch);
    }

    private float WidthAt(float size) => Lettering.Width(text, size) + (text.Length - 1) * spacing * size;
}
