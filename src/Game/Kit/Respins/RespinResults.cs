using Slot.Reels;

namespace Slot.Kit;

/// <summary>The state in which the player left a machine.</summary>
public sealed record RespinEntry(SlotConfig Config, bool IsBonusDue)
{
    public FreeSpinRun Run { get; init; } = FreeSpinRun.None;
}

/// <summary>The result of a spin on the main board.</summary>
/// <param name="Rank">The rank of the spin's win or, if it ends a run of free spins, of the run's total.</param>
public sealed record RespinSpin(SlotResult Result, LargeNumber Win, WinType Rank, bool OpensBonus)
{
    public FreeSpinRun Run { get; init; } = FreeSpinRun.None;
}

/// <summary>The state of a bonus game at its start, or after a respin.</summary>
/// <param name="Won">The coins won so far. The server pays them with the final respin.</param>
/// <param name="Boards">The state of each board, in the order of <see cref="RespinDriver.Boards"/>.</param>
public sealed record RespinState(LargeNumber Won, params HeldBoard[] Boards);

/// <summary>A held cell, with its symbol and its value.</summary>
/// <param name="Value">The bet times <paramref name="Multiplier"/>. Excludes a jackpot's prize, which <see cref="JackpotBoard"/> shows.</param>
public sealed record StickyModel(int Position, int SymbolId, float Multiplier, LargeNumber Value);

/// <summary>The state of a bonus board, as the server has sent it.</summary>
/// <param name="rows">The symbol ids of the cells, row by row.</param>
public class HeldBoard(int[][] rows, IEnumerable<HeldCellData> held, int respinsLeft, BetInfo bet) : WinData
{
    public int[][] Rows => rows;

    public int ReSpinCount => respinsLeft;

    public LargeNumber Bet => bet.LastBet;

    /// <summary>The held cells with their values, by position.</summary>
    public IReadOnlyDictionary<int, StickyModel> StickyData { get; } = held.DistinctBy(cell => cell.Position)
        .Where(cell => cell.Position >= 0 && cell.Position < rows.Length * rows[0].Length)
        .ToDictionary(cell => cell.Position, cell => new StickyModel(cell.Position, cell.Id, cell.Multiplier, bet.LastBet * cell.Multiplier));

    /// <summary>Returns the <see cref="StickyModel.Value"/> of a held cell. Zero for any other cell, whatever it shows.</summary>
    public LargeNumber ValueAt(int position) => StickyData.GetValueOrDefault(position)?.Value ?? 0;
}
