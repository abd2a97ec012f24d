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
        "puppet" => new Puppet(Path.GetFileNameWithoutExtension(entry.Text("file")), ReadText(entry), file => Decode(entry.ReadFile(file))),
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

    private static Sprite ReadPicture(AssetEntry entry) => new(Decode(entry.Bytes))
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

    private static GlyphPass ReadPass(AssetEntry entry) => new(ReadPicture(entry), new(entry.Number("x"), entry.Number("y")));

    /// <summary>Decodes the pixels now. The drawing library would otherwise do it at first use, in the middle of a frame.</summary>
    public static SKImage Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("A picture is of no known format");
        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

        // The WebP decoder would round down when it multiplies by the opacity, so that is done afterwards.
        using var straight = new SKPixmap(bitmap.Info.WithAlphaType(SKAlphaType.Unpremul), bitmap.GetPixels());
        if (codec.GetPixels(straight.Info, straight.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("A picture is damaged");
        if (codec.Info.AlphaType != SKAlphaType.Opaque)
            straight.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
