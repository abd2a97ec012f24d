using System.Collections.Concurrent;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The assets of a label, from a zip file with an "index.json". They never change, so all stages of a process that open a file with the same contents
/// share one bundle, until none of them uses it any more.
/// </summary>
internal sealed class Bundle
{
    private static readonly ConcurrentDictionary<string, WeakReference<Bundle?>> Shared = [];

    /// <summary>Limits unpacking to two threads. It mostly waits for memory, so more threads would only delay the game's frames.</summary>
    private static readonly ParallelOptions TwoThreads = new() { MaxDegreeOfParallelism = 2 };

    /// <summary>Checks the file and creates its assets. Then unpacks them in the background if <see cref="Content.UnpacksAhead"/> is set.</summary>
    private Bundle(BundleFile file)
    {
        file.Check(threads: Environment.ProcessorCount);
        using var index = JsonDocument.Parse(file.Read("index.json"));
        var listed = index.RootElement.GetProperty("assets");
        if (listed.GetPropertyCount() > BundleFile.MaxFiles)
            throw new InvalidDataException($"The index lists more than {BundleFile.MaxFiles} assets");
        var alike = listed.EnumerateObject().GroupBy(asset => asset.Value.GetRawText());
        Dictionary<string, object> assets = [];
        List<IPacked> packed = [];
        foreach (var addresses in alike)
        {
            object asset = AssetKinds.Read(new(addresses.First().Value, file));
            packed.AddRange(AssetKinds.PackedPartsOf(asset));
            foreach (var address in addresses)
                assets[address.Name] = asset;
        }
        foreach (var (tag, atlas) in SpriteAtlas.AllIn(assets).ToList())
            assets.TryAdd(tag, atlas);
        Assets = assets;
        if (Content.UnpacksAhead)
            _ = Task.Run(() => UnpackAndClose([.. packed.OrderBy(PriorityOf)], file));
    }

    public IReadOnlyDictionary<string, object> Assets { get; }

    /// <summary>Returns the bundle in a file. If it is not open yet, opens and checks it, which takes too long for the game's thread.</summary>
    public static Bundle Open(string path)
    {
        BundleFile? file = new(path);
        using var unlessHandedOn = new Scope(() => file?.Dispose());
        string contents = string.Join('\n', file.Entries.Select(entry => $"{entry.FullName} {entry.Length} {entry.Crc32}"));
        var share = Shared.GetOrAdd(contents, _ => new(null));
        lock (share)
        {
            if (share.TryGetTarget(out var bundle))
                return bundle;
            share.SetTarget(bundle = new(file));
            file = null;
            return bundle;
        }
    }

    /// <summary>Returns the sort key for unpacking: first the pictures, from the largest to the smallest, then puppets, then sounds.</summary>
    private static (int Kind, float Smallness) PriorityOf(IPacked asset) => asset switch
    {
        Sprite sprite => (0, -sprite.Size.X * sprite.Size.Y * sprite.Density),
        Puppet => (1, 0),
        _ => (2, 0),
    };

    /// <summary>Unpacks all assets and closes the file. Each thread takes one asset at a time, since their sizes differ greatly.</summary>
    private static void UnpackAndClose(IPacked[] packed, BundleFile file)
    {
        using (file)
            Parallel.ForEach(Partitioner.Create(packed, loadBalance: true), TwoThreads, asset => asset.Unpack());
    }
}
