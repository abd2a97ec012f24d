using Server.Rewards;

namespace Server.Simulation;

/// <summary>What one day has brought a simulated player. Amounts of coins are in the player's own unit.</summary>
internal sealed record LivedDay
{
    public required int Level { get; init; }
    public required double Balance { get; init; }
    public required double PiggyBank { get; init; }
    public required int Spins { get; init; }

    /// <summary>What has been given without a spin.</summary>
    public required double Gifts { get; init; }

    public required QuestDay Quests { get; init; }

    /// <summary>Into the visit, until neither a bet nor a gift was left. Null if that never came.</summary>
    public required TimeSpan? BrokeAfter { get; init; }
}
