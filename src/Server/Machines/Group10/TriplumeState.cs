namespace Server.Machines.Group10;

public sealed record TriplumeState : MachineState
{
    /// <summary>The wheel is still to be turned.</summary>
    public bool HasWheel { get; init; }

    /// <summary>What is in the pool, in coins.</summary>
    public long Pool { get; init; }

    public override Move Due() => HasWheel ? Move.PlayBonus : Move.Spin;
}
