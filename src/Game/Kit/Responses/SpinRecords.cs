namespace Slot.Kit;

// A machine converts the server's response to these records once. Its controller and its board both read them.

/// <summary>One winning line, or all the cells of one symbol that wins by ways.</summary>
/// <param name="Id">The id of the pay line, counted from 1. Only used on boards that draw their lines.</param>
public sealed record LineWin(int Id, int[] Positions);

/// <summary>The value of the symbol at a position: an amount in coins or, for a symbol that wins free spins, their number.</summary>
public sealed record CellValue(int Position, LargeNumber Value);

/// <summary>The state of a run of free spins.</summary>
/// <param name="Left">How many spins are left to play: all of them after the spin that wins the run, 0 after the final one.</param>
/// <param name="Won">The coins that the run has won so far.</param>
public sealed record FreeSpinRun(int Left, int Total, LargeNumber Won)
{
    public static FreeSpinRun None { get; } = new(0, 0, 0);

    public bool HasSpinsLeft => Left > 0;

    /// <summary>Whether the run has been won, and none of its spins has been played yet.</summary>
    public bool IsNew => HasSpinsLeft && Left == Total;
}

/// <summary>The state of a meter that opens a bonus game when it is full.</summary>
/// <param name="Size">The progress at which the meter is full.</param>
public sealed record MeterState(int Size, int Progress, LargeNumber PrizePool);
