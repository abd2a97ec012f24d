namespace Server.Machines;

public enum Move
{
    /// <summary>The only move that costs anything.</summary>
    Spin,

    FreeSpin,

    /// <summary>Is due only where opening the bonus game decides something, such as a choice of free spins.</summary>
    StartBonus,

    PlayBonus,
}

/// <summary>What the player asks of a machine.</summary>
/// <param name="Bet">Of a paid spin, the one that was chosen; otherwise that of the last paid spin.</param>
/// <param name="Choice">One of <see cref="Machine.Choices"/>, or null where there are none.</param>
public readonly record struct Call(Move Move, long Bet, int? Choice = null);
