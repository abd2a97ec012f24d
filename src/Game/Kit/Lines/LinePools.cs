/*
 * Registers and creates the pools from which the win effects are taken. The constructor notes a
 * key and a factory for each effect class; Init then looks the configs up by the same keys and
 * fills the fields, which are null until it has run. The fields are typed by the base effects, so
 * their users need not know which classes a machine has named.
 */
namespace Slot.Kit;

/// <summary>The pools of the five win effects.</summary>
public abstract class LinePools : PoolSettings
{
    public PoolerBase<WinAnimation> WinAnimBehaviour_Pool = null!;
    public PoolerBase<WinOutline> WinOutlineBehaviour_Pool = null!;
    public PoolerBase<PulsingLine> WinLineBehaviour_Pool = null!;
    public PoolerBase<FreeSpinOverlay> WinFreeSpinAnimBehaviour_Pool = null!;
    public PoolerBase<BonusFlyer> WinBonusGameSymbolBehaviour_Pool = null!;
}

/// <summary>A machine names its five effects here. Each pool's key is the name of its class.</summary>
public abstract class LinePools<TAnimation, TOutline, TLine, TOverlay, TFlyer> : LinePools
    where TAnimation : WinAnimation, new()
    where TOutline : WinOutline, new()
    where TLine : PulsingLine, new()
    where TOverlay : FreeSpinOverlay, new()
    where TFlyer : BonusFlyer, new()
{
    protected LinePools() => poolConfigs = [Config<TAnimation>(), Config<TOutline>(), Config<TLine>(), Config<TOverlay>(), Config<TFlyer>()];

    public override Flow Init()
    {
        CreatePool(out WinAnimBehaviour_Pool, GetConfigByName(typeof(TAnimation).Name));
        CreatePool(out WinOutlineBehaviour_Pool, GetConfigByName(typeof(TOutline).Name));
        CreatePool(out WinLineBehaviour_Pool, GetConfigByName(typeof(TLine).Name));
        CreatePool(out WinFreeSpinAnimBehaviour_Pool, GetConfigByName(typeof(TOverlay).Name));
        CreatePool(out WinBonusGameSymbolBehaviour_Pool, GetConfigByName(typeof(TFlyer).Name));
        return Flow.All();
    }

    /// <summary>
    /// The key leaves out the namespace, so two effect classes of the same name would share one.
    /// The factory is only stored here, not run.
    /// </summary>
    private static PoolConfig Config<T>() where T : Node, new() => new(typeof(T).Name, static () => new T());
}
