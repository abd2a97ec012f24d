using System.Text.Json.Serialization;

namespace Protocol.SlotGroup1;

public sealed record Astrolune_MachineStartMiniGameData : BaseMachineDataStartBonus
{
    [JsonPropertyName("MULTIPLIER")] public float Multiplier { get; init; }
    [JsonPropertyName("PRIZE_POOLS")] public LargeNumber PrizePool { get; init; }
    [JsonPropertyName("REWARDS")] public Astrolune_HoleData[] Rewards { get; init; } = [];
}

public record Astrolune_HoleData
{
    public int Id { get; init; }
    public LargeNumber Value { get; init; }
}

public sealed record Astrolune_MiniGameReward : Astrolune_HoleData;

public sealed record Astrolune_MachinePlayMiniGameData : BaseMachineDataPlayBonus
{
    public Astrolune_MiniGameReward Reward { get; init; } = new();
    public FeatureState[] FeatureStates { get; init; } = [];
}
