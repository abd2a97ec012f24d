namespace Foundation;

/// <summary>A pool of nodes with callbacks. Unlike in <see cref="Pool{T}"/>, free nodes may stay in their scene and be destroyed with it.</summary>
public sealed class ObjectPool<T>(Func<T> create, Action<T> take, Action<T> release, Action<T> destroy,
    bool collectionCheck = false, int initial = 10, int max = int.MaxValue) where T : Node
{
    private readonly List<T> free = max > 0
        ? new(initial)
        : throw new ArgumentOutOfRangeException(nameof(max), "The maximum size of an object pool must be above 0");

    public T Get()
    {
        free.RemoveAll(static waiting => !waiting.Exists);
        var node = free.Count > 0 ? free[^1] : create();
        free.Remove(node);
        take(node);
        return node;
    }

    /// <summary>Returns a node to the pool. If it is there already, throws with <c>collectionCheck</c>, or else logs a warning.</summary>
    public void Release(T node)
    {
        if (!node.Exists)
            return;
        if (free.Contains(node))
        {
            Refuse($"{node} was already released to its pool");
            return;
        }

        // Listed before the release hook runs, because that hook may release the node again.
        free.Add(node);
        release(node);
        if (free.Count > max && free.Remove(node))
            destroy(node);
    }

    private void Refuse(string reason)
    {
        if (collectionCheck)
            throw new InvalidOperationException(reason);
        Log.Warning(reason);
    }
}
