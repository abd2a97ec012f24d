using Microsoft.Data.Sqlite;
using Server.Machines;

namespace Server.Tests;

/// <summary>Plays a player's ledger again: every win must follow from model and draws, every balance from the one before.</summary>
public sealed record Audit(LargeNumber Balance, List<string> RequestIds)
{
    public static SqliteConnection Open(string folder)
    {
        var connection = new SqliteConnection($"Data Source={Path.Combine(folder, "game.db")};Pooling=false");
        connection.Open();
        return connection;
    }

    public static Audit Of(string folder, string player)
    {
        using var connection = Open(folder);
        using var query = new SqliteCommand("SELECT * FROM ledger WHERE player = $player ORDER BY id", connection);
        query.Parameters.AddWithValue("$player", player);
        using var row = query.ExecuteReader();
        LargeNumber Amount(string column) => new((string)row[column]);

        var machine = new Casino().Find(Caller.Game)!;
        var state = machine.Fresh;
        var balance = LargeNumber.Zero;
        var ids = new List<string>();
        while (row.Read())
        {
            if (row["draws"] is string draws)
            {
                var script = new ScriptedChance();
                script.Add(draws.Split(' ').Select(int.Parse));
                Assert.Equal(state.Due().ToString(), row["cause"]);
                long stake = state.Due() == Move.Spin ? (long)row["bet"] : 0;
                var outcome = machine.Step(state, new(state.Due(), stake), script);
                Assert.Equal((stake, outcome.Win, 0), ((long)Amount("stake"), (long)Amount("win"), script.Remaining));
                Assert.Equal((long)machine.Model.Version, row["model_version"]);
                Assert.Equal(outcome.State.Bet, row["bet"]);
                state = outcome.State;
                ids.Add((string)row["request_id"]);
            }
            balance += Amount("win") + Amount("reward") - Amount("stake");
            Assert.Equal(balance, Amount("balance"));
        }
        return new(balance, ids);
    }
}
