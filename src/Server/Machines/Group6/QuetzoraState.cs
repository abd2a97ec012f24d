using System.Text.Json.Serialization;
using Server.Machines.Rules;

namespace Server.Machines.Group6;

/// <summary>A run of free spins and a treasure can wait at the same time, beside a card that is half full.</summary>
public sealed record QuetzoraState : MachineState
{
    public required Card Card { get; init; }

    /// <summary>How many steps are lit on the stairs to the next treasure. They stay so until it has been raised.</summary>
    public int Steps { get; init; }

    /// <summary>Since the last treasure.</summary>
    public long Stakes { get; init; }

    public long Pool { get; init; }

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The treasure that is due, if any.</summary>
    public Treasure? Treasure { get; init; }

    public override Move Due() => Run.GoesOn ? Move.FreeSpin : Treasure != null ? Move.PlayBonus : Move.Spin;
}

/// <param name="Totems">Each holds a share of the stakes, in thousandths.</param>
/// <param name="Finds">What the opened totems held, the newest last.</param>
public sealed record Treasure(Picks Totems, Find[] Finds)
{
    [JsonIgnore] public long Won => Finds.Sum(find => find.Value);
}

/// <param name="Jackpot">The name of the one that lay in the totem beside its gold.</param>
public sealed record Find(long Value, string? Jackpot);
