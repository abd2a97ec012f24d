using System.Text;

namespace Engine;

/// <summary>What a bundle can hold. A new kind is a line in each of the two lists.</summary>
internal static class AssetKinds
{
    /// <summary>Runs on any thread. What it makes is shared by all stages, and must never change.</summary>
    public static object Read(AssetEntry entry) => entry.Text("kind") switch
    {
        "picture" => ReadPicture(entry),
        "sound" => new SoundClip(entry.Bytes) { IsLoop = entry.Flag("loop") },
        "digits" => ReadDigits(entry),
        "puppet" => new Puppet(Path.GetFileNameWithoutExtension(entry.Text("file")), ReadText(entry), file => PictureFiles.Decode(entry.ReadFile(file))),
        "text" => ReadText(entry),
        var kind => throw new InvalidDataException($"There is no kind of asset called {kind}"),
    };

    /// <summary>What takes the place of one that is missing.</summary>
    public static T StandIn<T>() => new object[]
    {
        Sprite.Missing,
        SoundClip.Silence,
        new SpriteFont(96, 96, "0123456789".ToDictionary(digit => digit, _ => new SpriteGlyph(96, [new(Sprite.Missing, new(0, -96))]))),
        new Puppet("missing", """{"width":96,"height":96,"skins":{"default":""}}""", _ => Sprite.Missing.Image),
        "",
    }.OfType<T>().Single();

    private static string ReadText(AssetEntry entry) => Encoding.UTF8.GetString(entry.Bytes);

    private static Sprite ReadPicture(AssetEntry entry) => ReadPicture(entry, entry.Bytes);

    private static Sprite ReadPicture(AssetEntry entry, byte[] file) => new(PictureFiles.SizeOf(file), () => PictureFiles.DecodeOrStandIn(file))
    {
        Overhang = ReadEdges(entry, "overhang") ?? default,
        Frame = ReadEdges(entry, "frame"),
        IsOpaque = entry.Flag("opaque"),
        Density = entry.Number("density", otherwise: 1),
    };

    private static Edges? ReadEdges(AssetEntry entry, string name) =>
        entry.Numbers(name) is [var left, var top, var right, var bottom] ? new(left, top, right, bottom) : null;

    private static SpriteFont ReadDigits(AssetEntry entry)
    {
        var glyphs = entry["glyphs"].Members.ToDictionary(glyph => glyph.Name[0], glyph => ReadGlyph(glyph.Entry));
        return new(entry.Number("size"), entry.Number("capHeight"), glyphs);
    }

    private static SpriteGlyph ReadGlyph(AssetEntry entry) => new(entry.Number("advance"), [.. entry["passes"].Items.Select(ReadPass)]);

    private static GlyphPass ReadPass(AssetEntry entry)
    {
        var picture = ReadPicture(entry);
        ((IPacked)picture).Unpack();
        return new(picture, new(entry.Number("x"), entry.Number("y")));
    }
}
