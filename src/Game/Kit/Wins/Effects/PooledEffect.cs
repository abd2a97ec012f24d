using Slot.Reels;

namespace Slot.Kit;

/// <summary>An effect of a cell that comes from <see cref="EffectPools"/>, and goes back there when it is released.</summary>
public abstract class PooledEffect : WinEffect, IPoolInitObject<Node>
{
    private ObjectPool<Node> home = null!;

    public void Init(ObjectPool<Node> pool) => home = pool;

    public override void Release() => home.Release(this);
}
