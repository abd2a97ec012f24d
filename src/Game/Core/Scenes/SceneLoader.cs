using Slot.Core.ContentBundleModule;

namespace Slot.Core;

/// <summary>Puts scenes on the stage and takes them off. The services and the views are the scene "Main", which always stays.</summary>
public static class SceneLoader
{
    private const string MainScene = "Main";

    private static ContentBundleManager Manager => ContentBundleManager.I;

    /// <summary>Says how a scene is made. Its label is loaded before that, and stays while the scene stands.</summary>
    public static void Register(string sceneName, Func<Node> template, string label) => Manager.AddScene(sceneName, label, template);

    /// <summary>Null, and logged, if it cannot be loaded.</summary>
    public static async Flow<Node?> LoadSceneAsync(string? sceneName, bool isAdditive = true, bool setActive = true, bool showLoading = false)
    {
        if (string.IsNullOrEmpty(sceneName))
        {
            Log.Error($"Invalid sceneName: {sceneName}");
            return null;
        }
        using var circle = showLoading ? LoadingCircleHandler.Show(nameof(SceneLoader)) : null;
        return await Manager.LoadScene(sceneName, isAdditive ? LoadSceneMode.Additive : LoadSceneMode.Single, setActive);
    }

    public static async Flow UnloadSceneAsync(string sceneName, bool showLoading = false, string? nextActiveSceneName = null)
    {
        if (Find(sceneName) == null)
            return;
        using var circle = showLoading ? LoadingCircleHandler.Show(nameof(SceneLoader)) : null;
        var unloading = Manager.UnloadScene(sceneName);
        if (!string.IsNullOrEmpty(nextActiveSceneName))
            SetActiveScene(nextActiveSceneName); // before the await, since a caller inside the scene is destroyed with it
        await unloading;
    }

    /// <summary>Unloads the others, and cancels those that are still loading.</summary>
    public static Flow UnloadAllExceptMainScene() => Manager.UnloadAllScenes();

    public static string[] GetAllLoadedScenes() => [.. Manager.LoadedScenes];

    /// <summary>Pools and spawned nodes that are given no parent go into this scene from now on.</summary>
    public static void SetActiveScene(string sceneName) =>
        ActiveScene.Current = sceneName == MainScene ? null : Find(sceneName) ?? ActiveScene.Current;

    private static Node? Find(string sceneName)
    {
        var scene = Manager.GetScene(sceneName);
        if (scene == null)
            Log.Error($"Invalid scene: {sceneName}");
        return scene;
    }
}
