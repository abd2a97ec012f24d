using SlotMachine.Core.SM.WinSymb;

namespace Slot.Kit;

/// <summary>A win effect that knows the way back to its pool.</summary>
public abstract class PooledEffect<TSelf> : SM_WinSymbolBehaviour, IPoolInitObject<TSelf> where TSelf : PooledEffect<TSelf>
{
    private ObjectPool<TSelf> home = null!;

    public void Init(ObjectPool<TSelf> pool) => home = pool;

    public override void Release() => home.Release((TSelf)this);
}

internal static class Placing
{
    /// <summary>On the middle of a parent, whatever its last user has done to it.</summary>
    public static T PutOn<T>(this T effect, Node parent) where T : Node
    {
        parent.Add(effect);
        (effect.Position, effect.Scale, effect.Rotation) = (default, 1, 0);
        return effect;
    }
}
