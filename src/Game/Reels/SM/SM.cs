using Slot.Reels;

namespace SlotMachine.Core.SM;

// The base variant: a grid of equal reels whose cells carry amounts.

public class SM_SlotGroup : Reel
{
    protected override ReelProfile CreateProfile() => ReelProfile.Grid;
}

public class SM_SlotSymbol(Writing? symbolValue = null) : AmountCell(symbolValue);

public abstract class SM_Controller(BoardSettings settings, PoolSettings? pools, WinDisplay wins) : Board(settings, pools, wins);

public abstract class SM_WinController : WinDisplay;
