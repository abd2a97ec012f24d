using System.Text.Json.Serialization;

namespace Protocol;

public sealed class AchievementPlayerResponse : ResponseData<AchievementPlayerResponseData>;

public sealed record AchievementPlayerResponseData
{
    [JsonPropertyName("inprogressAchievement")] public AchievementPlayerData InprogressAchievementPlayerData { get; init; } = new();

    /// <summary>The steps whose target is reached, collected or not.</summary>
    [JsonPropertyName("completedAchievements")] public AchievementPlayerData CompletedAchievementPlayerData { get; init; } = new();

    /// <summary>The new balance, only in the answer to a claim.</summary>
    public Gateway? Gateway { get; init; }
}

public sealed record AchievementPlayerData
{
    public AchievementData[] Slots { get; init; } = [];
    public AchievementData[] Careers { get; init; } = [];
}

/// <summary>The numbers travel as text. The name takes no part in equality.</summary>
public sealed record AchievementData
{
    public string Id { get; init; } = "";
    public string Name { get; init; } = "";
    public string Description { get; init; } = "";
    public string CurrentProgress { get; init; } = "";
    public string TargetProgress { get; init; } = "";
    public string Coin { get; init; } = "";
    public string Point { get; init; } = "";
    public bool IsRewardClaimed { get; init; }

    private object Compared => (Id, Description, CurrentProgress, TargetProgress, Coin, Point, IsRewardClaimed);

    public bool Equals(AchievementData? other) => Compared.Equals(other?.Compared);

    public override int GetHashCode() => Compared.GetHashCode();
}

public enum EAchievementGroup { Career, Slots }

public enum EAchievementStatus { Inprogress, Collectable, Completed }

public sealed record AchievementClaimRequest
{
    public string Id { get; init; } = "";
}

public sealed class AchievementPlayerRankResponse : ResponseData<AchievementPlayerRankData>;

public sealed record AchievementPlayerRankData
{
    public string CurrentRank { get; init; } = "";

    /// <summary>Collected since the rank was reached.</summary>
    public string PointCurrent { get; init; } = "";

    /// <summary>"0" on the highest rank.</summary>
    public string PointRequirement { get; init; } = "";

    /// <summary>The whole ladder, the lowest rank first.</summary>
    [JsonPropertyName("ranks")] public AchievementRankData[] AchievementRankDatas { get; init; } = [];
}

/// <param name="RankName">A digit at its end is the number of stars.</param>
public sealed record AchievementRankData(string RankName, string Benefit);
