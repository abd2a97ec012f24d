namespace Protocol.SlotGroup8;

public sealed record Glacemint_MachineStartBonusGameData : BaseMachineDataStartBonus
{
    public int FreeSpins { get; init; }
    public int TotalFreeSpins { get; init; }
    public LargeNumber FreeSpinsAmount { get; init; }
}
