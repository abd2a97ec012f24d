using Server.Http;
using Server.Players;
using Server.Storage;

namespace Server.Machines;

/// <summary>The database table of the machines' states, with a row for each player and each machine that they have played.</summary>
internal static class StateTable
{
    private const int RecentCount = 5;

    /// <summary>Returns the player's state on a machine. An unreadable state is moved to another table, and the player starts afresh.</summary>
    public static MachineState Load(PlayerCall call, string game, Machine machine, Action<string> log)
    {
        string player = call.Player.Id;
        if (call.Store.Text($"SELECT state FROM machine_states WHERE player = {player} AND game = {game}") is not { } json)
            return machine.InitialState;
        try
        {
            // A state may be valid JSON and still not fit, for example after an update has changed a feature. Then the first attempt to describe or
            // continue it fails. The outcome of the step is not used.
            var state = machine.ReadState(json);
            machine.DescribeEntry(state);
            if (state.Due() == Move.PlayBonus)
                machine.DescribeBonus(state);
            if (state.Due() != Move.Spin)
                machine.Step(state, PlayStyle.Usual.NextCall(machine, state), new SeededChance(1));
            return state;
        }
        catch (Exception failure)
        {
            call.Store.Run($"""
                INSERT INTO unreadable_machine_states (player, game, state, played)
                SELECT player, game, state, played FROM machine_states WHERE player = {player} AND game = {game}
                """);
            call.Store.Run($"DELETE FROM machine_states WHERE player = {player} AND game = {game}");
            call.Store.AfterCommit(() => log(
                $"Cannot read the state of player {player} on {game}, so they start afresh there. "
                + $"The old state is kept in the table unreadable_machine_states. {failure}"));
            return machine.InitialState;
        }
    }

    public static void Save(PlayerCall call, string game, MachineState state) => call.Store.Run($"""
        INSERT INTO machine_states (player, game, state, played) VALUES ({call.Player.Id}, {game}, {Json.Write(state)}, {call.Now})
        ON CONFLICT (player, game) DO UPDATE SET state = excluded.state, played = excluded.played
        """);

    public static List<string> RecentlyPlayed(this Store store, Player player) =>
        store.All($"SELECT game FROM machine_states WHERE player = {player.Id} ORDER BY played DESC LIMIT {RecentCount}", row => row.GetString(0));
}
