namespace Slot.Kit;

/// <summary>The pools of a machine's effects. It adds one for each of its classes, and the kit asks for them by their base.</summary>
public abstract class EffectPools : PoolSettings
{
    private readonly OrderedDictionary<Type, PoolerBase<Node>> pools = [];
    private readonly List<Type> kinds = [];

    public override Flow Init()
    {
        foreach (var kind in kinds)
        {
            CreatePool<Node>(out var pool, GetConfigByName(kind.Name));
            pools[kind] = pool;
        }
        return Flow.Done;
    }

    public bool Has<T>() where T : Node => PoolOf(typeof(T)) != null;

    /// <summary>Takes one from the first pool whose class is a <typeparamref name="T"/>. It is reset, and put on the parent's middle.</summary>
    public T Take<T>(Node parent) where T : Node
    {
        var effect = PoolOf(typeof(T))?.Get() ?? throw new InvalidOperationException($"{GetType().Name} has no pool of {typeof(T).Name}");
        parent.Add(effect);
        effect.Position = default;
        effect.Scale = 1;
        effect.Rotation = 0;
        return (T)effect;
    }

    /// <summary>The pool's key is the name of the class.</summary>
    protected void Add<T>() where T : Node, IPoolInitObject<Node>, new()
    {
        kinds.Add(typeof(T));
        poolConfigs.Add(new(typeof(T).Name, static () => new T()));
    }

    private PoolerBase<Node>? PoolOf(Type wanted) => pools.FirstOrDefault(pool => pool.Key.IsAssignableTo(wanted)).Value;
}
