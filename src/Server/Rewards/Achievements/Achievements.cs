using Server.Features;
using Server.Http;

namespace Server.Rewards;

/// <summary>Counts what players do over a lifetime. For each target that they reach, they can claim coins and rank points.</summary>
internal sealed class Achievements(Api api)
    : ServerFeature, IListener<StepSettled>, IListener<ChestOpened>, IListener<QuestCompleted>, IListener<LoginDayCollected>
{
    public static readonly JsonTable<AchievementRecord> Table = new("achievements");

    private static readonly AchievementStep[] Steps = [.. Economy.Achievements.SelectMany(track => track.Steps)];

    public static Rank RankOf(PlayerCall call) => Rank.Of(Load(call).Points);

    public override void Map()
    {
        api.SignedIn(HttpMethods.Get, Paths.ACHIEVEMENT, Describe);
        api.SignedIn(HttpMethods.Get, Paths.ACHIEVEMENT_RANK, call => RankOf(call).Describe());
        api.Paying(HttpMethods.Post, Paths.ACHIEVEMENT_CLAIM, Claim);
    }

    public override GetListData AddToList(PlayerCall call, GetListData list)
    {
        var record = Load(call);
        int collectable = Steps.Count(step => step.IsReached(record) && !record.Claimed.ContainsKey(step.Id));
        return list with { Achievement = new() { IsAchievementCollectable = collectable } };
    }

    public void On(PlayerCall call, StepSettled step) => Change(call, record => record.Count(step));

    public void On(PlayerCall call, ChestOpened chest) => Change(call, record => record.Chests++);

    public void On(PlayerCall call, QuestCompleted quest) => Change(call, record => record.Quests++);

    public void On(PlayerCall call, LoginDayCollected day) => Change(call, record => record.LoginDays++);

    private static AchievementRecord Load(PlayerCall call)
    {
        var record = Table.Load(call) ?? new();
        record.Level = call.Player.Level;
        return record;
    }

    private static void Change(PlayerCall call, Action<AchievementRecord> change)
    {
        var record = Load(call);
        change(record);
        Table.Save(call, record);
    }

    private static AchievementPlayerResponseData Claim(PlayerCall call)
    {
        string id = call.Request.Body<AchievementClaimRequest>().Id;
        var step = Steps.FirstOrDefault(known => known.Id == id) ?? throw new Refusal(ErrorCode.BAD_REQUEST);
        long coins = step.Coins(call.Player.Unit);
        Change(call, record =>
        {
            Refusal.Unless(step.IsReached(record), ErrorCode.NOT_EARNED);
            Refusal.Unless(record.Claimed.TryAdd(id, coins), ErrorCode.ALREADY_CLAIMED);
            record.Points += step.Points;
        });
        call.Pay($"achievement {id}", coins);
        return Describe(call) with { Gateway = call.Gateway };
    }

    /// <summary>Returns what the achievements window shows: all steps that have been reached, and the next one of each achievement.</summary>
    private static AchievementPlayerResponseData Describe(PlayerCall call)
    {
        var record = Load(call);
        var isReached = Steps.ToLookup(step => step.IsReached(record));
        return new()
        {
            CompletedAchievementPlayerData = ByGroup(isReached[true]),
            InprogressAchievementPlayerData = ByGroup(isReached[false].DistinctBy(step => step.Track.Key)),
        };

        AchievementPlayerData ByGroup(IEnumerable<AchievementStep> steps)
        {
            var rows = steps.ToLookup(step => step.Track.Group, step => step.Describe(record, call.Player.Unit));
            return new() { Careers = [.. rows[EAchievementGroup.Career]], Slots = [.. rows[EAchievementGroup.Slots]] };
        }
    }
}
