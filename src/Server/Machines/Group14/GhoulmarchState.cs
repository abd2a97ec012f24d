using System.Text.Json.Serialization;
using Server.Machines.Rules;

namespace Server.Machines.Group14;

public sealed record GhoulmarchState : MachineState
{
    /// <summary>The soldiers that have been collected, with their bets. A full army wins free spins or the bonus game.</summary>
    public AverageBet Army { get; init; }

    /// <summary>The pumpkins on the board, with their values in the model's units.</summary>
    public CellPrize[] Pumpkins { get; init; } = [];

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The bet at which the free spins are played.</summary>
    public long RunBet { get; init; }

    public Patch? Patch { get; init; }

    /// <summary>The bet at which the last spin was played, be it paid or free.</summary>
    [JsonIgnore] public long BoardBet => Run.Played > 0 ? RunBet : Bet;

    /// <summary>Returns the next move. If the bonus game and free spins are both due, the bonus game comes first.</summary>
    public override Move Due() => Patch != null ? Move.PlayBonus : Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin;
}

/// <summary>The hold-and-spin game of the pumpkins. Their values are in the model's units.</summary>
public sealed record Patch(HoldAndSpinGame Game, long Bet);
