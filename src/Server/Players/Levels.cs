namespace Server.Players;

/// <summary>Experience is coins staked. Finishing a level pays back at most 1 % of the stakes that it took, and opens higher bets.</summary>
internal static class Levels
{
    public const long RewardPerLevel = 20_000;

    /// <summary>Every bet is a multiple of this one.</summary>
    public const long SmallestBet = 10_000;

    /// <summary>Keeps the largest win far below what 64 bits can hold.</summary>
    private const long LargestBet = 1_000_000_000_000;

    /// <summary>The top bet stands so many steps above the middle one. Pressing MAX BET must not end a newcomer's first evening.</summary>
    private const int StepsAboveUnit = 2;

    /// <summary>A machine that is new to the player opens at a bet that the balance covers so many times.</summary>
    private const int FirstBetsCovered = 200;

    private static readonly long[] Ladder = [.. Climb().TakeWhile(bet => bet <= LargestBet)];

    public static long ExperienceToFinish(int level) => 100_000L * level * (level + 19);

    /// <summary>The player's middle bet, U. Prizes outside the machines are so many of it, and so grow with the bets.</summary>
    public static long UnitAt(int level) => Ladder.Last(bet => bet <= SmallestBet * (level + 4));

    public static ArraySegment<long> BetsAt(int level) => new(Ladder, 0, PlaceOf(UnitAt(level)) + StepsAboveUnit + 1);

    /// <summary>The bet at which a machine that is new to the player opens: the middle one, or less for a small balance.</summary>
    public static long FirstBet(this Player player) =>
        BetsAt(player.Level).LastOrDefault(bet => bet <= player.Unit && FirstBetsCovered * bet <= player.Coins, SmallestBet);

    /// <summary>A bet's place among all that there are, from 0. A machine may offer more from one bet to the next.</summary>
    public static int PlaceOf(long bet) => Ladder.Count(lower => lower < bet);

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
