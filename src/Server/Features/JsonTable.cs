using System.Runtime.CompilerServices;
using Server.Http;

namespace Server.Features;

/// <summary>
/// A feature's database table, with a JSON record for each player. Give each new member of T a default value, and rename none, so that old rows stay
/// readable. For the table's migration, see 10-profiles.sql.
/// </summary>
/// <param name="name">The table's name. It becomes part of the SQL text, so only a literal is safe.</param>
internal sealed class JsonTable<T>(string name) where T : class
{
    private readonly string select = $"SELECT state FROM {name} WHERE player = {{0}}";
    private readonly string replace =
        $"INSERT INTO {name} (player, state) VALUES ({{0}}, {{1}}) ON CONFLICT (player) DO UPDATE SET state = excluded.state";
    private readonly string delete = $"DELETE FROM {name} WHERE player = {{0}}";

    /// <summary>Returns the player's record, or null if there is none.</summary>
    public T? Load(PlayerCall call) =>
        call.Store.Text(FormattableStringFactory.Create(select, call.Player.Id)) is { } json ? Json.Read<T>(json) : null;

    public void Save(PlayerCall call, T state) => call.Store.Run(FormattableStringFactory.Create(replace, call.Player.Id, Json.Write(state)));

    public void Delete(PlayerCall call) => call.Store.Run(FormattableStringFactory.Create(delete, call.Player.Id));
}
