using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>The server's one SQLite file. Transactions take turns, so no two of them ever see the same balance.</summary>
internal sealed class Database : IAsyncDisposable
{
    public const string FileName = "game.db";

    /// <summary>SQLite's result codes for a damaged file.</summary>
    private const int Corrupt = 11, NotADatabase = 26;

    private readonly SemaphoreSlim turn = new(1);
    private readonly SqliteConnection connection;
    private readonly Store store;

    /// <param name="hasRunBefore">Then an empty file has lost its contents. SQLite would take it for a new one, and delete its log.</param>
    public Database(string folder, bool hasRunBefore)
    {
        OwnerOnly.CreateFolder(folder);
        string path = Path.Combine(folder, FileName);
        if (!File.Exists(path))
            OwnerOnly.CreateFile(path, []); // a folder that was there before may be open to all
        else if (hasRunBefore && new FileInfo(path).Length == 0)
            throw Damaged(path);
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        store = new(connection);
        try
        {
            connection.Open();
            store.RunScript("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON; PRAGMA secure_delete = ON");
            store.InTransaction(Migrations.Apply);
        }
        catch (Exception failure)
        {
            connection.Dispose();
            if (failure is SqliteException { SqliteErrorCode: Corrupt or NotADatabase })
                throw Damaged(path, failure);
            throw;
        }
    }

    /// <summary>When the task completes, all of the work is on disk. When it fails, none of it is.</summary>
    public async Task<T> Transact<T>(Func<Store, T> work)
    {
        await turn.WaitAsync().ConfigureAwait(false);
        try
        {
            return store.InTransaction(work);
        }
        finally
        {
            turn.Release();
        }
    }

    public async ValueTask DisposeAsync()
    {
        await turn.WaitAsync().ConfigureAwait(false);
        connection.Dispose();
        turn.Release();
    }

    private static InvalidDataException Damaged(string path, Exception? cause = null) =>
        new($"The saved game in {path} is damaged. Put a backup in its place, or move it away to start anew. Nothing has been deleted.", cause);
}
