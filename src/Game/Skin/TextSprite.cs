using SkiaSharp;

namespace Slot.TS;

/// <summary>
/// The sprite text of popups, sized in percent. Without a <see cref="Node.Size"/> it is one line that shrinks at
/// <see cref="Writing.MaxWidth"/>; with one, it is rows in that box. It is laid out as it is drawn, so a count makes no garbage.
/// </summary>
public class TextSprite : SpriteText
{
    private static readonly SpriteFont NoFont = new(1, 1, new Dictionary<char, SpriteGlyph>());

    /// <summary>Left, right and centre; and likewise up, down and middle.</summary>
    private static readonly float[] Shares = [0, 1, 0.5f];

    private float percent = 30;

    /// <summary>For loose pictures, which go into <see cref="TextReferences"/>.</summary>
    public TextSprite() : base(NoFont) { }

    /// <summary>Writes in a painted font: centred, and at most as large as it was painted.</summary>
    public TextSprite(string address, string text = "") : base(address, text)
    {
        percent = maxSize = 100;
        textAlignment = TextAlignment.MiddleCenter;
    }

    public enum TextAlignment { UpLeft, UpRight, UpCenter, DownLeft, DownRight, DownCenter, MiddleLeft, MiddleRight, MiddleCenter }

    /// <summary>The first entry for a character counts. After a change on the stage, call <see cref="OnChangeText"/>.</summary>
    public List<TextReference> TextReferences { get; } = [];

    public override string Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            TextChanged();
        }
    }

    public string text { get => Text; set => Text = value; }

    /// <summary>In percent of the painted size. <see cref="SpriteText.FontSize"/> says the same in pixels.</summary>
    public float size
    {
        get => autoSize ? FillingSize : 100 * FontSize / Font.Size ?? percent;
        set
        {
            percent = value;
            FontSize = null;
            FitBox();
        }
    }

    /// <summary>The text takes the size at which one row fills the box's width, within the two bounds.</summary>
    public bool autoSize { get; set => Change(ref field, value); }

    public float maxSize { get; set => Change(ref field, value); } = 72;

    public float minSize { get; set => Change(ref field, value); } = 18;

    public TextAlignment textAlignment { get; set; }

    public float spacing
    {
        get => Spacing;
        set
        {
            Spacing = value;
            FitBox();
        }
    }

    /// <summary>The box takes the size of the text, which breaks at <see cref="MaxBox"/>.</summary>
    public bool fitLayout { get; set => Change(ref field, value); }

    public Vector2 MaxBox { get; init; } = Vector2.PositiveInfinity;

    public override Vector2 PreferredSize => float.IsFinite(RowWidth)
        ? new(WidthOf(FirstRow(Characters)) * Enlargement, MathF.Min(MaxBox.Y, CountRows() * Font.Size * Enlargement))
        : base.PreferredSize;

    protected override float Enlargement => size / 100;

    private float RowWidth => fitLayout ? MaxBox.X : IsSizeGiven ? Size.X : float.PositiveInfinity;

    private float FillingSize => Characters.IsEmpty ? maxSize : Math.Clamp(100 * RowWidth / (WidthOf(Characters) + Spacing), minSize, maxSize);

    public bool IsMaxPreferWidth() => Size.X > MaxBox.X;

    public void SetTextManual(string value) => Text = value;

    public void SetColor(SKColor color) => Tint = color;

    /// <summary>Fills the box's width once, and then keeps that size.</summary>
    public void AutoSize() => size = FillingSize;

    public override void SetText(ReadOnlySpan<char> text)
    {
        base.SetText(text);
        TextChanged();
    }

    /// <summary>Takes up the pictures of <see cref="TextReferences"/>.</summary>
    public void OnChangeText()
    {
        if (TextReferences.Count > 0)
            Font = FontOfReferences();
        TextChanged();
    }

    protected override void OnCreated() => OnChangeText();

    protected override void OnDraw(Painter painter)
    {
        if (!float.IsFinite(RowWidth))
        {
            base.OnDraw(painter);
            return;
        }
        float scale = Enlargement, rowHeight = Font.Size * scale;
        float y = (Size.Y - CountRows() * rowHeight) * Shares[(int)textAlignment / 3] + rowHeight / 2;
        for (var rest = Characters; !rest.IsEmpty; y += rowHeight)
        {
            var row = FirstRow(rest);
            DrawLine(painter, row, new((Size.X - WidthOf(row) * scale) * Shares[(int)textAlignment % 3], y), scale);
            rest = rest[row.Length..];
        }
    }

    /// <summary>A character without a picture is logged and keeps its place: closed up, 1.5K would read 15K.</summary>
    private void TextChanged()
    {
        if (Font.Glyphs.Count > 0)
            foreach (char character in Characters)
                if (character != ' ' && !Font.Glyphs.ContainsKey(character))
                    Log.Error($"TextReference not found for {character}");
        FitBox();
    }

    private void Change<T>(ref T setting, T value)
    {
        setting = value;
        FitBox();
    }

    private void FitBox()
    {
        if (fitLayout)
            Size = PreferredSize;
    }

    /// <summary>The character that crosses the box's edge still ends its row.</summary>
    private ReadOnlySpan<char> FirstRow(ReadOnlySpan<char> rest)
    {
        float room = RowWidth / Enlargement;
        int length = 0;
        for (float width = 0; length < rest.Length && (length == 0 || width < room); length++)
            width += Font.AdvanceOf(rest[length]) + Spacing;
        return rest[..length];
    }

    private int CountRows()
    {
        int rows = 0;
        for (var rest = Characters; !rest.IsEmpty; rest = rest[FirstRow(rest).Length..])
            rows++;
        return rows;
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

/// <summary>The sprite text of cells, meters and boards. Reels and views share one space, so it adds only its names.</summary>
public sealed class TextSpriteRenderer : TextSprite
{
    public TextSpriteRenderer() { }

    public TextSpriteRenderer(string address, string text = "") : base(address, text) { }

    public void ManualUpdate() => OnChangeText();

    public void RandText() => OnChangeText();
}
