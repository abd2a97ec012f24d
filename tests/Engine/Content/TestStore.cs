using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using Packing;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>A store with small bundles in memory, whose downloads can be paused, cut off and corrupted.</summary>
public sealed class TestStore : IBundleStore
{
    private readonly Dictionary<string, (BundleInfo Info, byte[] Zip)> bundles = [];

    public List<(string Label, long From)> Requests { get; } = [];

    public bool IsUnreachable { get; set; }

    /// <summary>Whether the store can be reached, but never sends its catalogue.</summary>
    public bool NeverResponds { get; set; }

    /// <summary>The share of a file, from 0 to 1, after which its download ends early, but without an exception.</summary>
    public float BreaksAt { get; set; } = 1;

    /// <summary>The share of a file, from 0 to 1, at which its download pauses until this value is raised.</summary>
    public float WaitsAt { get; set; } = 1;

    public bool CorruptsBytes { get; set; }

    /// <summary>The offset and the total size that responses claim instead of the true ones. Null if they claim the true ones.</summary>
    public (long From, long Size)? ClaimedRange { get; set; }

    /// <summary>How many of the next requests for a bundle return null, as if the server were still making it.</summary>
    public int RequestsUntilReady { get; set; }

    /// <summary>Creates a bundle. The measure is a picture's width in pixels or, for a ".wav" address, a sound's length in seconds.</summary>
    public static byte[] Zip(params (string Address, int Measure)[] assets)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            Dictionary<string, object> index = [];
            foreach (var (address, measure) in assets)
            {
                bool isSound = address.EndsWith(".wav");
                index[address] = new { kind = isSound ? "sound" : "picture", file = address };
                Add(zip, address, isSound ? Silence(measure) : Png(measure));
            }
            Add(zip, "index.json", JsonSerializer.SerializeToUtf8Bytes(new { assets = index }));
        }
        return bytes.ToArray();
    }

    public static void Add(ZipArchive zip, string name, byte[] bytes)
    {
        using var stream = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
        stream.Write(bytes);
    }

    public static byte[] Png(int width)
    {
        using var png = Sprite.Paint(width, width, canvas => canvas.Clear(SKColors.Red)).Image.Encode();
        return png.ToArray();
    }

    public void Offer(string label, string version, params (string Address, int Measure)[] assets)
    {
        byte[] zip = Zip(assets);
        bundles[label] = (new(label, version, zip.Length, [.. assets.Select(asset => asset.Address)]), zip);
    }

    public async Task<BundleInfo[]> GetCatalogue(CancellationToken cancel)
    {
        if (NeverResponds)
            await Task.Delay(Timeout.Infinite, cancel);
        return IsUnreachable ? throw new IOException("unreachable") : [.. bundles.Values.Select(bundle => bundle.Info)];
    }

    public Task<BundleBytes?> GetBundle(BundleInfo bundle, long from, CancellationToken cancel)
    {
        lock (Requests)
            Requests.Add((bundle.Label, from));
        var (info, zip) = IsUnreachable ? throw new IOException("unreachable") : bundles[bundle.Label];
        if (RequestsUntilReady-- > 0)
            return Task.FromResult<BundleBytes?>(null);
        if (info.Version != bundle.Version)
            throw new FileNotFoundException("no such version");
        var stream = new FaultyStream(this, CorruptsBytes ? [.. zip[..^1], 1] : zip) { Position = from };
        var (start, size) = ClaimedRange ?? (from, zip.Length);
        return Task.FromResult<BundleBytes?>(new(stream, start, size, Convert.ToHexString(SHA256.HashData(zip))));
    }

    private static byte[] Silence(int seconds)
    {
        const int Rate = 1000;
        return PackedSound.Pack(new(new short[seconds * Rate], Channels: 1, Rate));
    }

    private sealed class FaultyStream(TestStore store, byte[] bytes) : MemoryStream(bytes)
    {
        public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancel)
        {
            while (Position >= (long)(store.WaitsAt * Length))
                await Task.Delay(1, cancel);
            long allowed = (long)(Math.Min(store.BreaksAt, store.WaitsAt) * Length) - Position;
            return Read(buffer.Span[..(int)Math.Clamp(allowed, 0, buffer.Length)]);
        }
    }
}

/// <summary>A source whose bundles are files in a folder, each named like its label.</summary>
public sealed class TestSource(string folder) : IBundleSource
{
    public void Put(string label, byte[] zip) => File.WriteAllBytes(Path.Combine(folder, label), zip);

    public Task<string?> Find(string label) => Task.FromResult(Directory.GetFiles(folder, label).SingleOrDefault());
}
