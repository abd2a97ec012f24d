using Slot.Reels;

namespace Slot.Kit;

/// <summary>What lights up behind a winning symbol. It is as large as its cells; a machine puts its pictures into it.</summary>
public class WinOutline : PooledEffect
{
    private const float FadeSeconds = 0.12f;

    public WinOutline() => Order = BoardOrder.OnCell(BoardOrder.CellGround);

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        Size = slotSymbol.FaceSize;
        Opacity = 0;
        Run(FadeTo(1, GameSeconds(FadeSeconds)));
    }
}
