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
