using System.Security.Cryptography;
using Art;
using Server.Storage;

namespace Server.Players;

internal static class PlayerTable
{
    public const long WelcomeCoins = 10_000_000;
    private const int IdLength = 16, IdDigitsInName = 6, MaxProviderNameLength = 40;

    /// <summary>Creates a new player, and gives them their first coins.</summary>
    public static Player CreatePlayer(this Store store, string kind, string email, string? name, DateTimeOffset now)
    {
        string id = RandomNumberGenerator.GetHexString(IdLength);
        name = NameToShow(name?.Trim() ?? "", id);
        var player = new Player { Id = id, Name = name, Kind = kind, Email = email, Created = now };
        store.Run($"""
            INSERT INTO players (id, name, kind, email, created, coins, highest_coins, level, experience)
            VALUES ({id}, {name}, {kind}, {email}, {now}, '0', '0', {player.Level}, 0)
            """);
        store.Book(player, new("welcome", now) { Reward = WelcomeCoins });
        return player;
    }

    public static Player LoadPlayer(this Store store, string id) => store.All(
        $"SELECT name, kind, email, created, coins, highest_coins, level, experience FROM players WHERE id = {id}",
        row => new Player
        {
            Id = id,
            Name = NameToShow(row.GetString(0), id), // earlier servers also kept names that the game cannot show
            Kind = row.GetString(1),
            Email = row.GetString(2),
            Created = DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(3)),
            Coins = new(row.GetString(4)),
            HighestCoins = new(row.GetString(5)),
            Level = row.GetInt32(6),
            Experience = row.GetInt64(7),
        }).Single();

    public static void Save(this Store store, Player player) => store.Run($"""
        UPDATE players SET name = {player.Name}, kind = {player.Kind}, email = {player.Email},
            coins = {player.Coins}, highest_coins = {player.HighestCoins}, level = {player.Level}, experience = {player.Experience}
        WHERE id = {player.Id}
        """);

    /// <summary>Deletes the player and all their data, except their ledger entries, which name the player only by id.</summary>
    public static void Delete(this Store store, Player player) => store.Run($"DELETE FROM players WHERE id = {player.Id}");

    /// <summary>Returns the words of a name that the game can show, or a guest's name if they have no letters or the name is too long.</summary>
    private static string NameToShow(string given, string id)
    {
        bool isUsable = given.Length <= MaxProviderNameLength && !given.Any(char.IsControl); // the operator's terminal would obey these
        string shown = isUsable ? string.Join(' ', given.Split(' ').Where(CanShow)).Trim() : "";
        return shown.Any(char.IsLetterOrDigit) ? shown : $"Guest{id[..IdDigitsInName]}";

        static bool CanShow(string word) => word.All(char.IsAscii) || TypeFace.Default.CanWrite(word);
    }
}
