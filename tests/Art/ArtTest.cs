using System.IO.Compression;
using System.Text.Json.Nodes;
using Art;
using SkiaSharp;

namespace Art.Tests;

/// <summary>Base class for tests that have their own content folder and cache.</summary>
public abstract class ArtTest : IDisposable
{
    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("art-");

    protected string Cache => Path.Combine(root.FullName, "cache");

    public void Dispose()
    {
        root.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static JsonNode IndexOf(string bundle) => JsonNode.Parse(Read(bundle, "index.json"))!;

    protected static SKBitmap PictureIn(string bundle, string address) =>
        SKBitmap.Decode(Read(bundle, (string)IndexOf(bundle)["assets"]![address]!["file"]!));

    protected static byte[] Read(string bundle, string file)
    {
        using var zip = ZipFile.OpenRead(bundle);
        using var bytes = new MemoryStream();
        zip.GetEntry(file)!.Open().CopyTo(bytes);
        return bytes.ToArray();
    }

    protected void Write(string path, string text, string content = "content")
    {
        var file = new FileInfo(Path.Combine(root.FullName, content, path));
        file.Directory!.Create();
        File.WriteAllText(file.FullName, text);
    }

    /// <summary>Creates a library with nothing in memory, as after a start of the program.</summary>
    protected ArtLibrary Open(ISourceKind? kind = null, string content = "content", string? cache = null, long cacheLimit = long.MaxValue) =>
        new(Path.Combine(root.FullName, content), cache ?? Cache, kind == null ? null : [kind], cacheLimit);
}
