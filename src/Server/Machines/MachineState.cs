namespace Server.Machines;

/// <summary>
/// A player's state on one machine. It is immutable, and stored as JSON between requests. Give each new member a default value, and rename none, so
/// that stored states stay readable.
/// </summary>
public abstract record MachineState
{
    /// <summary>The bet of the last paid spin, at which most features are played as well. 0 before the first spin.</summary>
    public long Bet { get; init; }

    /// <summary>The symbol ids on the machine's main board after the last spin, by position.</summary>
    public required int[] Board { get; init; }

    public long LastWin { get; init; }

    /// <summary>The coins that have been paid since the last paid spin, including its own win.</summary>
    public long RoundWin { get; init; }

    /// <summary>Returns the move that must be played next.</summary>
    public abstract Move Due();
}
