namespace Protocol.SlotGroup1;

public sealed record Triplume_MachinePlayBonusGameData : BaseMachineDataPlayBonus
{
    public LargeNumber WinAmount { get; init; }
    public Feature[] Features { get; init; } = [];
    public LargeNumber PoolPrize { get; init; }
    public bool BonusGame { get; init; }
}
