namespace Engine;

/// <summary>A text in letters. It is laid out and painted when it has changed, and is else a picture like any other.</summary>
public class Label : Writing
{
    private readonly KeptPicture picture;
    private (string, TextStyle, TextAlign, Vector2, bool, object?) laidOutFor;

    public Label(TextStyle style, string text = "")
    {
        (Style, Text) = (style, text);
        picture = new((canvas, density) => Lettering.Paint(canvas, Layout, Style, density));
    }

    public override string Text { get; set; }

    public TextStyle Style { get; set; }

    /// <summary>A text wider than <see cref="Writing.MaxWidth"/> breaks into lines of even length. Without that, it fits the node's size.</summary>
    public bool Wraps { get; set; }

    /// <summary>The tags color, size, b, br and sprite in the text count. Never for what a player has typed.</summary>
    public bool IsRich { get; set; }

    /// <summary>The pictures that sprite tags may name. Any other name is an address.</summary>
    public IReadOnlyDictionary<string, Sprite>? Pictures { get; set; }

    public override Vector2 PreferredSize => Layout.Size;

    protected override Vector2? NaturalSize => WrapsInItsSize ? null : base.NaturalSize;

    private protected override Vector2 Room => WrapsInItsSize ? new(Size.X, MathF.Min(Size.Y, MaxHeight)) : base.Room;

    private bool WrapsInItsSize => Wraps && float.IsInfinity(MaxWidth);

    private TextLayout Layout
    {
        get
        {
            var room = WrapsInItsSize ? Room : Wraps ? new Vector2(MaxWidth, MaxHeight) : Vector2.PositiveInfinity;
            var wanted = (Text, Style, Align, room, IsRich, (object?)Pictures);
            if (!wanted.Equals(laidOutFor))
            {
                (field, laidOutFor) = (new(new Markup(Text, Style, Pictures).Read(IsRich), Style, Align, room), wanted);
                picture.Drop();
            }
            return field!;
        }
    }

    /// <summary>For a caret: how far from the left end of a single line the character with this index begins.</summary>
    public float OffsetOf(int index)
    {
        foreach (var letter in Layout.Letters)
            if (letter.Index >= index)
                return letter.Pen.X;
        return Layout.Size.X;
    }

    /// <summary>The caret's index nearest to an offset from the left end of a single line.</summary>
    public int IndexAt(float offset)
    {
        foreach (var letter in Layout.Letters)
            if (offset < letter.Pen.X + letter.Advance / 2)
                return letter.Index;
        return Text.Length;
    }

    protected internal override void OnDraw(Painter painter)
    {
        var (corner, shrink) = Place();
        if (Layout.Letters.Count > 0)
            picture.Draw(painter, Lettering.Covered(Layout, Style), corner, shrink);
    }

    internal override void OnHidden() => picture.Drop();
}
