using Server.Http;
using Server.Storage;

namespace Server.Players;

/// <summary>One movement of coins, and why it happened.</summary>
internal sealed record Entry(string Cause, DateTimeOffset Time)
{
    public LargeNumber Stake { get; init; }
    public LargeNumber Win { get; init; }

    /// <summary>What is given rather than won.</summary>
    public LargeNumber Reward { get; init; }

    public string? RequestId { get; init; }
    public string? Game { get; init; }

    /// <summary>The bet that the step was played at. With choice, model and draws, it is all that is needed to play it again.</summary>
    public long? Bet { get; init; }

    /// <summary>What the player picked or bought.</summary>
    public string? Choice { get; init; }

    public int? ModelVersion { get; init; }
    public string? Draws { get; init; }
}

/// <summary>The only place where a balance changes. It is append-only, so a player's rows add up to their balance.</summary>
internal static class Ledger
{
    public static bool HasBooked(this Store store, Player player, string requestId) =>
        store.Text($"SELECT cause FROM ledger WHERE player = {player.Id} AND request_id = {requestId}") is not null;

    /// <summary>Moves the coins and saves the player. A call books through <see cref="PlayerCall.Book"/>.</summary>
    public static void Book(this Store store, Player player, Entry entry)
    {
        Refusal.Unless(entry.Stake <= player.Coins, ErrorCode.NOT_ENOUGH_COINS);
        player.Coins += entry.Win + entry.Reward - entry.Stake;
        if (player.Coins > player.HighestCoins)
            player.HighestCoins = player.Coins;
        store.Save(player);

        store.Run($"""
            INSERT INTO ledger (player, time, cause, request_id, game, model_version, bet, choice, draws, stake, win, reward, balance)
            VALUES ({player.Id}, {entry.Time}, {entry.Cause}, {entry.RequestId}, {entry.Game}, {entry.ModelVersion}, {entry.Bet},
                {entry.Choice}, {entry.Draws}, {entry.Stake}, {entry.Win}, {entry.Reward}, {player.Coins})
            """);
    }
}
