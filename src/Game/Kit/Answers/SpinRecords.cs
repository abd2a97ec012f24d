namespace Slot.Kit;

// What a machine converts the server's answer into, once. Its controller and its board read the same records.

/// <summary>One winning line, or all the cells of one symbol that wins by ways.</summary>
/// <param name="Id">Of the pay line, counted from 1. It matters only where lines are drawn.</param>
public sealed record LineWin(int Id, int[] Positions);

/// <summary>What a symbol brings: coins for a meter, or a number of spins.</summary>
public sealed record CellValue(int Position, LargeNumber Value);

/// <param name="Left">Still to play: all of them after the spin that awards the run, 0 after its last spin.</param>
/// <param name="Won">So far in the run.</param>
public sealed record FreeSpinRun(int Left, int Total, LargeNumber Won)
{
    public static FreeSpinRun None { get; } = new(0, 0, 0);

    public bool HasSpinsLeft => Left > 0;

    /// <summary>The run has been awarded, and none of its spins has been played.</summary>
    public bool IsNew => HasSpinsLeft && Left == Total;
}

/// <param name="Size">The progress at which it is full.</param>
public sealed record MeterState(int Size, int Progress, LargeNumber PrizePool);
