using Protocol.Models;
using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.SO.Settings;

namespace Slot.Kit;

/// <summary>The board of a machine with pay lines, free spins that hold their wilds, and a meter that leads to a bonus game.</summary>
public abstract class LineBoard(BoardSettings settings, LinePools pools, LineWinController wins) : SM_Controller(settings, pools, wins)
{
    public new LinePools Pools => (LinePools)base.Pools!;

    public LineWinController Wins => wins;

    public void SetStrips(Group1Model model) => SetStrips(model.Strips[MachineModel.PaidStrips], model.Strips[model.FreeSpins.Strips]);

    public void SetPayLines(IEnumerable<SM_PayLine> lines)
    {
        SlotSettings.SlotMachinePayLineConfig.PayLinesData.Clear();
        SlotSettings.SlotMachinePayLineConfig.PayLinesData.AddRange(lines);
    }

    public void RefreshBonusProgress(int progressSize, int currentProgress, LargeNumber prizePool) =>
        wins.RefreshBonusProgress(progressSize, currentProgress, prizePool);
}
