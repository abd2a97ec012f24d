using System.Text.Json.Serialization;

namespace Protocol.SlotGroup1;

/// <summary>A bonus game that multiplies the meter's pool.</summary>
public abstract record PoolBonusStart : BaseMachineDataStartBonus
{
    [JsonPropertyName("MULTIPLIER")] public int Multiplier { get; init; }
    [JsonPropertyName("PRIZE_POOLS")] public LargeNumber PrizePools { get; init; }
    [JsonPropertyName("MULTIPLIERS")] public Multiplier[] Multipliers { get; init; } = [];
}

public abstract record PoolBonusPlay : BaseMachineDataPlayBonus
{
    /// <summary>The pool.</summary>
    public LargeNumber Amount { get; init; }

    public LargeNumber TotalWin { get; init; }

    /// <summary>The id of the entry of <see cref="PoolBonusStart.Multipliers"/> that won. On Orchardine's wheel, id m multiplies by m + 1.</summary>
    public int Multiplier { get; init; }

    /// <summary>The meter after the bonus game.</summary>
    public FeatureState[] FeatureStates { get; init; } = [];
}

public sealed record Orchardine_MachineStartBonusGameData : PoolBonusStart;

public sealed record Orchardine_MachinePlayBonusGameData : PoolBonusPlay;

public sealed record Neonvista_MachineStartBonusGameData : PoolBonusStart;

public sealed record Neonvista_MachinePlayBonusGameData : PoolBonusPlay;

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

public sealed record Triplume_MachinePlayBonusGameData : BaseMachineDataPlayBonus
{
    public LargeNumber WinAmount { get; init; }
    public Feature[] Features { get; init; } = [];
    public LargeNumber PoolPrize { get; init; }
    public bool BonusGame { get; init; }
}
