using Server.Machines.Rules;

namespace Server.Machines.Group16;

public sealed record CavernluxState : MachineState
{
    /// <summary>The steps that have won since the reels last turned. 0 once the chain has ended.</summary>
    public int Chain { get; init; }

    /// <summary>Since the last paid spin, without its free spins.</summary>
    public long ChainWon { get; init; }

    /// <summary>The run of free spins that the last step belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The game asks for a cascade as for a free spin, and for a free spin as for a move in a bonus game.</summary>
    public override Move Due() => Chain > 0 ? Move.FreeSpin : Run.GoesOn ? Move.PlayBonus : Move.Spin;
}
