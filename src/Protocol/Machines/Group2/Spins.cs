using System.Text.Json.Serialization;

namespace Protocol.SlotGroup2;

public sealed record SlotGroup2_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    [JsonPropertyName("payLine")] public PayLine[] PayLines { get; init; } = [];
}

public sealed record SlotGroup2_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

/// <summary>The board and the features, as a spin leaves them.</summary>
public abstract record BoardState
{
    public int[][] ViewReels { get; init; } = [];
    public Feature[] Features { get; init; } = [];
    public FeatureState[] FeatureStates { get; init; } = [];
    public LargeNumber FreeSpinAmount { get; init; }
    public bool BonusGameCompleted { get; init; }
    public int RespinMultiply { get; init; }

    /// <summary>A run of respins starts or goes on.</summary>
    public bool FlagFreeSpin { get; init; }
}

public sealed record SpinResult : BoardState
{
    public WinLine[] WinLines { get; init; } = [];
    public LargeNumber TotalBet { get; init; }
    public LargeNumber WinAmount { get; init; }

    /// <summary>The first reel that stops late; below 0 for none.</summary>
    public int EffBoostIndex { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";
    public int FreeSpins { get; init; }
}
