namespace Slot.Core;

/// <summary>What a <see cref="Slot.Core.Pool"/> keeps.</summary>
public class PooledObject : Node
{
    public Signal EventOnSpawnedFromPool { get; } = new();

    public Signal EventOnBeforeReturnPool { get; } = new();

    internal Pool? Pool { get; set; }

    /// <summary>Without a pool it is destroyed.</summary>
    public void ReturnToPool()
    {
        if (Pool.Exists)
            Pool.ReturnToPool(this);
        else
            Destroy();
    }

    protected internal virtual void OnSpawnedFromPool() => EventOnSpawnedFromPool.Raise();

    protected internal virtual void OnBeforeReturnToPool() => EventOnBeforeReturnPool.Raise();

    protected override void OnDestroyed() => Pool?.HandlePooledObjectOnDestroy(this);
}
