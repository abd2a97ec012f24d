namespace Slot.Core.ContentBundleModule;

/// <summary>Names an asset from a configuration. Its key is the asset's address.</summary>
public record AssetReference(string RuntimeKey);

public partial class ContentBundleManager
{
    private readonly Dictionary<string, ContentBundleLoader> loaders = [];
    private readonly Dictionary<string, (string Label, Func<Node> Make)> templates = [];
    private readonly Dictionary<string, (string Label, Func<object> Make)> codedAssets = [];

    /// <summary>Gives an address to a tree that is written in code. Loading it with createInstance loads the label and calls the function.</summary>
    public void AddTemplate(string address, string label, Func<Node> make) => templates[address] = (label, make);

    /// <summary>Gives an address to a shared asset that is written in code, such as a mesh. It is made when its label has been loaded.</summary>
    public void AddAsset(string address, string label, Func<object> make) => codedAssets[address] = (label, make);

    /// <summary>Downloads the label if need be, and keeps it in memory until the answer is disposed of. Null if it cannot be had.</summary>
    public async Flow<IDisposable?> LoadLabel(string label, DownloadReport? progressEvent = null)
    {
        await DoInitialize();
        if (!HasInit)
            return null;
        if (Content.Current.IsLoaded(label))
            return await Content.Current.Load(label);

        // A cached file that turns out to be broken is thrown away, which earns one more try.
        bool wasCached = cache.IsCached(label);
        return await DownloadAndLoad() ?? (wasCached ? await DownloadAndLoad() : null);

        async Flow<IDisposable?> DownloadAndLoad() => await DownloadAssetsByAddress(label, progressEvent) ? await Load(label) : null;
    }

    /// <summary>Null, and logged, if there is none. It stays in memory until its address or its label is cleared.</summary>
    /// <param name="createInstance">For a template: a new copy, which is destroyed then. All other assets are shared.</param>
    public async Flow<T?> LoadAsset<T>(string? address, bool createInstance = false) where T : class =>
        string.IsNullOrEmpty(address) ? null : await Ask(address, () => new ContentBundleObjectLoader<T>(address), createInstance) as T;

    public Flow<T?> LoadAsset<T>(AssetReference assetReference, bool createInstance = false) where T : class =>
        LoadAsset<T>(assetReference.RuntimeKey, createInstance);

    public async Flow<T?> LoadAsset<T>(string? address, bool createInstance, Action<T?>? callback) where T : class
    {
        var asset = await LoadAsset<T>(address, createInstance);
        callback?.Invoke(asset);
        return asset;
    }

    /// <summary>Every asset of a type that a label has.</summary>
    public async Flow<List<T>> LoadAssets<T>(string label, bool createInstance = false) where T : class =>
        await Ask($"Label_{label}", () => new ContentBundleObjectsLoader<T>(label), createInstance) as List<T> ?? [];

    public Flow LoadAssetOfAllComponents<T>() where T : class, IAssetPreference => LoadAssetsInParent<T>(Stage);

    public Flow LoadAssetsInParent<T>(Node parent) where T : class, IAssetPreference =>
        Flow.All([.. parent.FindAll<T>().Select(it => it.LoadAsset())]);

    internal Func<Node>? TemplateAt(string address) => templates.GetValueOrDefault(address).Make;

    internal Func<object>? CodedAssetAt(string address) => codedAssets.GetValueOrDefault(address).Make;

    internal IEnumerable<string> AddressesUnder(string label) =>
        Content.Current.AssetsOf(label).Keys.Concat(templates.Keys.Where(address => templates[address].Label == label)).Order(StringComparer.Ordinal);

    private async Flow<object?> Ask(string key, Func<ContentBundleLoader> makeLoader, bool createInstance)
    {
        if (!loaders.TryGetValue(key, out var loader))
            loaders[key] = loader = makeLoader();
        object? result = await loader.GetResult(createInstance, checkDestroyed: true);
        if (!loader.IsSuccess && loaders.GetValueOrDefault(key) == loader)
            loaders.Remove(key);
        return result;
    }

    private void ReleaseLoaders(Func<ContentBundleLoader, bool> isMeant)
    {
        var meant = loaders.Where(it => isMeant(it.Value)).ToList();
        meant.ForEach(it => loaders.Remove(it.Key));
        meant.ForEach(it => it.Value.Release());
    }
}
