using Server.Players;

namespace Server.Simulation;

/// <summary>A kind of simulated player, defined by how they choose their bets.</summary>
/// <param name="PreferredBet">Returns the bet that the player would like, given the last one on the machine. Null if they never spin.</param>
internal sealed record Habit(string Name, Func<Player, long, LargeNumber>? PreferredBet)
{
    public static readonly Habit
        Ordinary = new("ordinary: bets 1 % of the coins", (player, _) => player.Coins / 100),
        TopBet = new("always MAX BET", (player, _) => Levels.BetsAt(player.Level)[^1]);

    public static readonly Habit[] All =
    [
        new("never touches the bet", (_, last) => last),
        new("always the lowest bet", (_, _) => Levels.SmallestBet),
        new("careful: bets 0.2 % of the coins", (player, _) => player.Coins / 500),
        Ordinary,
        TopBet,
        new("collects the gifts, and never spins", PreferredBet: null),
    ];

    /// <returns>The highest bet that the player has unlocked, can afford and wants, or null if they cannot even afford the lowest.</returns>
    public long? ChooseBet(Player player, long last)
    {
        if (player.Coins < Levels.SmallestBet)
            return null;
        var preferred = PreferredBet!(player, last);
        return Levels.BetsAt(player.Level).LastOrDefault(bet => bet <= preferred && bet <= player.Coins, Levels.SmallestBet);
    }
}
