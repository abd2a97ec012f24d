using System.Text.Json.Serialization;
using Server.Features;

namespace Server.Rewards;

/// <summary>All that a player has done towards achievements.</summary>
internal sealed class AchievementRecord
{
    /// <summary>Comes from the player's own row.</summary>
    [JsonIgnore] public long Level { get; set; }

    public long LoginDays { get; set; }
    public long Quests { get; set; }
    public long Chests { get; set; }
    public long PaidSpins { get; set; }
    public long BigWins { get; set; }

    /// <summary>Runs of free spins and bonus games.</summary>
    public long Features { get; set; }

    public HashSet<string> Machines { get; init; } = [];

    /// <summary>The coins that each collected step has paid, by its id.</summary>
    public Dictionary<string, long> Claimed { get; init; } = [];

    /// <summary>The points of all collected steps.</summary>
    public int Points { get; set; }

    public void Count(StepSettled step)
    {
        PaidSpins += step.IsPaid ? 1 : 0;
        BigWins += step.IsBigWin ? 1 : 0;
        Features += step.FeaturesStarted;
        Machines.Add(step.Game);
    }
}
