namespace Slot.Tests.Foundation;

public sealed class PoolerTests : StageTest
{
    private readonly Node scene = new();

    public PoolerTests() => Show(scene);

    [Fact]
    public void Get_CreatesOnDemandAndReusesLastReleasedNode()
    {
        var glows = Create(new("Glow", () => new Glow(), hasParent: true));
        Assert.Empty(scene.FindAll<Glow>());
        Glow first = glows.Get(), second = glows.Get();
        first.Release();
        second.Release();
        Assert.Equal((false, "/ [Pool] Glow"), (second.IsLive, second.Parent!.Name));
        Assert.Same(second, glows.Get());
        Assert.True(second.IsLive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SecondRelease_IsIgnoredOrThrowsIfChecked(bool checks)
    {
        var glows = Create(new("Glow", () => new Glow(), collectionChecks: checks));
        var glow = glows.Get();
        glow.Release();
        Assert.Equal(checks, Record.Exception(glow.Release) != null);
        Assert.NotSame(glows.Get(), glows.Get());
    }

    [Fact]
    public void FullPool_DestroysReleasedNodeAndReturnsOnlyLiveOnes()
    {
        var glows = Create(new("Glow", () => new Glow(), max: 1));
        Glow kept = glows.Get(), surplus = glows.Get();
        kept.Release();
        surplus.Release();
        Assert.Equal((true, false), (kept.Exists, surplus.Exists));
        kept.Destroy();
        Assert.True(glows.Get().IsLive);
    }

    [Fact]
    public void FlowFromEarlierUse_DoesNotReleaseReusedNode()
    {
        var glows = Create(new("Glow", () => new Glow()));
        var glow = glows.Get();
        glow.Run(glow.GameSeconds(1).Then(glow.Release));
        glow.Release();
        glows.Get();
        Advance(2);
        Assert.True(glow.IsLive);
    }

    private PoolerBase<Glow> Create(PoolConfig config)
    {
        var settings = new GlowPools { Scene = scene, poolConfigs = [config] };
        Headless.Finish(settings.Init());
        return settings.Glows;
    }

    private sealed class GlowPools : PoolSettings
    {
        public PoolerBase<Glow> Glows = null!;

        public override async Flow Init() => CreatePool(out Glows, GetConfigByName(nameof(Glow)));
    }

    private sealed class Glow : Node, IPoolInitObject<Glow>
    {
        private ObjectPool<Glow> home = null!;

        public void Init(ObjectPool<Glow> pool) => home = pool;

        public void Release() => home.Release(this);
    }
}
