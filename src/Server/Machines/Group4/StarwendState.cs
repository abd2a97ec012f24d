using Server.Machines.Rules;

namespace Server.Machines.Group4;

public sealed record StarwendState : MachineState
{
    /// <summary>The scatters on the board, whether a wild has paid them or not. Their values are in the model's units (parts of a bet).</summary>
    public HeldCell[] Scatters { get; init; } = [];

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    public StarwendBonus? Bonus { get; init; }

    /// <summary>Returns the next move. If one spin has won both, the bonus game comes before the free spins.</summary>
    public override Move Due() => Bonus != null ? Move.PlayBonus : Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin;
}

/// <param name="Board">The symbols on the whole board, including the cells that are not held.</param>
/// <param name="Won">The coins that have been won so far. They are paid at the end of the game.</param>
public sealed record StarwendBonus(HoldAndSpinGame Game, int[] Board, long Won);
