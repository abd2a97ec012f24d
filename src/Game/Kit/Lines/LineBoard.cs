using Protocol.Models;
using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.SO.Settings;

namespace Slot.Kit;

/// <summary>The board of a machine with pay lines, free spins that hold their wilds, and a meter that leads to a bonus game.</summary>
public abstract class LineBoard(BoardSettings settings, LinePools pools, LineWinController wins) : SM_Controller(settings, pools, wins)
{
    private int[][]? paidStrips, freeStrips;

    public LinePools Pools => pools;

    public LineWinController Wins => wins;

    /// <summary>Wins are shown briefly, because the next spin follows by itself.</summary>
    public bool IsFastPlay => IsAutoSpin || IsFreeSpin;

    /// <summary>For each reel, the symbols that it can land on in this spin. Null until they are told.</summary>
    internal int[][]? Strips => IsFreeSpin ? freeStrips : paidStrips;

    public void SetStrips(Group1Model model) =>
        (paidStrips, freeStrips) = (model.Strips[MachineModel.PaidStrips], model.Strips[model.FreeSpins.Strips]);

    public void SetPayLines(IEnumerable<SM_PayLine> lines)
    {
        SlotSettings.SlotMachinePayLineConfig.PayLinesData.Clear();
        SlotSettings.SlotMachinePayLineConfig.PayLinesData.AddRange(lines);
    }

    public void RefreshBonusProgress(int progressSize, int currentProgress, LargeNumber prizePool) =>
        wins.RefreshBonusProgress(progressSize, currentProgress, prizePool);
}
