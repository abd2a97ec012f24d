#define CONTENT_BUNDLE_LOG

using Foundation;
using Slot.Core.ContentBundleModule;

namespace Slot.Tests.Network;

public sealed class ContentLoadingTests : ContentTest
{
    [Fact]
    public void ClearedLabel_StaysLoadedWhileInUse()
    {
        Flow<Sprite?> first = Manager.LoadAsset<Sprite>("reel"), second = Manager.LoadAsset<Sprite>(new AssetReference("reel"));
        Assert.Same(Assert.IsType<Sprite>(Headless.Finish(first)), Headless.Finish(second));
        var view = Headless.Finish(Manager.LoadLabel("machine"))!;

        Clear("machine");
        Assert.True(Content.Current.IsLoaded("machine"));
        view.Dispose();
        Assert.False(Content.Current.IsLoaded("machine"));

        Assert.NotNull(Headless.Finish(Manager.LoadAsset<Sprite>("reel")));
        Assert.Single(Store.Requests);
    }

    [Fact]
    public void FailedLoad_ReturnsNullAndCanBeRetried()
    {
        Store.IsUnreachable = true;
        Assert.Null(Headless.Finish(Manager.LoadAsset<Sprite>("reel")));
        Store.IsUnreachable = false;
        Assert.Null(Headless.Finish(Manager.LoadAsset<SoundClip>("reel")));
        Assert.False(Content.Current.IsLoaded("machine"));

        Assert.NotNull(Headless.Finish(Manager.LoadAsset<Sprite>("reel")));
    }

    [Theory]
    [InlineData(0.5)] // within a sound
    [InlineData(0.999)]
    public void DamagedCachedBundle_IsDownloadedAgain(double position)
    {
        // The name is unique, since content that another stage has loaded would be shared, and not read from the file.
        Store.Offer("machine", "v2", ($"{Guid.NewGuid()}.wav", 30));
        Headless.Finish(Manager.CheckUpdate());
        Headless.Finish(Manager.DownloadAssetsByAddress("machine"));
        string path = Directory.GetFiles(Headless.DataFolder, "*.zip", SearchOption.AllDirectories).Single();
        byte[] whole = File.ReadAllBytes(path);
        File.WriteAllBytes(path, [.. whole.Select((value, at) => Math.Abs(at - position * whole.Length) < 20 ? (byte)0xFF : value)]);

        Assert.NotNull(Headless.Finish(Manager.LoadLabel("machine")));
        Assert.Equal(whole, File.ReadAllBytes(path));
    }

    [Fact]
    public void ClearingAtlas_UnloadsOnlyItsOwnSprites()
    {
        Array.ForEach(["Atlas[a]", "Atlas[b]", "BigAtlas[a]"], address => Headless.Finish(Manager.LoadAsset<Sprite>(address)));

        Clear("Atlas");

        Assert.Equal((false, true), (Content.Current.IsLoaded("icons"), Content.Current.IsLoaded("banner")));
        Assert.Equal([1, 2], Headless.Finish(Manager.LoadAssets<Sprite>("icons")).Select(sprite => sprite.Size.X));
    }

    [Fact]
    public void TemplateInstances_AreDistinctAndDestroyedWithLabel()
    {
        Manager.AddTemplate("Reel", "machine", () => new Image("reel"));
        Image one = Headless.Finish(Manager.LoadAsset<Image>("Reel", true))!, other = Headless.Finish(Manager.LoadAsset<Image>("Reel", true))!;
        Assert.NotSame(one, other);

        Clear("machine");

        Assert.False(one.Exists || other.Exists);
    }

    [Fact]
    public void LoadedScene_IsSharedAndKeepsAssetsUntilUnloaded()
    {
        Manager.AddScene("Machine", "machine", () => new Image("reel"));
        Flow<Node?> first = Manager.LoadScene("Machine"), second = Manager.LoadScene("Machine", activeOnload: true);
        var scene = Headless.Finish(first)!;
        Assert.Same(scene, Headless.Finish(second));
        Clear("machine");
        Assert.True(scene.IsLive && Content.Current.IsLoaded("machine"));

        Headless.Finish(Manager.UnloadScene("Machine"));
        Assert.False(scene.Exists || Content.Current.IsLoaded("machine"));

        Assert.NotNull(Headless.Finish(Manager.LoadScene("Machine")));
        Manager.AddScene("Hall", "common", () => new Node());
        Headless.Finish(Manager.LoadScene("Hall", LoadSceneMode.Single));
        Assert.Equal(["Hall"], Manager.LoadedScenes);
    }

    [Fact]
    public void NodesWithoutParent_AreDestroyedWithActiveScene()
    {
        Manager.AddScene("Machine", "machine", () => new SpawningScene());
        Manager.AddScene("Bonus", "machine", () => new SpawningScene());
        var machine = (SpawningScene)Headless.Finish(SceneLoader.LoadSceneAsync("Machine"))!;
        var bonus = (SpawningScene)Headless.Finish(SceneLoader.LoadSceneAsync("Bonus"))!;

        Headless.Finish(SceneLoader.UnloadSceneAsync("Bonus"));
        Assert.DoesNotContain(bonus.Made, node => node.Exists);
        Assert.All(machine.Made, node => Assert.True(node.IsLive));

        var afterBonus = MakeWithoutParent();
        SceneLoader.SetActiveScene("Main");
        var lasting = MakeWithoutParent();
        Headless.Finish(SceneLoader.UnloadSceneAsync("Machine"));
        Assert.DoesNotContain([.. machine.Made, .. afterBonus], node => node.Exists);
        Assert.All(lasting, node => Assert.True(node.IsLive));
    }

    [Fact]
    public void SceneLoadedAtSecondTry_CanBeUnloaded()
    {
        int tries = 0;
        Manager.AddScene("Machine", "machine", () => ++tries == 1 ? throw new InvalidOperationException("first try") : new Node());
        var scene = Headless.Finish(Manager.LoadScene("Machine"))!;
        AssertSingleFailure("first try");

        Headless.Finish(Manager.UnloadScene("Machine"));

        Assert.False(scene.Exists || Content.Current.IsLoaded("machine"));
        Assert.Null(Headless.Finish(Manager.LoadScene("Unheard-of")));
        Assert.Empty(Manager.LoadedScenes);
    }

    [Fact]
    public void UnloadingSceneWhileItLoads_CancelsLoading()
    {
        Manager.AddScene("Machine", "machine", () => throw new InvalidOperationException("The scene was created after it had been unloaded"));
        var loading = Manager.LoadScene("Machine");

        Headless.Finish(Manager.UnloadScene("Machine"));

        Assert.Null(Headless.Finish(loading));
        Advance(1);
        Assert.False(Content.Current.IsLoaded("machine"));
    }

    [Fact]
    public void ContentLog_RequiresCompilationSymbol()
    {
        Headless.Finish(Manager.DownloadAssetsByAddress("machine"));
        ContentBundleManager.Log("from this file");
        Assert.Equal($"{ContentBundleManager.CONTEXT_LOG}from this file", Assert.Single(Headless.LoggedLines).Text);
    }

    private void Clear(string key) => Headless.Finish(Manager.ClearMemoryCache(clearDisk: false, key));

    private static Node[] MakeWithoutParent()
    {
        var pooler = new PoolerBase<Spark>();
        pooler.Create("Sparks", () => new(), isHasParent: true);
        var pool = Pool.CreatePool(initializeAtAwake: false, autoExpandPool: true, initPoolSize: 0, () => new PooledObject());
        return [pooler.Get(), pool, PoolHelper.Spawn(() => new Node()), new GenericFactory<Node>(() => new()).GetNewInstance()];
    }

    private sealed class SpawningScene : Node
    {
        public Node[] Made { get; private set; } = [];

        protected override void OnCreated() => Made = MakeWithoutParent();
    }

    private sealed class Spark : Node, IPoolInitObject<Spark>
    {
        public void Init(ObjectPool<Spark> pool) { }
    }
}
