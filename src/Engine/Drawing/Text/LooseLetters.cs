namespace Engine;

/// <summary>
/// The letters of a style, each painted once and by itself, for a text that changes in every frame. Set side by side they are not
/// kerned, which nobody sees while a number runs.
/// </summary>
internal sealed class LooseLetters(TextStyle style)
{
    private readonly Dictionary<char, LooseLetter> cast = [];

    public TextStyle Style => style;

    public Vector2 Measure(ReadOnlySpan<char> text)
    {
        float width = 0;
        foreach (char character in text)
            width += LetterOf(character).Width;
        return new(width, style.Size);
    }

    /// <summary>First all edges, then all faces, so that no outline covers its neighbour.</summary>
    public void Draw(Painter painter, ReadOnlySpan<char> text, Vector2 corner, float scale)
    {
        if (style.OutlineWidth > 0 || style.Shadow.Alpha > 0)
            DrawPass(painter, text, corner, scale, static letter => letter.Edge);
        DrawPass(painter, text, corner, scale, static letter => letter.Face);
    }

    public void Drop()
    {
        foreach (var letter in cast.Values)
        {
            letter.Edge.Drop();
            letter.Face.Drop();
        }
    }

    private void DrawPass(Painter painter, ReadOnlySpan<char> text, Vector2 pen, float scale, Func<LooseLetter, KeptPicture> picture)
    {
        foreach (char character in text)
        {
            var letter = LetterOf(character);
            picture(letter).Draw(painter, letter.Covered, pen, scale);
            pen.X += letter.Width * scale;
        }
    }

    private LooseLetter LetterOf(char character) => cast.TryGetValue(character, out var letter) ? letter : cast[character] = Cast(character);

    private LooseLetter Cast(char character)
    {
        var letters = new Markup(character.ToString(), style, pictures: null).Read(isRich: false);
        var layout = new TextLayout(letters, style, TextAlign.Left, Vector2.PositiveInfinity);
        var edge = style with { Colour = SKColors.Transparent, LowerColour = null };
        var face = style with { OutlineWidth = 0, Shadow = SKColors.Transparent };
        return new(letters.Sum(static it => it.Advance), Lettering.Covered(layout, style), PictureIn(edge), PictureIn(face));

        KeptPicture PictureIn(TextStyle look) => new((canvas, density) => Lettering.Paint(canvas, layout, look, density));
    }

    private sealed record LooseLetter(float Width, SKRect Covered, KeptPicture Edge, KeptPicture Face);
}
