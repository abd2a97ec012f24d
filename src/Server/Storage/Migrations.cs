namespace Server.Storage;

/// <summary>
/// Runs the new migrations, in the order of their names. A migration is a .sql file in its feature's folder; never change or rename a released one.
/// Times are Unix milliseconds, days are day numbers, and amounts without a limit are decimal texts.
/// </summary>
internal static class Migrations
{
    private const string Prefix = "migrations/";
    private const string FirstTables = "01-first-tables";

    /// <summary>SQLite's "user_version" without and with a table of migrations. The first server wrote 1, and refuses higher values.</summary>
    private const int UnnamedFormat = 1, NamedFormat = 2;

    /// <param name="mayMigrate">Whether the tables of an older server are changed to the new ones. If not, they are refused.</param>
    public static void Apply(Store store, bool mayMigrate)
    {
        var assembly = typeof(Migrations).Assembly;
        string[] known =
        [
            .. assembly.GetManifestResourceNames()
                .Where(name => name.StartsWith(Prefix, StringComparison.Ordinal))
                .Select(name => name[Prefix.Length..])
                .Order(StringComparer.Ordinal),
        ];
        var applied = Applied(store);
        if (applied.Except(known).Any())
            throw new InvalidDataException("The saved game is from a newer version. Use that one again to continue. Nothing has been changed.");

        string[] due = [.. known.Except(applied)];
        if (due is not [] && !mayMigrate)
            throw new InvalidDataException("The saved game is from an older version, which may still be running. Start the new one first.");
        foreach (string name in due)
        {
            using var script = new StreamReader(assembly.GetManifestResourceStream(Prefix + name)!);
            store.RunScript(script.ReadToEnd());
            store.Run($"INSERT INTO migrations (name) VALUES ({name})");
        }
    }

    private static List<string> Applied(Store store)
    {
        int format = store.First($"PRAGMA user_version", row => row.GetInt32(0));
        if (format < NamedFormat)
            store.RunScript($"CREATE TABLE migrations (name TEXT PRIMARY KEY) STRICT, WITHOUT ROWID; PRAGMA user_version = {NamedFormat}");
        if (format == UnnamedFormat)
            store.Run($"INSERT INTO migrations (name) VALUES ({FirstTables})");
        return store.All($"SELECT name FROM migrations", row => row.GetString(0));
    }
}
