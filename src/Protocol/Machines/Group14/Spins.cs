namespace Protocol.SlotGroup14;

public sealed record SlotGroup_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    public Jackpot Jackpot { get; init; } = new();
}

public sealed record SlotGroup_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResultDetail SpinResult { get; init; } = new();
    public Jackpot Jackpot { get; init; } = new();
}

/// <summary>What each jackpot pays, in bets.</summary>
public sealed record Jackpot
{
    public LargeNumber Mini { get; init; }
    public LargeNumber Minor { get; init; }
    public LargeNumber Major { get; init; }
    public LargeNumber Grand { get; init; }
}

public abstract record BoardState : FreeSpinResult
{
    public LargeNumber WinAmount { get; init; }
    public bool FlagFreeSpin { get; init; }

    /// <summary>The bet, in coins, of the features that the last paid spin has won. For a complete army, it is the soldiers' average bet.</summary>
    public LargeNumber FeatureBet { get; init; }

    /// <summary>Whether the pumpkin patch, the bonus game, has been won and is not finished yet.</summary>
    public bool BonusGameCompleted { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    /// <summary>How big the total win of ended free spins is, while a bonus game delays its display. Otherwise NONE.</summary>
    public WinType WinType { get; init; }
}

public sealed record SpinResultDetail : BoardState
{
    public WinLine[] WinLines { get; init; } = [];
}
