namespace Protocol.SlotGroup15;

/// <summary>The result of the race.</summary>
public sealed record Herdrush_MachinePlayMiniGameData : BaseMachineDataPlayBonus
{
    public FeatureState FeatureStates { get; init; } = new();
    public Feature[] Features { get; init; } = [];
}
