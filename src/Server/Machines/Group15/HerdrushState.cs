using Server.Machines.Rules;

namespace Server.Machines.Group15;

public sealed record HerdrushState : MachineState
{
    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    public bool IsRaceDue { get; init; }

    /// <summary>When one spin wins both, the race comes before the free spins.</summary>
    public override Move Due() => IsRaceDue ? Move.PlayBonus : Run.GoesOn ? Move.FreeSpin : Move.Spin;
}
