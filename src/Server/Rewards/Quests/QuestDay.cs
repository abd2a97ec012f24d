using Protocol.DailyQuests;
using Server.Players;

namespace Server.Rewards;

/// <param name="Type">One of <see cref="TypeQuest"/>.</param>
/// <param name="CountedIn">One of <see cref="Protocol.DailyQuests.Unit"/>. Goals in coins are in <see cref="QuestDay.CoinUnit"/>.</param>
/// <param name="Prize">The prize in <see cref="Player.Unit"/>, or in <see cref="QuestDay.CoinUnit"/> if the goal is in coins.</param>
internal sealed record Quest(string Type, int Goal, string CountedIn, int Prize);

/// <summary>A player's progress in one chain of quests.</summary>
/// <param name="Done">How many quests are completed, which is also the index of the current one.</param>
/// <param name="Progress">The progress of the current quest towards its goal.</param>
internal readonly record struct ChainProgress(int Done, long Progress);

/// <summary>A player's progress in the quests of one day.</summary>
/// <param name="Unit">The <see cref="Player.Unit"/> when the day began.</param>
internal sealed record QuestDay(DateOnly Day, long Unit, ChainProgress Normal = default, ChainProgress Big = default)
{
    /// <summary>
    /// The unit of goals in coins and of their prizes: <see cref="Unit"/>, or the player's average stake on the last day with spins if that is lower.
    /// Otherwise, players who never raise their bet could not reach these goals at higher levels.
    /// </summary>
    public long CoinUnit { get; init; } = Unit;

    public long Staked { get; init; }
    public long PaidSpins { get; init; }

    /// <summary>Returns the new quests of a later day.</summary>
    public QuestDay Next(DateOnly today, long unit) => new(today, unit)
    {
        CoinUnit = PaidSpins == 0 ? CoinUnit : Math.Clamp(Staked / PaidSpins / Levels.SmallestBet * Levels.SmallestBet, Levels.SmallestBet, unit),
    };

    public long GoalOf(Quest quest) => IsInCoins(quest) ? quest.Goal * CoinUnit : quest.Goal;

    public long PrizeOf(Quest quest) => quest.Prize * (IsInCoins(quest) ? CoinUnit : Unit);

    /// <summary>Returns the day with the progress of the current quest of each chain increased.</summary>
    /// <param name="gainOf">Returns how much to add to the progress of a quest of the given type.</param>
    /// <param name="stake">The stake of a paid spin, or 0 for all else that quests count.</param>
    public QuestDay Count(Func<string, long> gainOf, long stake = 0) => this with
    {
        Normal = Advance(Economy.NormalQuests, Normal, gainOf),
        Big = Advance(Economy.BigQuests, Big, gainOf),
        Staked = Staked + stake,
        PaidSpins = PaidSpins + (stake > 0 ? 1 : 0),
    };

    /// <summary>Returns the quests completed since an earlier state of this day, without those that an update has removed.</summary>
    public Quest[] CompletedSince(QuestDay before) =>
        [.. Economy.NormalQuests.Take(before.Normal.Done..Normal.Done), .. Economy.BigQuests.Take(before.Big.Done..Big.Done)];

    private static bool IsInCoins(Quest quest) => quest.CountedIn == Protocol.DailyQuests.Unit.COIN;

    /// <summary>Returns the chain with more progress in its current quest. If that completes the quest, the next one starts from 0.</summary>
    private ChainProgress Advance(Quest[] chain, ChainProgress before, Func<string, long> gainOf)
    {
        if (chain.ElementAtOrDefault(before.Done) is not { } quest)
            return before;
        long progress = before.Progress + gainOf(quest.Type);
        return progress >= GoalOf(quest) ? new(before.Done + 1, Progress: 0) : before with { Progress = progress };
    }
}
