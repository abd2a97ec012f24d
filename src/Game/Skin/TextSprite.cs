using SkiaSharp;

namespace Slot.TS;

/// <summary>
/// Rows of sprite text in a box, sized in percent. What is set shows by the end of the frame. For one line that shrinks
/// to fit, a plain <see cref="SpriteText"/> is enough.
/// </summary>
public class TextSprite(SpriteFont? font = null) : Node, IText
{
    /// <summary>Left, right and centre; and likewise up, down and middle.</summary>
    private static readonly float[] Shares = [0, 1, 0.5f];

    private SKColor colour = SKColors.White;
    private bool isDirty = true;

    public enum TextAlignment { UpLeft, UpRight, UpCenter, DownLeft, DownRight, DownCenter, MiddleLeft, MiddleRight, MiddleCenter }

    /// <summary>Loose pictures in place of a font; the first one for a character counts. After a change, call <see cref="OnChangeText"/>.</summary>
    public List<TextReference> TextReferences { get; } = [];

    public string text { get; set => Change(out field, value); } = "";

    public float size { get; set => Change(out field, value); } = 30;

    /// <summary>Every layout begins with <see cref="AutoSize"/>.</summary>
    public bool autoSize { get; set => Change(out field, value); }

    public float maxSize { get; set => Change(out field, value); } = 72;

    public float minSize { get; set => Change(out field, value); } = 18;

    public TextAlignment textAlignment { get; set => Change(out field, value); }

    /// <summary>After each character, in pixels of the font.</summary>
    public float spacing { get; set => Change(out field, value); }

    /// <summary>The box takes the size of the text, which breaks at <see cref="MaxBox"/>.</summary>
    public bool fitLayout { get; set => Change(out field, value); }

    public Vector2 MaxBox { get; init; } = Vector2.PositiveInfinity;

    string IText.Text { get => text; set => text = value; }

    private SpriteFont Face => font ?? FontOfReferences();

    private float Room => fitLayout ? MaxBox.X : Size.X;

    /// <summary>Where the rows stand in the room that is left: (0, 1) is upper left.</summary>
    private Vector2 Alignment => new(Shares[(int)textAlignment % 3], 1 - Shares[(int)textAlignment / 3]);

    public bool IsMaxPreferWidth() => Size.X > MaxBox.X;

    public void SetTextManual(string value)
    {
        text = value;
        OnChangeText();
    }

    public void SetColor(SKColor color) => Change(out colour, color);

    /// <summary>Takes the size at which one row fills the box's width, within the two bounds.</summary>
    public void AutoSize()
    {
        var face = Face;
        size = Math.Clamp(100 * Room / Drawable(face).Sum(character => face.AdvanceOf(character) + spacing), minSize, maxSize);
    }

    /// <summary>Lays the text out now. A character without a picture is logged, and leaves no gap.</summary>
    public void OnChangeText()
    {
        var face = Face;
        foreach (char missing in text.Except(face.Glyphs.Keys))
            Log.Error($"TextReference not found for {missing}");
        if (autoSize)
            AutoSize();
        string[] rows = [.. Rows(face, Drawable(face))];
        float height = face.Size * size / 100;
        while (Children.Length < rows.Length)
            Add(new SpriteText(face));
        foreach (var (index, row) in Children.Cast<SpriteText>().Index())
            (row.Font, row.FontSize, row.Spacing, row.Tint, row.Text) = (face, height, spacing, colour, rows.ElementAtOrDefault(index) ?? "");
        Arrange(rows.Length, height);
        isDirty = false;
    }

    protected override void OnLateUpdate()
    {
        if (isDirty)
            OnChangeText();
    }

    private void Change<T>(out T property, T value) => (property, isDirty) = (value, true);

    private string Drawable(SpriteFont face) => string.Concat(text.Where(face.Glyphs.ContainsKey));

    /// <summary>The character that crosses the box's edge still ends its row.</summary>
    private IEnumerable<string> Rows(SpriteFont face, string line)
    {
        for (int start = 0, end = 0; start < line.Length; start = end)
        {
            for (float width = 0; end < line.Length && (end == start || width < Room); end++)
                width += (face.AdvanceOf(line[end]) + spacing) * size / 100;
            yield return line[start..end];
        }
    }

    private void Arrange(int rows, float rowHeight)
    {
        if (fitLayout)
            Size = new(rows > 0 ? Children[0].Size.X : 0, MathF.Min(MaxBox.Y, rows * rowHeight));
        foreach (var (index, row) in Children.Index())
            (row.Anchor, row.Pivot, row.Y) = (Alignment, Alignment, ((rows - 1) * (1 - Alignment.Y) - index) * rowHeight);
    }

    private SpriteFont FontOfReferences()
    {
        Dictionary<char, SpriteGlyph> glyphs = [];
        float height = TextReferences.Max(reference => reference.sprite?.Size.Y) ?? 1;
        foreach (var reference in TextReferences)
            if (reference is { text: [var character], sprite: { } sprite })
                glyphs.TryAdd(character, new(sprite.Size.X, [new(sprite, new(0, -height))]));
        return new(height, height, glyphs);
    }

    public sealed class TextReference
    {
        public string text = "";
        public Sprite? sprite;
    }
}

/// <summary>The same among the reels, where texts and views share one space.</summary>
public sealed class TextSpriteRenderer(SpriteFont? font = null) : TextSprite(font)
{
    public void SetText(string value) => text = value;

    public void ManualUpdate() => OnChangeText();

    public void RandText() => OnChangeText();
}
