using Server.Rewards;

namespace Server.Simulation;

/// <summary>The results of one simulated day of a player. Amounts of coins are in <see cref="Players.Player.Unit"/>.</summary>
internal sealed record LivedDay
{
    public required int Level { get; init; }
    public required double Balance { get; init; }
    public required double PiggyBank { get; init; }
    public required int Spins { get; init; }

    /// <summary>The coins that the player has got from gifts, mini-games and achievements.</summary>
    public required double Gifts { get; init; }

    public required QuestDay Quests { get; init; }

    /// <summary>How many quests the player has completed, of both chains.</summary>
    public int QuestsDone => Quests.Normal.Done + Quests.Big.Done;

    /// <summary>How long into a visit the player ran out of coins, with no gift left to collect. Null if that has not happened.</summary>
    public required TimeSpan? BrokeAfter { get; init; }
}
