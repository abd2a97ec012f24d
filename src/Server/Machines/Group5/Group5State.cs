using Server.Machines.Rules;

namespace Server.Machines.Group5;

public sealed record Group5State : MachineState
{
    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The coins that each gift pays during the free spins.</summary>
    public long GiftInRun { get; init; }

    public override Move Due() => Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin;
}
