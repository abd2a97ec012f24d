/*
 * Tests how Content loads bundles from files and finds assets by type and address among the loaded
 * ones. Load gives a handle that keeps its bundle loaded until disposed, or null if the bundle is
 * missing or invalid. The static Content.Get searches what is loaded at that moment and returns a
 * replacement for a missing asset. Picture widths and sound lengths serve as marks that tell which
 * bundle an asset came from.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using SkiaSharp;

namespace Engine.Tests;

public sealed class ContentTests : StageTest
{
    private readonly TestSource source;
    private readonly Content content;

    public ContentTests()
    {
        source = new(Headless.DataFolder);
        // Both bundles have a "click.wav", 1 second long here and 2 seconds in "machine".
        source.Put("common", TestStore.Zip(("logo", 10), ("click.wav", 1)));
        source.Put("machine", TestStore.Zip(("click.wav", 2)));
        content = Show(new Content(source));
    }

    [Fact]
    public void SameAddressInTwoBundles_UsesLaterBundleUntilReleased()
    {
        Load("common");
        IDisposable first = Load("machine")!, second = Load("machine")!;

        first.Dispose();
        // Disposing a handle twice must release it once. If it counted twice, "machine" would be
        // unloaded despite the second handle, and the length below would be 1.
        first.Dispose();
        Assert.Equal(2, Content.Get<SoundClip>("click.wav").Length);
        // Only "common" has a logo, so the search goes on to earlier bundles if the latest lacks
        // an address.
        Assert.Equal(new Vector2(10), new Image("logo").Size);

        second.Dispose();
        Assert.Equal(1, Content.Get<SoundClip>("click.wav").Length);
    }

    [Fact]
    public void CancelledLoad_DoesNotAffectOthersOrKeepBundle()
    {
        Flow<IDisposable?> cancelled = content.Load("common"), remaining = content.Load("common");
        cancelled.Cancel();

        Headless.Finish(remaining)!.Dispose();

        // The remaining load has released its handle, so the bundle would still be loaded only if
        // the cancelled one had kept a hold on it.
        Assert.False(content.IsLoaded("common"));
    }

    [Fact]
    public void MissingAsset_IsReportedOnceAndReplaced()
    {
        Assert.Same(Sprite.Missing, Content.Get<Sprite>("nowhere"));
        Assert.Same(Sprite.Missing, new Image("nowhere").Sprite);
        AssertSingleFailure("No loaded bundle has a Sprite at \"nowhere\"");

        Assert.Equal(0, Content.Get<SoundClip>("nowhere").Length);
        Assert.Equal(Sprite.Missing.Size, Content.Get<Puppet>("nowhere").Size);
        Assert.Contains('7', Content.Get<SpriteFont>("nowhere").Glyphs);
        // The address was already reported for Sprite, so these failures show that other asset
        // types are reported in their own right.
        Assert.Equal(3, Headless.Failures.Count);
        Headless.Failures.Clear();
    }

    [Fact]
    public void FailedLoad_SucceedsOnceBundleIsValid()
    {
        Assert.Null(Load("late"));
        source.Put("late", [1, 2, 3]);
        Assert.Null(Load("late"));
        // Opening without sharing throws if the failed load still holds the file.
        File.Open(Path.Combine(Headless.DataFolder, "late"), FileMode.Open, FileAccess.Read, FileShare.None).Dispose(); // the file is no longer open
        source.Put("late", TestStore.Zip(("tile", 3)));
        Assert.NotNull(Load("late"));
    }

    [Fact]
    public void IdenticalBundles_ShareAssets()
    {
        source.Put("twin", TestStore.Zip(("logo", 10), ("click.wav", 1)));
        source.Put("cousin", TestStore.Zip(("logo", 11), ("click.wav", 1)));
        Array.ForEach(["common", "twin", "cousin"], label => Load(label));

        Assert.Same(content.AssetsOf("common")["logo"], content.AssetsOf("twin")["logo"]);
        Assert.Equal(11, Content.Get<Sprite>("logo").Size.X);
    }

    /// <summary>
    /// The first case has few assets but 10 × 4000 × 4000 = 160 million pixels, the second has tiny
    /// pictures but many assets.
    /// </summary>
    [Theory]
    [InlineData(10, 4000)]
    [InlineData(10_001, 1)]
    public void LoadingOversizedBundle_ReturnsNull(int count, int width)
    {
        using (var zip = ZipFile.Open(Path.Combine(Headless.DataFolder, "huge"), ZipArchiveMode.Create))
        {
            TestStore.Add(zip, "a.png", TestStore.Png(width));
            // All assets name the same small file, yet differ in density, so no two entries are
            // equal.
            var assets = Enumerable.Range(1, count).ToDictionary(number => $"{number}", number => new { kind = "picture", file = "a.png", density = number });
            TestStore.Add(zip, "index.json", JsonSerializer.SerializeToUtf8Bytes(new { assets }));
        }
        Assert.Null(Load("huge"));
    }

    [Fact]
    public void DecodingOversizedPicture_Throws() =>
        Assert.Throws<InvalidDataException>(() => Sprite.Decode(TestStore.Png(4001)));

    [Fact]
    public void BundleIndex_SetsPictureAndFontProperties()
    {
        const string Index = """
            {"assets": {
              "panel": {"kind": "picture", "file": "a.png", "overhang": [1, 2, 3, 4], "frame": [5, 6, 7, 8], "opaque": true, "density": 0.5},
              "gold": {"kind": "digits", "size": 104, "capHeight": 76,
                       "glyphs": {"7": {"advance": 66, "passes": [{"file": "a.png", "x": -20, "y": -98}]}}}
            }}
            """;
        using (var zip = ZipFile.Open(Path.Combine(Headless.DataFolder, "skin"), ZipArchiveMode.Create))
        {
            TestStore.Add(zip, "a.png", TestStore.Png(20));
            TestStore.Add(zip, "index.json", Encoding.UTF8.GetBytes(Index));
        }
        Load("skin");

        var panel = Content.Get<Sprite>("panel");
        // 20 pixels at density 0.5 make 40 canvas pixels. The overhang takes 1 + 3 off the width
        // and 2 + 4 off the height, which leaves 36 × 34.
        Assert.Equal((new Vector2(36, 34), new Edges(5, 6, 7, 8), true), (panel.Size, panel.Frame, panel.IsOpaque));
        var font = Content.Get<SpriteFont>("gold");
        Assert.Equal((76f, 66f, new Vector2(-20, -98)), (font.CapHeight, font.Glyphs['7'].Advance, font.Glyphs['7'].Passes[0].Offset));
    }

    [Fact]
    public void FileTruncatedAfterLoad_ReplacesUnreadableAssets()
    {
        const int Pictures = 60;
        source.Put("large", TestStore.Zip([.. Enumerable.Range(0, Pictures).Select(i => ($"{i}", 400 + i)), ("last.wav", 1)]));
        Load("large");
        _ = Content.Get<Sprite>("0").Image; // unpacks it
        // The sharing flags allow writing while Content has the file open.
        using (var file = new FileStream(Path.Combine(Headless.DataFolder, "large"), FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete))
            file.SetLength(1000);

        // The sound lay behind the pictures, far beyond the new end of the file, and a replacement
        // would have no samples. So its samples were read during the load.
        Assert.Equal(1000, Content.Get<SoundClip>("last.wav").Samples.Length);
        Assert.All(Enumerable.Range(0, Pictures), i => Assert.NotNull(Content.Get<Sprite>($"{i}").Image));
        // The first picture was unpacked before the cut and must keep its own pixels instead of
        // being replaced.
        using var unpackedBefore = SKBitmap.FromImage(Content.Get<Sprite>("0").Image);
        Assert.Equal(SKColors.Red, unpackedBefore.GetPixel(0, 0));
    }

    private IDisposable? Load(string label) => Headless.Finish(content.Load(label));
}
