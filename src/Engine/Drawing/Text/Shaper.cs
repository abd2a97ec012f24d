using System.Collections.Concurrent;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Turns characters into the glyphs of a face, and moves them together as its designer meant. Any thread may use it.</summary>
internal sealed class Shaper
{
    private static readonly ConcurrentDictionary<SKTypeface, Shaper> All = [];

    // A caret needs a glyph for each character, and "2x3" must keep its letter.
    private static readonly Feature[] Plain = [Feature.Parse("-liga"), Feature.Parse("-calt")], EvenDigits = [.. Plain, Feature.Parse("tnum")];

    private readonly Font font;
    private readonly float unitsPerSize;

    private Shaper(SKTypeface typeface)
    {
        using var file = typeface.OpenStream(out int index);
        using var data = SKData.Create(file);
        using var blob = new Blob(data.Data, (int)data.Size, MemoryMode.Duplicate);
        using var face = new Face(blob, index);
        using var measured = new SKFont(typeface, face.UnitsPerEm);
        (font, unitsPerSize, CapHeight) = (new(face), face.UnitsPerEm, measured.Metrics.CapHeight / face.UnitsPerEm);
    }

    /// <summary>Of letters of size 1.</summary>
    public float CapHeight { get; }

    public static Shaper Of(SKTypeface face) => All.GetOrAdd(face, static face => new(face));

    /// <summary>Adds the letters for a part of a text.</summary>
    public void Shape(string text, int start, int length, TextRun run, TextStyle style, List<Letter> letters)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text, start, length);
        buffer.Direction = HarfBuzzSharp.Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        font.Shape(buffer, style.EvenDigits ? EvenDigits : Plain);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        float scale = run.Size / unitsPerSize;
        for (int i = 0; i < glyphs.Length; i++)
        {
            int index = (int)glyphs[i].Cluster;
            letters.Add(new(run, index, text[index], (ushort)glyphs[i].Codepoint, places[i].XAdvance * scale + RoomAfter(text[index], style))
            {
                Nudge = new Vector2(places[i].XOffset, -places[i].YOffset) * scale,
            });
        }
    }

    /// <summary>Thickened letters would touch, and their outlines would close the gap between two words.</summary>
    private static float RoomAfter(char character, TextStyle style) => style.Thickening + (character == ' ' ? style.OutlineWidth : 0);
}
