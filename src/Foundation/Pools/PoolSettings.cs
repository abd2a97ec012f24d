namespace Foundation;

/// <param name="name">The name of the pool, usually that of the pooled class.</param>
/// <param name="initial">The initial capacity of the pool's list. No nodes are created in advance.</param>
/// <param name="max">The most free nodes that the pool keeps. Further ones are destroyed.</param>
/// <param name="hasParent">Whether the pool's nodes share a new parent node, instead of being added directly to the scene.</param>
public sealed record PoolConfig(
    string name, Func<Node> template, int initial = 10, int max = 100, bool collectionChecks = false, bool hasParent = false);

/// <summary>The object pools of one machine. Their settings are in <see cref="poolConfigs"/>, and <see cref="Init"/> creates them.</summary>
public abstract class PoolSettings : ConfigSO
{
    public List<PoolConfig> poolConfigs { get; init; } = [];

    /// <summary>The node to which a pool adds the nodes that it creates. Null means the active scene.</summary>
    public Node? Scene { get; set; }

    public abstract Flow Init();

    public PoolConfig GetConfigByName(string name) => poolConfigs.First(config => config.name == name);

    /// <summary>Creates a pool from its settings. If the template makes nodes of another type, the first <c>Get</c> from the pool throws.</summary>
    protected void CreatePool<M>(out PoolerBase<M> pooler, PoolConfig config) where M : Node
    {
        pooler = new(Scene);
        pooler.Create(config.name, () => (M)config.template(), config.initial, config.max, config.collectionChecks, config.hasParent);
    }
}
