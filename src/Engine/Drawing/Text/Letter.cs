using Typefaces;

namespace Engine;

/// <summary>What the tags around a piece of text make of it. With a picture, the piece is that picture.</summary>
internal sealed record TextRun(SKTypeface Face, float Size, SKColor? Colour = null, Sprite? Picture = null)
{
    /// <summary>A picture is a little higher than the letters' size, to look as large as they do with their outline.</summary>
    public Vector2 PictureSize => Picture == null ? default : Picture.Size * (Size * 1.1f / Picture.Size.Y);

    public float CapHeight => Shaper.Of(Face).CapHeight * Size;
}

/// <param name="Index">Of its character in the text.</param>
internal readonly record struct Letter(TextRun Run, int Index, char Character, ushort Glyph, float Advance)
{
    /// <summary>Where the letter begins on the baseline, from the upper left corner of the whole text.</summary>
    public Vector2 Pen { get; init; }

    /// <summary>The way from the pen to the glyph, for an accent over the letter before it.</summary>
    public Vector2 Nudge { get; init; }
}
