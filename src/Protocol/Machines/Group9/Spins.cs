using System.Text.Json.Serialization;

namespace Protocol.SlotGroup9;

public sealed record SlotGroup9_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    [JsonPropertyName("payLine")] public PayLine[] PayLines { get; init; } = [];
    public JackpotRate Jackpot { get; init; } = new();
}

public sealed record SlotGroup9_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

/// <summary>What each jackpot pays, in bets.</summary>
public sealed record JackpotRate
{
    [JsonPropertyName("MINI")] public int Mini { get; init; }
    [JsonPropertyName("MINOR")] public int Minor { get; init; }
    [JsonPropertyName("MAJOR")] public int Major { get; init; }
    [JsonPropertyName("MAXI")] public int Maxi { get; init; }
    [JsonPropertyName("MEGA")] public int Mega { get; init; }
}

/// <summary>The counters of one run of free spins.</summary>
public abstract record RunCounters
{
    public int FreeSpins { get; init; }
    public int TotalFreeSpins { get; init; }
    public LargeNumber RepeatWin { get; init; }
    public LargeNumber FreeSpinAmount { get; init; }
}

/// <summary>A run that waits for its turn.</summary>
public sealed record FreeSpinQueue : RunCounters;

public abstract record BoardState : RunCounters
{
    /// <summary>The pick of eggs is due.</summary>
    public bool BonusGameCompleted { get; init; }

    public int[][] ViewReels { get; init; } = [];
    public WinLine[] WinLines { get; init; } = [];
    [JsonPropertyName("flagFreeSpin")] public bool IsFreeSpin { get; init; }
    public FreeSpinQueue[] FreeSpinQueue { get; init; } = [];
}

public sealed record SpinResult : BoardState
{
    public LargeNumber WinAmount { get; init; }
    public LargeNumber TotalBet { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";

    /// <summary>The rank of a run that is over, if the eggs of its last spin come before its total.</summary>
    public WinType WinType { get; init; }
}
