namespace Protocol.SlotGroup16;

public sealed record Cavernlux_MachinePlayMiniGameData : BaseMachineDataPlayBonus
{
    public SpinResult SpinResult { get; init; } = new();
}
