/*
 * Keeps the tables in one SQLite file. Write takes the only turn before it lets Database run the
 * transaction, so writers on this object follow one another, while Read goes straight to a
 * connection. IsDamage and KeepAside serve OnlineStore.OpenFile when the file can't be read.
 */
using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Lavafall.Online;

/// One file, with its write-ahead log beside it. Readers never wait; writers take turns here, because SQLite would let
/// them ask again and again.
public sealed class SqliteDatabase(string file) : Database
{
    const int Corrupt = 11, NoDatabase = 26;

    readonly string address = new SqliteConnectionStringBuilder { DataSource = file }.ToString();
    readonly SemaphoreSlim turn = new(1);

    protected internal override string CountedKey => "INTEGER PRIMARY KEY AUTOINCREMENT";
    protected internal override string Bytes => "BLOB";
    protected internal override string NotTaken => "";
    protected internal override string OthersWait => "";

    protected internal override FormattableString Lasting(bool isLasting) =>
        isLasting
            ? (FormattableString)$"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL"
            : $"PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL";

    internal static bool IsDamage(Exception? failure) =>
        failure is SqliteException { SqliteErrorCode: Corrupt or NoDatabase };

    /// With the log of changes beside it, which must not get into another database. Returns the new name.
    internal static string KeepAside(string file)
    {
        // players.db becomes players.damaged-1.db, or players.damaged-2.db if the first exists, so
        // earlier damaged files are kept.
        var number = 1;
        string aside;
        do aside = Path.ChangeExtension(file, $".damaged-{number++}.db");
        while (File.Exists(aside));
        // SQLite finds the log by the name of its database, so the endings must stay the same.
        foreach (var part in new[] { "", "-wal", "-shm" })
            if (File.Exists(file + part)) File.Move(file + part, aside + part);
        return aside;
    }

    protected override async Task<DbConnection> Connect()
    {
        var connection = new SqliteConnection(address);
        try
        {
            await connection.OpenAsync();
            return connection;
        }
        catch
        {
            await connection.DisposeAsync();
            throw;
        }
    }

    internal override async Task<T> Write<T>(Func<Statements, Task<T>> work, bool isLasting)
    {
        // Outside the try, so that a failed wait releases nothing. The turn covers all attempts of
        // base.Write. Work that called Write on the same database would wait for itself forever.
        await turn.WaitAsync();
        try { return await base.Write(work, isLasting); }
        finally { turn.Release(); }
    }

    public override void Dispose()
    {
        // This connection is never opened; its address only tells which pool to clear. Pooled
        // connections would otherwise keep the file open.
        using (var connection = new SqliteConnection(address)) SqliteConnection.ClearPool(connection);
        turn.Dispose();
    }
}
