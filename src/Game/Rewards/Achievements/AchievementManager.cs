using static Protocol.EAchievementStatus;

namespace Slot.Rewards;

/// <summary>Loads the player's achievements and rank, and claims rewards. If a request fails, the data loaded before are kept.</summary>
public sealed class AchievementManager : SingletonBehaviour<AchievementManager>
{
    private readonly Dictionary<EAchievementStatus, AchievementPlayerData> dictData = [];
    private readonly Signal fetched = new();
    private AchievementPlayerRankData? rankData;
    private int collectableCount;

    /// <summary>Raised after every request for the achievements, even a failed one, but not before one has succeeded.</summary>
    public static Signal OnFetchAchievementData => Instance.fetched;

    /// <summary>Raised after every request for the rank, even a failed one.</summary>
    public Signal OnFetchRankData { get; } = new();

    /// <summary>Sets the number of rewards to collect, which is all that the lobby's data say about achievements.</summary>
    public void LoadData(Achievement? achievement) => SetCollectable(achievement?.IsAchievementCollectable ?? 0);

    public async Flow<bool> FetchAchievementData()
    {
        var response = await APISupport.Get<AchievementPlayerResponse>(Env.ACHIEVEMENT, config: WithErrorNotice);
        if (response is { IsSuccess: true, Data: { } lists })
        {
            dictData[Inprogress] = lists.InprogressAchievementPlayerData;
            dictData[Collectable] = Filter(lists.CompletedAchievementPlayerData, isClaimed: false);
            dictData[Completed] = Filter(lists.CompletedAchievementPlayerData, isClaimed: true);
        }
        if (dictData.TryGetValue(Collectable, out var collectable))
        {
            SetCollectable(collectable.Careers.Length + collectable.Slots.Length);
            fetched.Raise();
        }
        return response.IsSuccess;
    }

    /// <summary>Claims an achievement's reward, and updates the real balance. The displayed balance follows when the coins fly.</summary>
    public async Flow<bool> ClaimAchievement(string id)
    {
        var request = new AchievementClaimRequest { Id = id };
        var response = await APISupport.Post<AchievementPlayerResponse>(Env.ACHIEVEMENT_CLAIM, request, config: WithErrorNotice);
        if (response is { IsSuccess: true, Data.Gateway: { } gateway })
            UserService.UserData.UpdateUserBalance(gateway);
        return response.IsSuccess;
    }

    public async Flow<bool> FetchRankData()
    {
        var response = await APISupport.Get<AchievementPlayerRankResponse>(Env.ACHIEVEMENT_RANK, config: WithErrorNotice);
        if (response is { IsSuccess: true, Data: { } rank })
            rankData = rank;
        OnFetchRankData.Raise();
        return response.IsSuccess;
    }

    /// <summary>Returns a group's achievements with this status, or null if none have been loaded yet. Each load creates a new array.</summary>
    public AchievementData[]? GetAchievementData(EAchievementGroup group, EAchievementStatus status) => group switch
    {
        EAchievementGroup.Career => dictData.GetValueOrDefault(status)?.Careers,
        EAchievementGroup.Slots => dictData.GetValueOrDefault(status)?.Slots,
        _ => null,
    };

    public AchievementPlayerRankData? GetPlayerRankData() => rankData;

    public AchievementRankData[] GetRankDatas() => rankData?.AchievementRankDatas ?? [];

    /// <summary>Returns the rank's index, counted from 0 for the lowest rank, or -1 if there is no such rank.</summary>
    public int GetRankIndex(string? rankName) => Array.FindIndex(GetRankDatas(), rank => rank.RankName == rankName);

    public AchievementRankData? GetCurrentRankData() => GetRankDatas().ElementAtOrDefault(GetRankIndex(rankData?.CurrentRank));

    public AchievementRankData? GetNextRankData() =>
        GetRankIndex(rankData?.CurrentRank) is >= 0 and var index ? GetRankDatas().ElementAtOrDefault(index + 1) : null;

    protected override void OnCreated()
    {
        RedDotManager.RegisterCheckStatusFunc(ERedDotType.Achivement, () => collectableCount);
        MainManager.OnRestartGame.Listen(this, Forget);
    }

    private static APIConfig WithErrorNotice => new(IsShowLoading: true, AutoShowErrorPopup: true);

    private static AchievementPlayerData Filter(AchievementPlayerData all, bool isClaimed) => new()
    {
        Careers = [.. all.Careers.Where(it => it.IsRewardClaimed == isClaimed)],
        Slots = [.. all.Slots.Where(it => it.IsRewardClaimed == isClaimed)],
    };

    private void SetCollectable(int count)
    {
        collectableCount = count;
        RedDotManager.CheckStatus(ERedDotType.Achivement);
    }

    /// <summary>Deletes the loaded data when the game restarts, since another player may sign in.</summary>
    private void Forget()
    {
        dictData.Clear();
        rankData = null;
    }
}
