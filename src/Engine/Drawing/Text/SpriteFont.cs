namespace Engine;

/// <summary>Characters that were painted beforehand, for a <c>SpriteText</c>.</summary>
public sealed class SpriteFont(float size, float capHeight, IReadOnlyDictionary<char, SpriteGlyph> glyphs)
{
    public float Size => size;

    public float CapHeight => capHeight;

    public IReadOnlyDictionary<char, SpriteGlyph> Glyphs => glyphs;
}

/// <summary>All first passes of a text are drawn before the second ones, so that no outline covers its neighbour's face.</summary>
public sealed record SpriteGlyph(float Advance, GlyphPass[] Passes);

/// <summary>The offset leads from the pen on the baseline to the picture's upper left corner, y downwards.</summary>
public readonly record struct GlyphPass(Sprite Sprite, Vector2 Offset);
