using Server.Machines.Rules;

namespace Server.Machines.Group16;

public sealed record CavernluxState : MachineState
{
    /// <summary>How many steps of the current cascade have won, including the spin itself. 0 when the cascade has ended.</summary>
    public int Chain { get; init; }

    /// <summary>The coins that the last paid spin and its cascade have won, without the free spins.</summary>
    public long ChainWon { get; init; }

    /// <summary>The run of free spins that the last step belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>Returns the next move. The game requests a cascade as a free spin, and a free spin as a move in a bonus game.</summary>
    public override Move Due() => Chain > 0 ? Move.FreeSpin : Run.HasSpinsLeft ? Move.PlayBonus : Move.Spin;
}
