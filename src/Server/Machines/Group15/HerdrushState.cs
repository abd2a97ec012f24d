using Server.Machines.Rules;

namespace Server.Machines.Group15;

public sealed record HerdrushState : MachineState
{
    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    public bool IsRaceDue { get; init; }

    /// <summary>Returns the next move. If the race and free spins are both due, the race comes first.</summary>
    public override Move Due() => IsRaceDue ? Move.PlayBonus : Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin;
}
