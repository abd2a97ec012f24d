namespace Slot.Core.ContentBundleModule;

/// <summary>Loads an asset for its node, which can exist before the content loads. The content manager owns the asset. Unused in the game.</summary>
public abstract class ContentBundleAsset : Behaviour, IAssetPreference
{
    public string Address { get; set; } = "";

    public string SubAddress { get; set; } = "";

    /// <summary>Whether the asset loads by itself as soon as its node is on the stage and active.</summary>
    public bool AutoLoad { get; init; } = true;

    /// <summary>Raised after loading, with whether the asset was found. A behaviour that loads several assets always reports true.</summary>
    public Signal<bool> OnLoaded { get; set; } = new();

    public bool IsLoaded { get; set; }

    public abstract object? Asset { get; }

    protected static ContentBundleManager Manager => ContentBundleManager.I;

    public abstract Flow LoadAsset();

    public virtual void UnloadAsset() { }

    protected override void OnCreated()
    {
        if (AutoLoad)
            Run(LoadAsset());
    }

    protected T Target<T>() where T : class =>
        Node as T ?? Node.GetComponent<T>() ?? throw new InvalidOperationException($"{this} requires a {typeof(T).Name}, but {Node} has none");

    protected void Finish(bool isFound)
    {
        OnLoaded.Raise(isFound);
        IsLoaded = true;
    }
}

/// <summary>Loads a single asset, and usually assigns it to a property of its node or of another behaviour there. Unused in the game.</summary>
public abstract class ContentBundleAsset<T> : ContentBundleAsset where T : class
{
    public override object? Asset => Held;

    /// <summary>The asset that the node has now, such as an image's sprite, or null. The setter assigns another one.</summary>
    protected abstract T? Held { get; set; }

    protected virtual string FullAddress => Address + SubAddress;

    public override async Flow LoadAsset()
    {
        if (IsLoaded && Held != null)
        {
            OnStillLoaded();
            OnLoaded.Raise(true);
        }
        else if (Address == "")
            OnLoaded.Raise(false);
        else
            Finish(await Fetch());
    }

    public override void UnloadAsset()
    {
        if (Address != "")
            Clear();
        IsLoaded = false;
    }

    /// <summary>Loads the asset, and assigns it to <see cref="Held"/>. Returns false if the asset was not found.</summary>
    protected virtual async Flow<bool> Fetch()
    {
        if (await Manager.LoadAsset<T>(FullAddress) is not { } asset)
            return false;
        Held = asset;
        return true;
    }

    protected virtual void OnStillLoaded() { }

    protected virtual void Clear() => Held = null;
}
