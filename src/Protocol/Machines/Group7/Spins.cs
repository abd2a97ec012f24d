using System.Text.Json.Serialization;

namespace Protocol.SlotGroup7;

public sealed record SlotGroup7_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    [JsonPropertyName("payLine")] public PayLine[] PayLines { get; init; } = [];

    /// <summary>Bets above it play the super flip.</summary>
    public LargeNumber MiniGameThreshold { get; init; }
}

public sealed record SlotGroup7_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

public abstract record BoardState : FreeSpinResult
{
    /// <summary>The tower is won, and still to be played.</summary>
    public bool BonusGameCompleted { get; init; }
}

public sealed record SpinResult : BoardState
{
    public WinLine[] WinLines { get; init; } = [];
    public LargeNumber TotalBet { get; init; }
    public LargeNumber WinAmount { get; init; }
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";

    /// <summary>The tower was entered and not finished.</summary>
    public bool HasEnterMiniGame { get; init; }
}
