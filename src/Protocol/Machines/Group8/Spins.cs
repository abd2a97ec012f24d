using System.Text.Json.Serialization;

namespace Protocol.SlotGroup8;

public sealed record SlotGroup8_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    [JsonPropertyName("payLine")] public PayLine[] PayLines { get; init; } = [];
    public Jackpot Jackpot { get; init; } = new();

    /// <summary>The cycle of every bet that has been played.</summary>
    public BetCycle[] Cycles { get; init; } = [];
}

public sealed record SlotGroup8_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

public sealed record Jackpot : ProgressiveJackpotRates;

public abstract record BoardState
{
    public int[][] ViewReels { get; init; } = [];
    [JsonPropertyName("featureStates")] public FeatureState FeatureState { get; init; } = new();
    public Feature[] Features { get; init; } = [];
}

public sealed record SpinResult : BoardState
{
    public LargeNumber TotalBet { get; init; }
    public WinLine[] WinLines { get; init; } = [];
    public LargeNumber WinAmount { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";
    public bool BonusGameCompleted { get; init; }
}

public sealed record FeatureState
{
    public ColDice ColDice { get; init; } = new();

    /// <summary>The turn of the dice's cycle.</summary>
    public int SpinTurn { get; init; }

    public bool BonusTurn { get; init; }
    public int FreeSpins { get; init; }
    public int TotalFreeSpins { get; init; }
    public LargeNumber FreeSpinsAmount { get; init; }

    /// <summary>Free spins are won. While their total is 0, the player has yet to choose.</summary>
    public bool FeatureFreeSpin { get; init; }
}

/// <summary>Each bet has its own dice and turns.</summary>
public sealed record BetCycle
{
    public long Bet { get; init; }
    public ColDice ColDice { get; init; } = new();
    public int SpinTurn { get; init; }
}

/// <summary>The dice that each reel has collected.</summary>
public sealed record ColDice
{
    public int Col1 { get; init; }
    public int Col2 { get; init; }
    public int Col3 { get; init; }
    public int Col4 { get; init; }
    public int Col5 { get; init; }
}

public sealed record Feature
{
    public string Name { get; init; } = "";
    public int Position { get; init; }
}
