using Slot.Reels;
using SlotMachine.Core.SM16;
using SlotMachine.Core.SM16.SO.Settings;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

public sealed class CascadePage()
    : VariantPage<SM16_Controller>("A cascade", "SM16: symbols fall out and in. Those that win break, and the rest close up.")
{
    private const float DropSpeed = 5 * Side;

    private static readonly int[] Winners = [15, 10, 11, 12, 17, 8];

    protected override CellResult[][] FirstFaces => Faces("0123 3450 2041 1532 4205");

    protected override float[] Moments => [0, 0.17f, 0.35f, 1.05f, 1.25f, 1.5f, 2.2f, 2.6f, 2.85f, 2.98f, 3.07f, 3.5f];

    protected override SM16_Controller CreateBoard() => new Grid(new()
    {
        SlotRow = 4,
        SlotColumn = 5,
        Symbols = Table(AllStones),
        SlotGroupTemplate = () => new SM16_SlotGroup(),
        SlotGroupSettings = new SM16_SlotGroupSettings
        {
            SlotSymbolTemplate = () => new SM16_SlotSymbol(),
            SpinSpeed = Speed,
            SpinGroupDelay = 0.06f,
            SpinDelayDistanceBetween = 0.5f * Side,
        },
    })
    {
        SpinIntervalPerGroup = 0.12f,
    };

    protected override async Flow Play()
    {
        await Spin(Result("3011 4215 3511 0143 2450", Winners));
        Board.WinController.HideWin();
        foreach (int position in Winners)
            Board.GetSlotSymbolByPosition(position).SetIcon(null);
        await GameSeconds(0.2f);
        await Board.AssignSlotResult(Result("5230 0425 4035 2043 2450"));
        await Board.DropNewSymbols(DropSpeed);
    }

    private sealed class Grid(BoardSettings settings) : SM16_Controller(settings, null, new PlainWins());
}
