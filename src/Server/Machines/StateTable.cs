using Server.Players;
using Server.Storage;

namespace Server.Machines;

/// <summary>One row for each player and each machine that they have played.</summary>
internal static class StateTable
{
    private const int RecentCount = 5;

    public static MachineState LoadState(this Store store, Player player, string game, Machine machine) =>
        store.Text($"SELECT state FROM machine_states WHERE player = {player.Id} AND game = {game}") is { } json
            ? machine.ReadState(json)
            : machine.Fresh;

    public static void SaveState(this Store store, Player player, string game, MachineState state, DateTimeOffset now) =>
        store.Run($"INSERT OR REPLACE INTO machine_states (player, game, state, played) VALUES ({player.Id}, {game}, {Json.Write(state)}, {now})");

    public static List<string> RecentlyPlayed(this Store store, Player player) =>
        store.All($"SELECT game FROM machine_states WHERE player = {player.Id} ORDER BY played DESC LIMIT {RecentCount}", row => row.GetString(0));
}
