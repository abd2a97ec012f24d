namespace Server.Players;

/// <summary>Experience is coins staked. Finishing a level pays back 1 % of the stakes that it took, and higher levels open higher bets.</summary>
internal static class Levels
{
    public const long ExperiencePerLevel = 2_000_000, RewardPerLevel = 20_000;

    /// <summary>Every bet is a multiple of this one.</summary>
    public const long SmallestBet = 10_000;

    /// <summary>Keeps the largest win far below what 64 bits can hold.</summary>
    private const long LargestBet = 1_000_000_000_000;

    private const int BetsAtFirst = 4, LevelsPerBet = 5;

    private static readonly long[] Ladder = [.. Climb().TakeWhile(bet => bet <= LargestBet)];

    public static long ExperienceToFinish(int level) => ExperiencePerLevel * level;

    public static ArraySegment<long> BetsAt(int level) => new(Ladder, 0, Math.Min(BetsAtFirst + level / LevelsPerBet, Ladder.Length));

    /// <returns>The reward of all the levels that this finished. The caller books it.</returns>
    public static long GainExperience(this Player player, long stake)
    {
        long reward = 0;
        player.Experience += stake;
        while (player.Experience >= ExperienceToFinish(player.Level))
        {
            player.Experience -= ExperienceToFinish(player.Level);
            reward += RewardPerLevel * player.Level;
            player.Level++;
        }
        return reward;
    }

    private static IEnumerable<long> Climb()
    {
        for (long bet = SmallestBet; ; bet *= 10)
        {
            yield return bet;
            yield return 2 * bet;
            yield return 5 * bet;
        }
    }
}
