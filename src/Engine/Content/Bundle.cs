using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.Hashing;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The assets of one label, from a zip file with an "index.json". A bundle never changes and needs its file no longer,
/// so all stages of a process that open the same contents share it, for as long as any of them has it.
/// </summary>
internal sealed class Bundle
{
    private static readonly ConcurrentDictionary<string, WeakReference<Bundle?>> Shared = [];

    /// <summary>One is left for the frames.</summary>
    private static readonly ParallelOptions OtherCores = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };

    private Bundle(string path, ZipArchive listing)
    {
        using var index = JsonDocument.Parse(Read(listing, "index.json"));
        var sizes = SizesIn(listing);
        var alike = index.RootElement.GetProperty("assets").EnumerateObject()
            .GroupBy(asset => asset.Value.GetRawText())
            .OrderByDescending(addresses => SizeOf(addresses.First().Value, sizes))
            .ToArray();
        ConcurrentDictionary<string, object> assets = [];

        // One at a time to whoever is free, since a background takes a hundred times as long as an icon. Each has the file open for itself.
        Parallel.ForEach(Partitioner.Create(alike, loadBalance: true), OtherCores, () => ZipFile.OpenRead(path), Decode, zip => zip.Dispose());
        foreach (var (tag, atlas) in SpriteAtlas.AllIn(assets))
            assets.TryAdd(tag, atlas);
        Assets = assets;
        IPacked[] packed = [.. alike.Select(addresses => assets[addresses.First().Name]).OfType<IPacked>().OrderBy(asset => asset is SoundClip)];
        _ = Task.Run(() => Parallel.ForEach(Partitioner.Create(packed, loadBalance: true), OtherCores, asset => asset.Unpack()));

        ZipArchive Decode(IGrouping<string, JsonProperty> addresses, ParallelLoopState _, ZipArchive zip)
        {
            object asset = AssetKinds.Read(new(addresses.First().Value, file => Read(zip, file)));
            foreach (var address in addresses)
                assets[address.Name] = asset;
            return zip;
        }
    }

    public IReadOnlyDictionary<string, object> Assets { get; }

    /// <summary>Reads and checks all of it, on several cores; what is <see cref="IPacked"/> follows. Not for the game's thread.</summary>
    public static Bundle Open(string path)
    {
        using var zip = ZipFile.OpenRead(path);
        string contents = string.Join('\n', zip.Entries.Select(entry => $"{entry.FullName} {entry.Length} {entry.Crc32}"));
        var share = Shared.GetOrAdd(contents, _ => new(null));
        lock (share)
        {
            if (!share.TryGetTarget(out var bundle))
                share.SetTarget(bundle = new(path, zip));
            return bundle;
        }
    }

    /// <summary>Of its file and of those in the folder of the same name, where a puppet has its parts. The largest must not begin last.</summary>
    private static long SizeOf(JsonElement asset, Dictionary<string, long> sizes) => asset.TryGetProperty("file", out var file)
        ? sizes.GetValueOrDefault($"{file}") + sizes.GetValueOrDefault(Path.ChangeExtension($"{file}", null))
        : 0;

    /// <summary>Of each file, and of all files in each folder.</summary>
    private static Dictionary<string, long> SizesIn(ZipArchive zip)
    {
        Dictionary<string, long> sizes = [];
        foreach (var entry in zip.Entries)
        {
            string folder = entry.FullName[..Math.Max(0, entry.FullName.LastIndexOf('/'))];
            sizes[entry.FullName] = entry.Length;
            sizes[folder] = sizes.GetValueOrDefault(folder) + entry.Length;
        }
        return sizes;
    }

    private static byte[] Read(ZipArchive zip, string file)
    {
        var entry = zip.GetEntry(file) ?? throw new InvalidDataException($"It lacks {file}");
        byte[] bytes = GC.AllocateUninitializedArray<byte>(checked((int)entry.Length));
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return Crc32.HashToUInt32(bytes) == entry.Crc32 ? bytes : throw new InvalidDataException($"{file} is damaged");
    }
}
