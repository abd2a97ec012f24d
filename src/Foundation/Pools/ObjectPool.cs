namespace Foundation;

/// <summary>
/// A pool that tells its owner of each step. The last node to come back is the first to go out, and none waits twice. Unlike those
/// of <see cref="Pool{T}"/>, waiting nodes may stay in their scene; one that ended with it is forgotten.
/// </summary>
public sealed class ObjectPool<T>(Func<T> create, Action<T> take, Action<T> release, Action<T> destroy,
    bool collectionCheck = false, int initial = 10, int max = int.MaxValue) where T : Node
{
    private readonly List<T> free = max > 0 ? new(initial) : throw new ArgumentOutOfRangeException(nameof(max), "A pool must keep at least one");

    public T Get()
    {
        free.RemoveAll(static waiting => !waiting.Exists);
        var node = free.Count > 0 ? free[^1] : create();
        free.Remove(node);
        take(node);
        return node;
    }

    /// <summary>A second return is refused: with an exception if the pool was asked to check, else with a warning.</summary>
    public void Release(T node)
    {
        if (!node.Exists)
            return;
        if (free.Contains(node))
        {
            Refuse($"{node} has already come back to its pool");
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
