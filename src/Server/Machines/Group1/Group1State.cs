using Server.Machines.Rules;

namespace Server.Machines.Group1;

public sealed record Group1State : MachineState
{
    public required Meter Meter { get; init; }

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun? Run { get; init; }

    /// <summary>What a bonus game of several steps has drawn so far. Each of its steps is a move of its own.</summary>
    public int[] Drawn { get; init; } = [];

    /// <summary>When one spin fills the meter and begins a run, the bonus game comes first.</summary>
    public override Move Due() => Meter.IsFull ? Move.PlayBonus : Run is { GoesOn: true } ? Move.FreeSpin : Move.Spin;
}

/// <summary>A meter that banks coins, not units, so what was collected at a low bet cannot be cashed at a high one.</summary>
/// <param name="Progress">Goes beyond the meter's size when the last spin brings more than was missing. The surplus counts for the next.</param>
/// <param name="Seed">Laid aside as the start of the next pool.</param>
public readonly record struct Meter(int Progress, long Pool, long Seed, bool IsFull);
