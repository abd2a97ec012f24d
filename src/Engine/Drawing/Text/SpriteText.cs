namespace Engine;

/// <summary>Shows a line of text in a <see cref="SpriteFont"/>, such as a number. <see cref="SetText"/> allocates no memory.</summary>
public class SpriteText : Writing
{
    private readonly TextBuffer buffer = new();

    public SpriteText(SpriteFont font, string text = "")
    {
        Font = font;
        Text = text;
    }

    /// <summary>Uses the font at this address in the loaded bundles, or a placeholder if there is none.</summary>
    public SpriteText(string address, string text = "") : this(Content.Get<SpriteFont>(address), text) { }

    public SpriteFont Font { get; set; }

    /// <summary>The size of the characters in canvas pixels. If null, the font's own size is used.</summary>
    public float? FontSize { get; set; }

    /// <summary>The extra space between two characters, in pixels of the font.</summary>
    public float Spacing { get; set; }

    public override string Text
    {
        get => buffer.Text;
        set => buffer.Text = value;
    }

    public override Vector2 PreferredSize => new Vector2(WidthOf(Characters), Font.Size) * Enlargement;

    protected ReadOnlySpan<char> Characters => buffer.Characters;

    protected virtual float Enlargement => FontSize / Font.Size ?? 1;

    public override void SetText(ReadOnlySpan<char> text) => buffer.Set(text);

    protected internal override void OnDraw(Painter painter)
    {
        var (corner, shrink) = PlaceInSteps();
        DrawLine(painter, Characters, corner with { Y = Size.Y / 2 }, shrink * Enlargement);
    }

    /// <summary>Returns the width of a line, in pixels of the font.</summary>
    protected float WidthOf(ReadOnlySpan<char> line)
    {
        float width = Spacing * Math.Max(0, line.Length - 1);
        foreach (char character in line)
            width += Font.AdvanceOf(character);
        return width;
    }

    /// <param name="start">The middle of the line's left end, from the node's upper left corner, y downwards.</param>
    protected void DrawLine(Painter painter, ReadOnlySpan<char> line, Vector2 start, float scale)
    {
        var pen = start + new Vector2(0, Font.CapHeight * scale / 2);
        for (int pass = 0; pass < Font.PassCount; pass++)
            DrawPass(painter.OfFixedSizes(), line, pass, pen, scale);
    }

    private void DrawPass(Painter painter, ReadOnlySpan<char> line, int pass, Vector2 pen, float scale)
    {
        foreach (char character in line)
        {
            float advance = Font.AdvanceOf(character);
            if (!Font.Glyphs.TryGetValue(character, out var glyph))
                ShowMissing(painter, character, pen, new Vector2(advance, Font.CapHeight) * scale);
            else if (pass < glyph.Passes.Length)
            {
                var (sprite, offset) = glyph.Passes[pass];
                painter.Draw(sprite, Geometry.Rect(pen + (offset + new Vector2((advance - glyph.Advance) / 2, 0)) * scale, sprite.Size * scale));
            }
            pen.X += (advance + Spacing) * scale;
        }
    }

    /// <summary>Draws a placeholder for a character that the font lacks, and reports it. Without it, "5K" might be read as "5".</summary>
    private void ShowMissing(Painter painter, char character, Vector2 pen, Vector2 size)
    {
        if (character == ' ')
            return;
        if (Font.Glyphs.Count > 0) // an empty font would need a report for every character
            Stage.ReportOnce($"A sprite font has no '{character}'");
        painter.Draw(Sprite.Chequer, Geometry.Rect(pen - size with { X = 0 }, size));
    }
}
