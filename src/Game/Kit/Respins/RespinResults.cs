using Slot.Reels;

namespace Slot.Kit;

/// <summary>How the player left a machine.</summary>
public sealed record RespinEntry(SlotConfig Config, bool IsBonusDue)
{
    public FreeSpinRun Run { get; init; } = FreeSpinRun.None;
}

/// <summary>One spin of the main reels.</summary>
/// <param name="Rank">Of its own win, or of the run that it ends.</param>
public sealed record RespinSpin(SlotResult Result, LargeNumber Win, WinType Rank, bool OpensBonus)
{
    public FreeSpinRun Run { get; init; } = FreeSpinRun.None;
}

/// <summary>A bonus game at its start, or after a respin.</summary>
/// <param name="Won">So far. The server pays it with the last respin.</param>
/// <param name="Boards">In the order of the driver's boards.</param>
public sealed record RespinAnswer(LargeNumber Won, params HeldBoard[] Boards);

/// <param name="Value">The bet times <paramref name="Multiplier"/>.</param>
public sealed record StickyModel(int Position, int SymbolId, float Multiplier, LargeNumber Value);

/// <summary>One bonus board as the server tells it. A machine adds what else its respins bring.</summary>
/// <param name="rows">Symbol ids.</param>
public class HeldBoard(int[][] rows, IEnumerable<HeldCellData> held, int respinsLeft, BetInfo bet) : WinData
{
    public int[][] Rows => rows;

    public int ReSpinCount => respinsLeft;

    public LargeNumber Bet => bet.LastBet;

    /// <summary>What each held cell is worth, by position.</summary>
    public IReadOnlyDictionary<int, StickyModel> StickyData { get; } = held.DistinctBy(cell => cell.Position)
        .Where(cell => cell.Position >= 0 && cell.Position < rows.Length * rows[0].Length)
        .ToDictionary(cell => cell.Position, cell => new StickyModel(cell.Position, cell.Id, cell.Multiplier, bet.LastBet * cell.Multiplier));

    /// <summary>Zero for a cell that is not held, whatever it shows.</summary>
    public LargeNumber ValueAt(int position) => StickyData.GetValueOrDefault(position)?.Value ?? 0;
}
