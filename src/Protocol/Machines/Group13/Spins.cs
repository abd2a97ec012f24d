using System.Text.Json.Serialization;

namespace Protocol.SlotGroup13;

public sealed record SlotGroup13_MachineDataStart : BaseMachineDataStart
{
    public LastSpinResult LastSpinResult { get; init; } = new();
    [JsonPropertyName("payLine")] public PayLine[] PayLines { get; init; } = [];
    public Jackpot Jackpot { get; init; } = new();
}

public sealed record SlotGroup13_MachineDataSpin : BaseMachineDataSpin
{
    public SpinResult SpinResult { get; init; } = new();
}

/// <summary>The four special prizes, in bets.</summary>
public sealed record Jackpot
{
    [JsonPropertyName("cross")] public int CrossMultiplier { get; init; }
    [JsonPropertyName("around")] public int AroundMultiplier { get; init; }
    [JsonPropertyName("grid")] public int GridMultiplier { get; init; }
    [JsonPropertyName("all")] public int AllMultiplier { get; init; }
}

public abstract record BoardState : BoardResult
{
    /// <summary>The bonus board is due.</summary>
    public bool BonusGameCompleted { get; init; }

    /// <summary>The board that is played: "MINI_GAME_1" or "MINI_GAME_2".</summary>
    public string MiniGameType { get; init; } = "";

    public SpecialPrizeState[] SpecialPrizeState { get; init; } = [];

    /// <summary>A prize that is not listed is empty.</summary>
    public int StageOf(int prizeId) => Array.Find(SpecialPrizeState, prize => prize.Id == prizeId)?.State ?? SlotGroup13.SpecialPrizeState.Nothing;

    /// <summary>Null if the answer does not tell it.</summary>
    public LargeNumber? FindGrandPool() => Array.Find(FeatureStates, feature => feature.FeatureType == FeatureConstants.FEATURE_STATE_JACKPOT_BONUS)
        ?.Values.FirstOrDefault(value => value.Name == FeatureConstants.FEATURE_VALUE_JACKPOT_BONUS)?.Value;
}

public sealed record SpinResult : BoardState
{
    public WinLine[] WinLines { get; init; } = [];
    public LargeNumber TotalBet { get; init; }
    public LargeNumber WinAmount { get; init; }
    public int[] WinSpecialPrizeIds { get; init; } = [];
}

public sealed record LastSpinResult : BoardState
{
    public string WinAmount { get; init; } = "";
}

public sealed record SpecialPrizeState
{
    public const int Nothing = 0, Few = 1, Full = 2;

    public int Id { get; init; }

    /// <summary>How full it is.</summary>
    public int State { get; init; }
}
