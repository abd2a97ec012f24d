namespace Engine;

/// <summary>A text in letters.</summary>
public class Label(TextStyle style, string text = "") : Writing
{
    public override string Text { get; set; } = text;

    public TextStyle Style { get; set; } = style;

    /// <summary>A text wider than <see cref="Writing.MaxWidth"/> breaks into lines of even length.</summary>
    public bool Wraps { get; set; }

    /// <summary>Tags in the text count. Never for what a player has typed.</summary>
    public bool IsRich { get; set; }

    public override Vector2 PreferredSize => new(OffsetOf(Text.Length), Style.Size);

    /// <summary>For a caret: how far from the left end of a single line the character with this index begins.</summary>
    public float OffsetOf(int index)
    {
        using var font = new SKFont(Style.Face, Style.Size);
        return font.MeasureText(Text.AsSpan(0, index));
    }

    /// <summary>The caret's index nearest to an offset from the left end of a single line.</summary>
    public int IndexAt(float offset) => Enumerable.Range(0, Text.Length + 1).MinBy(index => MathF.Abs(OffsetOf(index) - offset));

    protected internal override void OnDraw(Painter painter)
    {
        var (corner, shrink) = Place();
        using var font = new SKFont(Style.Face, Style.Size * shrink);
        float line = (Size.Y + font.Metrics.CapHeight) / 2;
        painter.Canvas.DrawText(Text, corner.X, line, SKTextAlign.Left, font, painter.Brush(Style.Colour));
    }
}
