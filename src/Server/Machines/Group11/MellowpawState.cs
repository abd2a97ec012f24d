using System.Text.Json.Serialization;
using Server.Machines.Rules;

namespace Server.Machines.Group11;

public sealed record MellowpawState : MachineState
{
    /// <summary>The stars that have been collected for the next dream (the bonus game), with their bets.</summary>
    public AverageBet Meter { get; init; }

    /// <summary>The coins in the pool, which the Mega jackpot pays.</summary>
    public long Pool { get; init; }

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    public Dream? Dream { get; init; }

    /// <summary>Returns the next move. If the bonus game and free spins are both due, the bonus game comes first.</summary>
    public override Move Due() => Dream != null ? Move.PlayBonus : Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin;
}

/// <summary>The dream (the bonus game): two hold-and-spin games, side by side.</summary>
/// <param name="Bet">The average bet at which the stars for the dream were collected. Its coins pay at that bet.</param>
public sealed record Dream(HoldAndSpinGame Left, HoldAndSpinGame Right, long Bet)
{
    [JsonIgnore] public bool HasRespinsLeft => Left.HasRespinsLeft || Right.HasRespinsLeft;

    [JsonIgnore] public HeldCell[] Cells => [.. Left.Cells, .. Right.Cells];
}
