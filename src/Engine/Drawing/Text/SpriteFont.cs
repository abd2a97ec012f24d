namespace Engine;

/// <summary>Characters that were painted beforehand, for a <see cref="SpriteText"/>.</summary>
public sealed class SpriteFont(float size, float capHeight, IReadOnlyDictionary<char, SpriteGlyph> glyphs)
{
    private readonly float digitAdvance = glyphs.Where(it => char.IsAsciiDigit(it.Key)).Select(it => it.Value.Advance).DefaultIfEmpty(size / 2).Max();

    public float Size => size;

    public float CapHeight => capHeight;

    public IReadOnlyDictionary<char, SpriteGlyph> Glyphs => glyphs;

    internal int PassCount { get; } = glyphs.Values.Select(glyph => glyph.Passes.Length).DefaultIfEmpty(1).Max();

    /// <summary>All digits get the room of the widest, so that a running number does not tremble.</summary>
    public float AdvanceOf(char character) =>
        char.IsAsciiDigit(character) ? digitAdvance : glyphs.TryGetValue(character, out var glyph) ? glyph.Advance : digitAdvance / 2;
}

/// <summary>All first passes of a text are drawn before the second ones, so that no outline covers its neighbour's face.</summary>
public sealed record SpriteGlyph(float Advance, GlyphPass[] Passes);

/// <summary>The offset leads from the pen on the baseline to the picture's upper left corner, y downwards.</summary>
public readonly record struct GlyphPass(Sprite Sprite, Vector2 Offset);
