using System.Collections.Concurrent;
using Typefaces;

namespace Art;

/// <summary>A typeface: Inter, or one of those for logos and titles that the build has installed.</summary>
public sealed class TypeFace
{
    public const string DefaultName = "inter";

    /// <summary>The letters that are measured for <see cref="CapHeight"/>. The shortest one counts, since the others may have a swash.</summary>
    private const string FlatCapitals = "HEZ";

    private const float DefaultCapHeight = 0.727f, MeasuringSize = 1000;

    public static readonly TypeFace Default = new(FontPack.Load("Bold")) { CapHeight = DefaultCapHeight };

    private static readonly TypeFace Fallback = new(Default.Typeface) { CapHeight = DefaultCapHeight, IsFallback = true };
    private static readonly ConcurrentDictionary<string, TypeFace> Loaded = new() { [DefaultName] = Default };

    private TypeFace(SKTypeface typeface)
    {
        Typeface = typeface;
        CapHeight = FlatCapitals.Min(HeightOf);
    }

    /// <summary>The names of all typefaces that a recipe may use, whether installed or not.</summary>
    public static IReadOnlyList<string> Names { get; } = [DefaultName, .. ListedNames()];

    /// <summary>The height of capital letters, as a share of the font size.</summary>
    public float CapHeight { get; private init; }

    /// <summary>Whether this is Inter, in place of a typeface that the build could not install.</summary>
    public bool IsFallback { get; private init; }

    internal SKTypeface Typeface { get; }

    public static TypeFace? Find(string name) => Names.Contains(name) ? Loaded.GetOrAdd(name, Load) : null;

    /// <summary>Returns the typeface that a line's <c>face=</c> names, or Inter if the line has no such setting.</summary>
    public static TypeFace Of(RecipeLine line) =>
        Find(line.Text("face") ?? DefaultName) ?? throw line.Error($"face={line.Text("face")}: expected one of {string.Join(' ', Names)}");

    /// <param name="spacing">Additional space between the letters, as a share of the font size.</param>
    public float Width(string text, float size, float spacing = 0)
    {
        var glyphs = Set(text);
        return size * (glyphs.Sum(glyph => glyph.Advance + spacing) - spacing);
    }

    /// <summary>Returns whether the typeface has all letters of the text. A missing one would be painted as an empty box.</summary>
    public bool CanWrite(string text) => Array.TrueForAll(Set(text), glyph => glyph.Id != 0);

    /// <summary>Returns the outlines of the kerned letters. The text starts at <paramref name="pen"/>, which is on the baseline.</summary>
    /// <param name="spacing">Additional space between the letters, as a share of the font size.</param>
    public SKPath Outline(string text, float size, SKPoint pen = default, float spacing = 0) => Shapes.Build(letters =>
    {
        using var font = new SKFont(Typeface, size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
        foreach (var glyph in Set(text))
        {
            using var letter = font.GetGlyphPath(glyph.Id) ?? new();
            letters.AddPath(letter, pen.X + glyph.Nudge.X * size, pen.Y + glyph.Nudge.Y * size);
            pen.X += (glyph.Advance + spacing) * size;
        }
    });

    private static Stream? Resource(string file) => typeof(TypeFace).Assembly.GetManifestResourceStream($"faces/{file}");

    private static IEnumerable<string> ListedNames()
    {
        using var list = Resource("package.json")!;
        return [.. JsonNode.Parse(list)!["dependencies"]!.AsObject().Select(package => package.Key.Split('/')[^1])];
    }

    private static TypeFace Load(string name)
    {
        using var file = Resource($"{name}.ttf");
        return file == null ? Fallback : new(SKTypeface.FromData(SKData.Create(file)));
    }

    private float HeightOf(char letter)
    {
        using var outline = Outline($"{letter}", MeasuringSize);
        return -outline.TightBounds.Top / MeasuringSize;
    }

    private ShapedGlyph[] Set(string text) => Shaper.Of(Typeface).Shape(text, 0, text.Length, tabularDigits: false);
}
