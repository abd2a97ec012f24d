using System.Text.Json.Serialization;
using Server.Machines.Rules;

namespace Server.Machines.Group6;

/// <summary>A player's state on Quetzora. A run of free spins and a bonus game can be waiting at the same time.</summary>
public sealed record QuetzoraState : MachineState
{
    public required Card Card { get; init; }

    /// <summary>How many treasure cells of the bingo cards have been marked for the next bonus game. Reset when that game ends.</summary>
    public int Steps { get; init; }

    /// <summary>The sum of all stakes since the last bonus game, in coins.</summary>
    public long Stakes { get; init; }

    /// <summary>The coins in the jackpots' pool.</summary>
    public long Pool { get; init; }

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The treasure (the bonus game) that is due or being played, or null if there is none.</summary>
    public Treasure? Treasure { get; init; }

    public override Move Due() => Run.HasSpinsLeft ? Move.FreeSpin : Treasure != null ? Move.PlayBonus : Move.Spin;
}

/// <param name="Totems">The totems. Each item is a share of all stakes since the last treasure, in thousandths.</param>
/// <param name="Finds">What the opened totems held, the newest last.</param>
public sealed record Treasure(Picks Totems, Find[] Finds)
{
    [JsonIgnore] public long Won => Finds.Sum(find => find.Value);
}

/// <param name="Value">The coins that the totem held, including those of a jackpot.</param>
/// <param name="Jackpot">The name of the jackpot that the totem held besides its share, or null if it held none.</param>
public sealed record Find(long Value, string? Jackpot);
