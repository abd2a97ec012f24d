using System.Text.Json.Serialization;

namespace Protocol.SlotGroup1;

public static class OlymvarFeatureConstants
{
    public const string FEATURE_TARGET_TYPE_TRAIN_FEATURE = "TRAIN_FEATURE";
}

public sealed record OlymvarMachineDataStartBonus : BaseMachineDataStartBonus
{
    [JsonPropertyName("MULTIPLIER")] public int Multiplier { get; init; }
    [JsonPropertyName("PRIZE_POOLS")] public string PrizePools { get; init; } = "";
    [JsonPropertyName("MAX_PICKS")] public int MaxPicks { get; init; }
    [JsonPropertyName("PICKED_LIST")] public PickItem[] PickedList { get; init; } = [];
    [JsonPropertyName("REMAINING_PICKS")] public int RemainingPicks { get; init; }
}

public record PickItem
{
    public int Index { get; init; }
    public int Multiplier { get; init; }
}

public sealed record PickedItem : PickItem;

public sealed record OlymvarMachineDataPlayBonus : BaseMachineDataPlayBonus
{
    public string Amount { get; init; } = "";
    public PickedItem[] PickedList { get; init; } = [];
    public int RemainingPicks { get; init; }
    public string TotalWin { get; init; } = "";
    public int finalMultiplier { get; init; }
    public FeatureState[] FeatureStates { get; init; } = [];
}
