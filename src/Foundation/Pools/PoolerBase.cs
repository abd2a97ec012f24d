namespace Foundation;

/// <summary>A pooled node that gets a reference to its pool, so that it can release itself.</summary>
public interface IPoolInitObject<T> where T : Node
{
    void Init(ObjectPool<T> pool);
}

public abstract class PoolableObject<T> : Node;

/// <summary>A pool of effects in a scene. Released nodes are deactivated, and stay where they were.</summary>
/// <param name="scene">The node to which new nodes are added. Null means the active scene.</param>
public class PoolerBase<T>(Node? scene = null) where T : Node
{
    private Node? home = scene;
    private ObjectPool<T>? pool;
    private Func<T> make = null!;

    private Node Home => home ?? ActiveScene.Root;

    private ObjectPool<T> Pool => pool ?? throw new InvalidOperationException("You need to call InitPool before using it.");

    public void Create(string parentName, Func<T> template, int initial = 10, int max = 100, bool collectionChecks = false, bool isHasParent = false)
    {
        make = template;
        if (isHasParent)
        {
            var parent = new Node { Name = "/ [Pool] " + parentName };
            Home.Add(parent);
            home = parent;
        }
        pool = new(CreateSetup, GetSetup, ReleaseSetup, DestroySetup, collectionChecks, initial, max);
    }

    public T Get() => Pool.Get();

    public void Release(T obj) => Pool.Release(obj);

    protected virtual T CreateSetup()
    {
        var made = make();
        var member = made.GetComponent<IPoolInitObject<T>>() ?? throw new InvalidOperationException($"{made} has no {nameof(IPoolInitObject<>)}");
        member.Init(Pool);
        Home.Add(made);
        return made;
    }

    protected virtual void GetSetup(T obj) => obj.Active = true;

    protected virtual void ReleaseSetup(T obj) => obj.Deactivate();

    protected virtual void DestroySetup(T obj) => obj.Destroy();
}
