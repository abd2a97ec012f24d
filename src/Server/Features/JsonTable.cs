using System.Runtime.CompilerServices;
using Server.Http;

namespace Server.Features;

/// <summary>
/// A feature's table that holds one record for each player, as JSON. Give a new member a default, so that old rows stay readable.
/// Its migration reads: CREATE TABLE name (player TEXT PRIMARY KEY REFERENCES players ON DELETE CASCADE, state TEXT NOT NULL) STRICT;
/// </summary>
/// <param name="name">Becomes part of the SQL, so it is always a literal.</param>
internal sealed class JsonTable<T>(string name) where T : class
{
    private readonly string select = $"SELECT state FROM {name} WHERE player = {{0}}";
    private readonly string replace =
        $"INSERT INTO {name} (player, state) VALUES ({{0}}, {{1}}) ON CONFLICT (player) DO UPDATE SET state = excluded.state";
    private readonly string delete = $"DELETE FROM {name} WHERE player = {{0}}";

    /// <summary>Null while the player has no row.</summary>
    public T? Load(PlayerCall call) =>
        call.Store.Text(FormattableStringFactory.Create(select, call.Player.Id)) is { } json ? Json.Read<T>(json) : null;

    public void Save(PlayerCall call, T state) => call.Store.Run(FormattableStringFactory.Create(replace, call.Player.Id, Json.Write(state)));

    public void Delete(PlayerCall call) => call.Store.Run(FormattableStringFactory.Create(delete, call.Player.Id));
}
