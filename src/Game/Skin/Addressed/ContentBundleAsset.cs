namespace Slot.Core.ContentBundleModule;

/// <summary>
/// Fetches an asset for the node that it is on, so that the node can stand before its label is in memory:
/// <c>new Image { With = [new ImageAsset { Address = "Atlas", SubAddress = "[u7]" }] }</c>. The asset stays the content manager's.
/// </summary>
public abstract class ContentBundleAsset : Behaviour, IAssetPreference
{
    public string Address { get; set; } = "";

    public string SubAddress { get; set; } = "";

    /// <summary>The asset loads when its node comes on stage.</summary>
    public bool AutoLoad { get; init; } = true;

    /// <summary>Tells after each request to load whether the asset is there.</summary>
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
        Node as T ?? Node.GetComponent<T>() ?? throw new InvalidOperationException($"{this} is on {Node}, which is no {typeof(T).Name}");

    protected void Finish(bool isFound)
    {
        OnLoaded.Raise(isFound);
        IsLoaded = true;
    }
}

/// <summary>One asset, for one place in its target.</summary>
public abstract class ContentBundleAsset<T> : ContentBundleAsset where T : class
{
    public override object? Asset => Held;

    /// <summary>The place in the target.</summary>
    protected abstract T? Held { get; set; }

    protected virtual string WholeAddress => Address + SubAddress;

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

    /// <summary>Gives the asset to the target, if there is one.</summary>
    protected virtual async Flow<bool> Fetch()
    {
        if (await Manager.LoadAsset<T>(WholeAddress) is not { } asset)
            return false;
        Held = asset;
        return true;
    }

    protected virtual void OnStillLoaded() { }

    protected virtual void Clear() => Held = null;
}
