using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Glacemint.AnimConstants;

namespace Slot.Machines.Glacemint;

/// <summary>Soft ice from the top to the bottom of a reel, which makes that wild and hides what turns beneath it.</summary>
public sealed class Glacemint_WinWildBehaviour : PooledEffect
{
    private const float MoveSeconds = 0.5f;

    private readonly Performer ice = new(GlacemintArt.Cabinet.Wild);

    public Glacemint_WinWildBehaviour()
    {
        Order = BoardOrder.HeldWilds;
        ice.Clock = Stage.GameTime;
        Add(ice);
    }

    /// <summary>The reel that it covers, counted from 0.</summary>
    public int GroupIndex { get; private set; }

    /// <summary>Pours it over a reel.</summary>
    public void Spawn(Board slot, int groupIndex)
    {
        base.Spawn(slot, slot.SlotGroups[groupIndex].ResultSymbols[0]);
        GroupIndex = groupIndex;
        X = slot.SlotGroups[groupIndex].X;
        ice.Perform(ANIM_APPEAR_SYMBOL_NAME);
    }

    public void ShowPayLineWin() => ice.Perform(Slot.IsFastPlay ? ANIM_WIN_FAST_SYMBOL_NAME : ANIM_WIN_SYMBOL_NAME);

    public Flow MoveTo(int groupIndex)
    {
        GroupIndex = groupIndex;
        return MoveXTo(Slot.SlotGroups[groupIndex].X, GameSeconds(MoveSeconds), Ease.Linear);
    }
}
