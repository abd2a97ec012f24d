using Slot.Kit;
using Slot.Reels;

namespace Slot.Machines.Ghoulmarch;

/// <summary>Shows on the symbols one thing that the reels have brought.</summary>
public abstract class SymbolBehaviorBase : Node
{
    private readonly List<PooledEffect> shown = [];

    protected GhoulmarchScope Scene => field ??= Get<GhoulmarchScope>();

    protected GhoulmarchSlotMachineController Board => Scene.Board;

    /// <summary>The reels rest. Over when the next state may come.</summary>
    public abstract Flow OnBehaviorEnter();

    /// <summary>The machine waits for the next spin.</summary>
    public virtual void OnBehaviorWaiting() { }

    /// <summary>The next spin or feature comes: all that is shown goes.</summary>
    public virtual Flow OnBehaviorExit()
    {
        Clear();
        return Flow.Done;
    }

    protected T Show<T>(ReelCell cell) where T : PooledEffect
    {
        var effect = cell.SpawnEffect<T>(Board.EffectsLayer);
        shown.Add(effect);
        return effect;
    }

    protected void Clear()
    {
        shown.ForEach(static effect => effect.Release());
        shown.Clear();
    }

    protected static Ghoulmarch_PrivateWinSymbolType FlagsOf(ReelCell cell) => ((Ghoulmarch_Symbol)cell.Symbol).PrivateWinSymbolType;

    /// <summary>All that are visible, reel by reel.</summary>
    protected List<ReelCell> CellsWith(Ghoulmarch_PrivateWinSymbolType flag) => Board.GetListSymbol().FindAll(cell => FlagsOf(cell).HasFlag(flag));
}
