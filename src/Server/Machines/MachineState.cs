namespace Server.Machines;

/// <summary>
/// All that a machine remembers of one player. It is stored as JSON between calls, and never changed in place.
/// A member that is added later needs a default, or the stored states become unreadable.
/// </summary>
public abstract record MachineState
{
    /// <summary>The bet of the last paid spin, which the features that it set off play at. 0 before the first.</summary>
    public long Bet { get; init; }

    /// <summary>The model's own board, as the last spin left it.</summary>
    public required int[] Board { get; init; }

    public long LastWin { get; init; }

    /// <summary>All that has gone to the balance since the last paid spin.</summary>
    public long RoundWin { get; init; }

    /// <summary>What has to be played next.</summary>
    public abstract Move Due();
}
