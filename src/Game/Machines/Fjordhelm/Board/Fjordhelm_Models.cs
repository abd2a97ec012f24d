using Protocol.SlotGroup9;
using Slot.Kit;
using SlotMachine.Core.SM9.Model;
using static Protocol.SlotGroup9.SlotConstants;

namespace Slot.Machines.Fjordhelm;

// What the server's answers are converted into, once. The controller and the board read the same records.

/// <summary>One series of free spins.</summary>
/// <param name="CurrentFreeSpin">The spins that are left.</param>
/// <param name="RepeatWin">What every wild pays in it.</param>
public record Fjordhelm_FreeSpinQueueFeatureModel(int CurrentFreeSpin, int TotalFreeSpin, LargeNumber FreeSpinAmount, LargeNumber RepeatWin)
{
    public Fjordhelm_FreeSpinQueueFeatureModel(RunCounters series)
        : this(series.FreeSpins, series.TotalFreeSpins, series.FreeSpinAmount, series.RepeatWin) { }

    /// <summary>The number of the spin that is played next or, after all of them, of the last one. Counted from 1.</summary>
    public int SpinNumber => Math.Min(TotalFreeSpin - CurrentFreeSpin + 1, TotalFreeSpin);

    public FreeSpinRun Run => new(CurrentFreeSpin, TotalFreeSpin, FreeSpinAmount);
}

/// <summary>The series that an answer belongs to, and those that wait behind it.</summary>
public sealed record Fjordhelm_FreeSpinFeatureModel : Fjordhelm_FreeSpinQueueFeatureModel
{
    public Fjordhelm_FreeSpinFeatureModel(BoardState board) : base(board)
    {
        IsFreeSpin = board.IsFreeSpin;
        FreeSpinQueue = [.. board.FreeSpinQueue.Select(series => new Fjordhelm_FreeSpinQueueFeatureModel(series))];
        IsTotalDue = HasBegun && CurrentFreeSpin == 0 && board.BonusGameCompleted;
        FreeSpinWinSymbols = board.ViewReels.PositionsOf(SLOT_SYMBOL_WILD1_ID, SLOT_SYMBOL_WILD2_ID);
    }

    public bool IsFreeSpin { get; }

    /// <summary>The next one first.</summary>
    public Fjordhelm_FreeSpinQueueFeatureModel[] FreeSpinQueue { get; }

    /// <summary>The positions of the wilds.</summary>
    public int[] FreeSpinWinSymbols { get; }

    /// <summary>The board is that of one of the series' own spins, and not of the spin that won it.</summary>
    public bool HasBegun => IsFreeSpin && CurrentFreeSpin < TotalFreeSpin;

    /// <summary>All its spins have been played, but the eggs of the last one come before its total.</summary>
    public bool IsTotalDue { get; }

    public bool IsHalfPlayed => HasBegun && (CurrentFreeSpin > 0 || IsTotalDue);
}

/// <param name="BonusGameWinSymbols">The positions of the eggs.</param>
public sealed record Fjordhelm_BonusFeatureModel(int[] BonusGameWinSymbols, bool IsDue);

public sealed class Fjordhelm_SlotConfigModel : SM9_SlotConfigModel
{
    public Fjordhelm_SlotConfigModel(LastSpinResult last)
    {
        DefaultSymbols = last.ViewReels.ToColumns(static (id, _) => new SM9_SymbolResultModel(id));
        FreeSpinFeature = new(last);
        SeriesRank = last.WinType;
    }

    public Fjordhelm_FreeSpinFeatureModel FreeSpinFeature { get; }

    /// <summary>The rank of a series whose total is due.</summary>
    public WinType SeriesRank { get; }
}

public sealed class Fjordhelm_WinDataModel(SpinResult spin) : SM9_WinDataModel
{
    public LineWin[] PayLine { get; } = spin.WinLines.ToLineWins();

    public Fjordhelm_BonusFeatureModel BonusFeature { get; } = new(spin.ViewReels.PositionsOf(SLOT_SYMBOL_BONUS_ID), spin.BonusGameCompleted);

    public Fjordhelm_FreeSpinFeatureModel FreeSpinFeature { get; } = new(spin);
}
