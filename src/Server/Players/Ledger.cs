using System.Text.Json;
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

    /// <summary>The bet that the call named. With model and draws, it is all that is needed to play the step again.</summary>
    public long? Bet { get; init; }

    public int? ModelVersion { get; init; }
    public string? Draws { get; init; }
}

/// <summary>The only place where a balance changes. It is append-only, so a player's rows add up to their balance.</summary>
internal static class Ledger
{
    /// <summary>The answer that this very call has already had, or null when it is new.</summary>
    public static JsonElement? EarlierAnswer(this Store store, Player player, Entry call) => store.First<JsonElement?>(
        $"""
        SELECT cause = {call.Cause} AND game IS {call.Game} AND bet IS {call.Bet}, answer
        FROM ledger WHERE player = {player.Id} AND request_id = {call.RequestId}
        """,
        row => row.GetBoolean(0) ? JsonElement.Parse(row.GetString(1)) : throw new Refusal(ErrorCode.REQUEST_ID_REUSED));

    /// <summary>Moves the coins and saves the player. The answer is made from the new balance, and kept for repeats of the call.</summary>
    public static JsonElement? Book(this Store store, Player player, Entry entry, Func<object>? describe = null)
    {
        Refusal.Unless(entry.Stake <= player.Coins, ErrorCode.NOT_ENOUGH_COINS);
        player.Coins += entry.Win + entry.Reward - entry.Stake;
        if (player.Coins > player.HighestCoins)
            player.HighestCoins = player.Coins;
        store.Save(player);

        JsonElement? answer = describe is null ? null : Json.ToElement(describe());
        store.Run($"""
            INSERT INTO ledger (player, time, cause, request_id, game, model_version, bet, draws, stake, win, reward, balance, answer)
            VALUES ({player.Id}, {entry.Time}, {entry.Cause}, {entry.RequestId}, {entry.Game}, {entry.ModelVersion}, {entry.Bet}, {entry.Draws},
                {entry.Stake}, {entry.Win}, {entry.Reward}, {player.Coins}, {answer?.GetRawText()})
            """);
        return answer;
    }
}
