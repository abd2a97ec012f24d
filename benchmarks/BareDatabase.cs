using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Benchmarks;

/// <summary>A copy of the server's database, made by the same SQL statements in the same transactions, to compare the server with.</summary>
internal sealed class BareDatabase : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly List<string> recorded = [];
    private readonly OpenedCallback follow; // these are fields because SQLite calls them later
    private readonly StatementCallback record;
    private nint server;

    /// <summary>Records all statements of the database that this process opens next. That must be the server's.</summary>
    public BareDatabase(string folder)
    {
        connection = new($"Data Source={Path.Combine(folder, "bare.db")};Pooling=False");
        connection.Open();
        record = (_, statement) => recorded.Add(statement);
        follow = (opened, _, _) =>
        {
            server = opened;
            sqlite3_trace(server, record, 0);
            return 0;
        };
        sqlite3_auto_extension(follow);
    }

    private delegate int OpenedCallback(nint database, nint error, nint functions);

    private delegate void StatementCallback(nint context, [MarshalAs(UnmanagedType.LPUTF8Str)] string statement);

    /// <summary>Lets the server no longer wait for the disk, nor this copy, which repeats the setting. The server must be idle.</summary>
    public void StopWaitingForDisk() => SqliteException.ThrowExceptionForRC(sqlite3_exec(server, "PRAGMA synchronous = OFF", 0, 0, 0), null!);

    /// <summary>Repeats what the server has done since the last call, on this thread. The server must be idle.</summary>
    public void CatchUp()
    {
        foreach (string statement in recorded)
            SqliteException.ThrowExceptionForRC(raw.sqlite3_exec(connection.Handle, statement), connection.Handle);
        recorded.Clear();
    }

    public void Dispose() => connection.Dispose();

    [DllImport("e_sqlite3")]
    private static extern int sqlite3_auto_extension(OpenedCallback callback);

    [DllImport("e_sqlite3")]
    private static extern nint sqlite3_trace(nint database, StatementCallback callback, nint context);

    [DllImport("e_sqlite3")]
    private static extern int sqlite3_exec(nint database, [MarshalAs(UnmanagedType.LPUTF8Str)] string sql, nint callback, nint context, nint error);
}
