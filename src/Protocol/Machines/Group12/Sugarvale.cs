namespace Protocol.SlotGroup12;

public sealed record Sugarvale_MachineStartBonusGameData : BaseMachineDataStartBonus
{
    public LargeNumber AverageBet { get; init; }

    /// <summary>The jackpot that the pick reveals.</summary>
    public string BonusType { get; init; } = "";
}
