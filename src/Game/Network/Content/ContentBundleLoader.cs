namespace Slot.Core.ContentBundleModule;

/// <summary>
/// Loads the content of an address or a label. Until it is released, it keeps the label in memory and owns the node copies that it has created.
/// </summary>
public abstract class ContentBundleLoader(string address)
{
    private readonly List<Node> instances = [];
    private IDisposable? handle;
    private Flow? loading;

    public string Address => address;

    /// <summary>The label that contains the address, or null before the first load.</summary>
    public string? Label { get; private set; }

    /// <summary>Whether a load is running. Also true before the first load.</summary>
    public bool IsLoading => loading is not { IsOver: true };

    public bool IsSuccess { get; private set; }

    /// <summary>The progress of the label's download, from 0 to 1. Stays 0 if no download is needed.</summary>
    public float Progress { get; private set; }

    public IReadOnlyList<Node> Instances => instances;

    protected static ContentBundleManager Manager => ContentBundleManager.I;

    protected virtual bool IsUsable => handle != null;

    protected virtual string Failure => $"Failed load {address} from the content system in device";

    /// <summary>Loads the content, unless it is loaded. Simultaneous calls share one load. If it fails, <see cref="IsSuccess"/> is false.</summary>
    public Flow Load()
    {
        if (loading is { IsOver: false } || loading != null && IsUsable)
            return loading;
        Release();
        return loading = LoadContent();
    }

    /// <param name="checkDestroyed">Whether missing or destroyed content is loaded first. If none is found, the result is null or empty.</param>
    public async Flow<object?> GetResult(bool createInstance, bool checkDestroyed)
    {
        if (checkDestroyed)
            await Load();
        return Result(createInstance);
    }

    /// <summary>Cancels a running load, destroys the created copies and releases the label.</summary>
    public void Release()
    {
        loading?.Cancel();
        ReleaseContent();
    }

    /// <summary>Called when the label has been loaded. Returns false if it does not contain the asset.</summary>
    protected abstract bool Take();

    protected abstract object? Result(bool createInstance);

    /// <summary>Returns an asset or null. For a node template, a new node or, without <paramref name="createInstance"/>, its factory.</summary>
    protected T? AssetAt<T>(string at, bool createInstance) where T : class
    {
        if (Manager.TemplateAt(at) is { } make)
            return createInstance ? TrackInstance(make()) as T : make as T;
        return Content.TryGet<T>(at, out var asset) ? asset : null;
    }

    protected Node TrackInstance(Node copy)
    {
        instances.RemoveAll(instance => !instance.Exists);
        instances.Add(copy);
        return copy;
    }

    private async Flow LoadContent()
    {
        IsSuccess = false;
        try
        {
            await Manager.DoInitialize();
            Label = Manager.LabelOf(address);
            if (Label != address || Manager.Contains(Label))
                handle = await Manager.LoadLabel(Label, (_, _, fraction) => Progress = fraction);
            IsSuccess = handle != null && Take();
            if (!IsSuccess)
                ContentBundleManager.LogError(Failure);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Stage.Current.Report(error);
        }
        finally
        {
            if (!IsSuccess)
                ReleaseContent();
        }
    }

    private void ReleaseContent()
    {
        foreach (var instance in instances.ToArray())
            instance.Destroy();
        instances.Clear();
        handle?.Dispose();
        handle = null;
    }
}

/// <summary>Loads one asset by its address.</summary>
public sealed class ContentBundleObjectLoader<T>(string address) : ContentBundleLoader(address) where T : class
{
    private T? coded;

    protected override bool Take()
    {
        coded = Manager.CodedAssetAt(Address)?.Invoke() as T;
        return coded != null || Manager.TemplateAt(Address) != null || Content.TryGet<T>(Address, out _);
    }

    protected override object? Result(bool createInstance) => IsUsable ? coded ?? AssetAt<T>(Address, createInstance) : null;
}

/// <summary>Loads all assets of a type in a label.</summary>
public sealed class ContentBundleObjectsLoader<T>(string label) : ContentBundleLoader(label) where T : class
{
    protected override string Failure => $"Failed load assets by label {Address} in device";

    protected override bool Take() => true;

    protected override object Result(bool createInstance)
    {
        bool makesCopies = createInstance && typeof(T).IsAssignableTo(typeof(Node));
        return (IsUsable ? Manager.AddressesUnder(Address) : []).Select(at => AssetAt<T>(at, makesCopies)).OfType<T>().ToList();
    }
}

/// <summary>Loads a scene, which is on the stage until the loader is released.</summary>
public sealed class ContentBundleSceneLoader(string address, bool activeOnLoad = false) : ContentBundleLoader(address)
{
    protected override bool IsUsable => GetScene() != null;

    public Node? GetScene() => Instances is [{ Exists: true } scene] ? scene : null;

    protected override bool Take()
    {
        if (Manager.SceneAt(Address) is not { } make)
            return false;
        var scene = TrackInstance(make());
        if (activeOnLoad)
            ActiveScene.Current = scene; // set before the scene starts, since it may create pools immediately
        Stage.Current.Add(scene);
        return true;
    }

    protected override object? Result(bool createInstance) => GetScene();
}
