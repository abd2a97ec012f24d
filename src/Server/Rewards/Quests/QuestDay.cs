namespace Server.Rewards;

/// <param name="Type">One of <see cref="Protocol.DailyQuests.TypeQuest"/>.</param>
/// <param name="CountedIn">One of <see cref="Protocol.DailyQuests.Unit"/>. A goal of coins is given in units, like the prize.</param>
internal sealed record Quest(string Type, int Goal, string CountedIn, int Prize);

/// <summary>How far a player has come in one chain of quests.</summary>
/// <param name="Done">How many are completed, which is also the index of the current one.</param>
/// <param name="Progress">Of the current one.</param>
internal readonly record struct ChainProgress(int Done, long Progress);

/// <summary>A player's quests of one day.</summary>
/// <param name="Unit">As it was when the day began, so that a new level does not move the goals.</param>
internal sealed record QuestDay(DateOnly Day, long Unit, ChainProgress Normal = default, ChainProgress Big = default)
{
    public long GoalOf(Quest quest) => quest.CountedIn == Protocol.DailyQuests.Unit.COIN ? quest.Goal * Unit : quest.Goal;

    public long PrizeOf(Quest quest) => quest.Prize * Unit;

    /// <param name="gainOf">What there is to add for a type of quest.</param>
    public QuestDay Count(Func<string, long> gainOf) =>
        this with { Normal = Advance(Economy.NormalQuests, Normal, gainOf), Big = Advance(Economy.BigQuests, Big, gainOf) };

    public Quest[] CompletedSince(QuestDay before) =>
        [.. Economy.NormalQuests[before.Normal.Done..Normal.Done], .. Economy.BigQuests[before.Big.Done..Big.Done]];

    /// <summary>Only the current quest counts, and the next one starts from 0.</summary>
    private ChainProgress Advance(Quest[] chain, ChainProgress before, Func<string, long> gainOf)
    {
        if (chain.ElementAtOrDefault(before.Done) is not { } quest)
            return before;
        long progress = before.Progress + gainOf(quest.Type);
        return progress >= GoalOf(quest) ? new(before.Done + 1, Progress: 0) : before with { Progress = progress };
    }
}
