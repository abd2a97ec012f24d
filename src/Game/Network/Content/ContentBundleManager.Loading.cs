namespace Slot.Core.ContentBundleModule;

/// <summary>A reference to an asset, for use in configurations. Its key is the asset's address.</summary>
public record AssetReference(string RuntimeKey);

public partial class ContentBundleManager
{
    private readonly Dictionary<string, ContentBundleLoader> loaders = [];
    private readonly Dictionary<string, (string Label, Func<Node> Make)> templates = [];
    private readonly Dictionary<string, (string Label, Func<object> Make)> codedAssets = [];

    /// <summary>Registers an address for a node template. The function creates each copy, after the label has been loaded.</summary>
    public void AddTemplate(string address, string label, Func<Node> make) => templates[address] = (label, make);

    /// <summary>Registers an address for a shared asset, such as a mesh. The function creates it when the label has been loaded.</summary>
    public void AddAsset(string address, string label, Func<object> make) => codedAssets[address] = (label, make);

    /// <summary>Downloads and loads a label, which stays in memory until the returned handle is disposed. Returns null if that fails.</summary>
    public async Flow<IDisposable?> LoadLabel(string label, DownloadReport? progressEvent = null)
    {
        await DoInitialize();
        if (!HasInit)
            return null;
        if (Content.Current.IsLoaded(label))
            return await Content.Current.Load(label);

        // If a cached file turns out to be broken, it is deleted, so a second try downloads it again.
        bool wasCached = cache.IsCached(label);
        return await DownloadAndLoad() ?? (wasCached ? await DownloadAndLoad() : null);

        async Flow<IDisposable?> DownloadAndLoad() => await DownloadAssetsByAddress(label, progressEvent) ? await Load(label) : null;
    }

    /// <summary>Loads an asset, which stays in memory until its address or label is cleared. Returns null if there is none.</summary>
    /// <param name="createInstance">Whether to create a new copy of a node template, which is destroyed when the asset is cleared.</param>
    public async Flow<T?> LoadAsset<T>(string? address, bool createInstance = false) where T : class =>
        string.IsNullOrEmpty(address) ? null : await GetOrLoad(address, () => new ContentBundleObjectLoader<T>(address), createInstance) as T;

    public Flow<T?> LoadAsset<T>(AssetReference assetReference, bool createInstance = false) where T : class =>
        LoadAsset<T>(assetReference.RuntimeKey, createInstance);

    public async Flow<T?> LoadAsset<T>(string? address, bool createInstance, Action<T?>? callback) where T : class
    {
        var asset = await LoadAsset<T>(address, createInstance);
        callback?.Invoke(asset);
        return asset;
    }

    /// <summary>Loads all assets of a type in a label.</summary>
    public async Flow<List<T>> LoadAssets<T>(string label, bool createInstance = false) where T : class =>
        await GetOrLoad($"Label_{label}", () => new ContentBundleObjectsLoader<T>(label), createInstance) as List<T> ?? [];

    public Flow LoadAssetOfAllComponents<T>() where T : class, IAssetPreference => LoadAssetsInParent<T>(Stage);

    public Flow LoadAssetsInParent<T>(Node parent) where T : class, IAssetPreference =>
        Flow.All([.. parent.FindAll<T>().Select(it => it.LoadAsset())]);

    internal Func<Node>? TemplateAt(string address) => templates.GetValueOrDefault(address).Make;

    internal Func<object>? CodedAssetAt(string address) => codedAssets.GetValueOrDefault(address).Make;

    internal IEnumerable<string> AddressesUnder(string label) =>
        Content.Current.AssetsOf(label).Keys.Concat(templates.Keys.Where(address => templates[address].Label == label)).Order(StringComparer.Ordinal);

    private async Flow<object?> GetOrLoad(string key, Func<ContentBundleLoader> makeLoader, bool createInstance)
    {
        if (!loaders.TryGetValue(key, out var loader))
            loaders[key] = loader = makeLoader();
        object? result = await loader.GetResult(createInstance, checkDestroyed: true);
        if (!loader.IsSuccess && loaders.GetValueOrDefault(key) == loader)
            loaders.Remove(key);
        return result;
    }

    private void ReleaseLoaders(Func<ContentBundleLoader, bool> filter)
    {
        var released = loaders.Where(it => filter(it.Value)).ToList();
        released.ForEach(it => loaders.Remove(it.Key));
        released.ForEach(it => it.Value.Release());
    }
}
