namespace Protocol.SlotGroup3;

public sealed record SlotGroup3_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    public WheelSymbol[] WheelSymbols { get; init; } = [];
}

public sealed record SlotGroup3_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

/// <summary>The wheel that one kind of coin turns.</summary>
public sealed record WheelSymbol
{
    /// <summary>The kind, which a coin's feature names as its trigger type.</summary>
    public string Id { get; init; } = "";

    /// <summary>The labels of its segments, in order.</summary>
    public string[] Values { get; init; } = [];
}

public abstract record BoardState : BoardResult
{
    public WinLine[] WinLines { get; init; } = [];

    /// <summary>The gold lock is won, and not yet played to its end.</summary>
    public bool GoldLockBonus { get; init; }

    /// <summary>The picks that it grants.</summary>
    public int GoldLockPick { get; init; }
}

public sealed record SpinResult : BoardState
{
    public LargeNumber WinAmount { get; init; }
    public LargeNumber TotalBet { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";

    /// <summary>The picks that are already made.</summary>
    public int CurrentGoldLockPick { get; init; }
}

public sealed record WinLine : WinCells;
