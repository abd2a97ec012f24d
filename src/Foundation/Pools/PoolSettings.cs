namespace Foundation;

/// <param name="name">By custom that of the pooled class.</param>
/// <param name="initial">Only the room that is kept: nothing is made ahead.</param>
/// <param name="max">How many may wait; more are destroyed.</param>
public sealed record PoolConfig(
    string name, Func<Node> template, int initial = 10, int max = 100, bool collectionChecks = false, bool hasParent = false);

/// <summary>The pools of one machine. Its subclass has a field for each, and fills them in <see cref="Init"/>.</summary>
public abstract class PoolSettings : ConfigSO
{
    public List<PoolConfig> poolConfigs { get; init; } = [];

    /// <summary>The node in which the pooled ones are made, and with which they end. Without one it is the active scene.</summary>
    public Node? Scene { get; set; }

    public abstract Flow Init();

    public PoolConfig GetConfigByName(string name) => poolConfigs.First(config => config.name == name);

    /// <summary>A template that makes another type fails when the first one is taken.</summary>
    protected void CreatePool<M>(out PoolerBase<M> pooler, PoolConfig config) where M : Node
    {
        pooler = new(Scene);
        pooler.Create(config.name, () => (M)config.template(), config.initial, config.max, config.collectionChecks, config.hasParent);
    }
}
