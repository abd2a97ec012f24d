using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Loads bundles by label, and returns their assets by address. If several bundles have an address, the one loaded last is used.</summary>
/// <param name="sources">The places that are searched for a label's bundle, in this order.</param>
public sealed class Content(params IBundleSource[] sources) : Behaviour
{
    private readonly List<Loaded> labels = [];

    public static Content Current => Stage.Get<Content>();

    /// <summary>
    /// Whether pictures and sounds are unpacked in the background once their bundle is loaded, so that a frame rarely waits for a picture. To save
    /// memory, turn this off before opening any bundle. A bundle's file then stays open as long as it is in use.
    /// </summary>
    public static bool UnpacksAhead { get; set; } = true;

    /// <summary>Raised when an atlas is needed. The listener loads it if necessary, and passes it to Callback, or null if it is missing.</summary>
    public Signal<(string Tag, Action<SpriteAtlas?> Callback)> AtlasRequested { get; } = new();

    /// <summary>Returns the asset with this address in the loaded bundles. If there is none, reports this once and returns a placeholder.</summary>
    public static T Get<T>(string address) where T : class
    {
        if (TryGet<T>(address, out var asset))
            return asset;
        Stage.ReportOnce($"No loaded bundle has a {typeof(T).Name} at \"{address}\"");
        return AssetKinds.Placeholder<T>();
    }

    public static bool TryGet<T>(string address, [NotNullWhen(true)] out T? asset) where T : class
    {
        var labels = Current.labels;
        asset = null;
        for (int i = labels.Count - 1; i >= 0 && asset == null; i--)
            asset = labels[i].Bundle?.Assets.GetValueOrDefault(address) as T;
        return asset != null;
    }

    /// <summary>Opens a bundle before there is a stage, on any thread. While the returned object is kept, the bundle loads quickly.</summary>
    public static object OpenAhead(string path) => Bundle.Open(path);

    public bool IsLoaded(string label) => Find(label)?.Bundle != null;

    /// <summary>Returns the label of the loaded bundle from which an address is taken, or null if no loaded bundle has it.</summary>
    public string? LabelHolding(string address) => labels.FindLast(it => it.Bundle?.Assets.ContainsKey(address) == true)?.Label;

    /// <summary>Returns all assets of a label's bundle by address, or none if it is not loaded.</summary>
    public IReadOnlyDictionary<string, object> AssetsOf(string label) => Find(label)?.Bundle?.Assets ?? new Dictionary<string, object>();

    /// <summary>Loads a label's bundle, and keeps it until all returned handles are disposed. Returns null, and logs why, if loading fails.</summary>
    public async Flow<IDisposable?> Load(string label)
    {
        var loaded = Find(label) ?? Begin(label);
        var handle = loaded.Users.Take(label);
        bool isHandedOver = false;
        try
        {
            await loaded.Loading;
            isHandedOver = loaded.Bundle != null;
            return isHandedOver ? handle : null;
        }
        finally
        {
            if (!isHandedOver)
                handle.Dispose();
        }
    }

    private Loaded? Find(string label) => labels.Find(it => it.Label == label);

    private Loaded Begin(string label)
    {
        var loaded = new Loaded(label, unused: it => labels.Remove(it));
        labels.Add(loaded);
        Run(loaded.Loading = Fill(loaded));
        return loaded;
    }

    private async Flow Fill(Loaded loaded)
    {
        try
        {
            loaded.Bundle = await Open(loaded.Label);
        }
        finally
        {
            if (loaded.Bundle == null)
                labels.Remove(loaded); // a caller that learns of the failure may try again immediately
        }
    }

    private async Flow<Bundle?> Open(string label)
    {
        foreach (var source in sources)
        {
            if (await WaitForTask(source.Find(label)) is not { } path)
                continue;
            try
            {
                return await WaitForTask(Task.Run(() => Bundle.Open(path)));
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                Log.Error($"Cannot read the bundle {label}: {error.Message}");
                source.Reject(label, error.Message);
                return null;
            }
        }
        Log.Error($"Cannot find the bundle {label}");
        return null;
    }

    private sealed class Loaded
    {
        public Loaded(string label, Action<Loaded> unused)
        {
            Label = label;
            Users = new(isUsed =>
            {
                if (!isUsed)
                    unused(this);
            });
        }

        public string Label { get; }

        public Holds Users { get; }

        public Flow Loading { get; set; } = null!;

        public Bundle? Bundle { get; set; }
    }
}
