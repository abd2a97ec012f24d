namespace Protocol.SlotGroup5;

public sealed record SlotGroup5_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
}

public sealed record SlotGroup5_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

/// <summary>Stands beside "machineData" in the answer to start-game, under its <see cref="Key"/>.</summary>
public sealed record JackpotRushRate : JackpotRates
{
    public const string Key = "jackpotRushRate";
}

public abstract record BoardState : FreeSpinResult
{
    public WinLine[] WinLines { get; init; } = [];
    public LargeNumber TotalBet { get; init; }
}

public sealed record SpinResult : BoardState
{
    /// <summary>All that a paid spin has won; of a free one only its lines, since gifts and jackpot are in the run's total.</summary>
    public LargeNumber WinAmount { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";

    /// <summary>What each gift of the run pays.</summary>
    public LargeNumber SymbolReward { get; init; }
}

public sealed record WinLine : WinCells;

/// <summary>Opens a run of free spins, on all three machines of the group.</summary>
public sealed record Snowglade_MachineStartBonusGameData : BaseMachineDataStartBonus
{
    public LargeNumber SymbolReward { get; init; }
    public LargeNumber FreeSpinAmount { get; init; }
    public int FreeSpins { get; init; }
    public int TotalFreeSpins { get; init; }
}
