using System.Text.Json.Serialization;

namespace Protocol.SlotGroup16;

public sealed record SlotGroup16_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    [JsonPropertyName("payLine")] public PayLine[] PayLines { get; init; } = [];
}

public sealed record SlotGroup16_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

public abstract record BoardState
{
    public int[][] ViewReels { get; init; } = [];
    public LargeNumber TotalBet { get; init; }
    public LargeNumber PoolPrize { get; init; }
    public WinLine[] WinLines { get; init; } = [];
    public Feature[] Features { get; init; } = [];
    public FeatureState FeatureStates { get; init; } = new();
}

public sealed record SpinResult : BoardState
{
    /// <summary>What this step of the chain has won.</summary>
    public LargeNumber WinAmount { get; init; }

    /// <summary>What the paid chain has won so far, or the run of free spins.</summary>
    [JsonPropertyName("winTotalAmount")] public LargeNumber TotalWinAmount { get; init; }

    public LargeNumber LastBet { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";
}

public sealed record FeatureState
{
    /// <summary>No counter: the next step is a cascade, which costs nothing.</summary>
    public bool FreeSpins { get; init; }

    /// <summary>The one in force once this step has been paid: that of the cascade that follows, or else the lowest.</summary>
    public int MultiplierPrize { get; init; }

    public bool BonusGame { get; init; }

    /// <summary>How many of them have been played.</summary>
    public int BonusFreeSpins { get; init; }

    public int TotalBonusFreeSpins { get; init; }
    public LargeNumber BonusFreeSpinsAmount { get; init; }
}
