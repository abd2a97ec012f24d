using System.Text.Json.Serialization;

namespace Protocol.SlotGroup12;

public sealed record SlotGroup12_MachineDataStart : BaseMachineDataStart
{
    public SpinResult LastSpinResult { get; init; } = new();
    public Jackpot Jackpot { get; init; } = new();
}

public sealed record SlotGroup12_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

/// <summary>What each jackpot pays, in average bets.</summary>
public sealed record Jackpot
{
    [JsonPropertyName("MINI")] public int MiniMultiplier { get; init; }
    [JsonPropertyName("MINOR")] public int MinorMultiplier { get; init; }
    [JsonPropertyName("MAJOR")] public int MajorMultiplier { get; init; }
    [JsonPropertyName("GRAND")] public int GrandMultiplier { get; init; }
    [JsonPropertyName("SUPER")] public int SuperMultiplier { get; init; }
}

public sealed record SpinResult
{
    public int[][] ViewReels { get; init; } = [];
    public string WinAmount { get; init; } = "";
    public string TotalBet { get; init; } = "";
    public FeatureStates FeatureStates { get; init; } = new();
    public FeatureSlot12[] Features { get; init; } = [];
}

public sealed record FeatureStates
{
    public int FreeSpins { get; init; }
    public int TotalFreeSpins { get; init; }

    /// <summary>Won so far by the run of free spins, or by the respins.</summary>
    public LargeNumber FreeSpinsAmount { get; init; }

    public LargeNumber AverageBet { get; init; }
    public ProgressBonus[] ProgressBonus { get; init; } = [];
    public bool BonusGame { get; init; }
    public bool BonusGameCompleted { get; init; }

    /// <summary>The jackpot that was picked, such as "GRAND"; empty for none.</summary>
    public string BonusType { get; init; } = "";
}

public sealed record ProgressBonus
{
    public string Name { get; init; } = "";
    public int Value { get; init; }
}

public sealed record FeatureSlot12
{
    public string Name { get; init; } = "";
    public int Position { get; init; }
    public LargeNumber Value { get; init; }
}
