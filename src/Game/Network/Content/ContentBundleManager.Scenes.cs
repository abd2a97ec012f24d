namespace Slot.Core.ContentBundleModule;

public enum LoadSceneMode { Single, Additive }

public partial class ContentBundleManager
{
    private readonly Dictionary<string, (string Label, Func<Node> Make)> scenes = [];
    private readonly OrderedDictionary<string, ContentBundleSceneLoader> sceneLoaders = [];

    /// <summary>The addresses of the scenes that stand, in the order in which they were asked for.</summary>
    public IReadOnlyList<string> LoadedScenes => [.. sceneLoaders.Keys.Where(address => GetScene(address) != null)];

    /// <summary>Gives an address to a scene. Its label is loaded before the function is called, and stays so while the scene stands.</summary>
    public void AddScene(string address, string label, Func<Node> make) => scenes[address] = (label, make);

    /// <summary>Puts the scene on the stage unless it stands there. Null, and logged, if that has failed twice.</summary>
    public async Flow<Node?> LoadScene(string address, LoadSceneMode loadMode = LoadSceneMode.Additive, bool activeOnload = false)
    {
        if (!sceneLoaders.TryGetValue(address, out var loader))
            sceneLoaders[address] = loader = new(address, activeOnload);
        if (!await loader.Load())
            return null; // it was unloaded on the way
        if (await loader.GetResult(createInstance: false, checkDestroyed: true) is not Node scene)
        {
            await UnloadScene(address);
            return null;
        }
        if (loadMode == LoadSceneMode.Single)
            await Flow.All([.. LoadedScenes.Where(other => other != address).Select(UnloadScene)]);
        if (activeOnload)
            ActiveScene.Current = scene;
        return scene;
    }

    /// <summary>Destroys the scene, or ends its loading, and lets go of its label. If it was the active one, the newest other one follows.</summary>
    public async Flow UnloadScene(string address)
    {
        if (sceneLoaders.Remove(address, out var loader))
            loader.Release();
        ActiveScene.Current ??= LoadedScenes.Select(GetScene).LastOrDefault();
    }

    public Flow UnloadAllScenes() => Flow.All([.. sceneLoaders.Keys.ToArray().Select(UnloadScene)]);

    public Node? GetScene(string address) => sceneLoaders.GetValueOrDefault(address)?.GetScene();

    internal Func<Node>? SceneAt(string address) => scenes.GetValueOrDefault(address).Make;
}
