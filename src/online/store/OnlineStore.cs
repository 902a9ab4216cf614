/*
 * Puts accounts, scores and files together over one shared Database and prepares its tables. Open
 * makes the tables first and only then hands out a store; OpenFile does the same for an SQLite
 * file and starts afresh when that is damaged. Disposing the store disposes the database, which
 * ends all three services.
 */
using System.Runtime.CompilerServices;

namespace Lavafall.Online;

/// The service itself, over a database: embedded in the game, or behind a server.
public sealed class OnlineStore : IOnlineService
{
    readonly Database database;

    public IAccounts Accounts { get; }
    public IScores Scores { get; }
    public IFiles Files { get; }

    /// <summary>
    /// Private, so that a store can be had only through Open, when its tables exist.
    /// </summary>
    OnlineStore(Database database, TimeProvider time)
    {
        this.database = database;
        Accounts = new Accounts(database, time);
        Scores = new Scores(database, time);
        Files = new Files(database, time);
    }

    /// The store owns the database from here on.
    public static async Task<OnlineStore> Open(Database database, TimeProvider? time = null)
    {
        try
        {
            await MakeTables(database);
            return new OnlineStore(database, time ?? TimeProvider.System);
        }
        catch
        {
            // The caller gets no store that could be disposed, so the database must be released
            // here.
            database.Dispose();
            throw;
        }
    }

    /// As Open, for a file that nobody looks after. A damaged one is kept under another name, and a new one begins.
    public static async Task<OnlineStore> OpenFile(string file, Action<string> warn)
    {
        // SQLite creates a missing file, but not its folder.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The await must stay inside the try, or the failure would pass by the catch. Database
        // wraps what SQLite reports, so the cause is in InnerException.
        try { return await Open(new SqliteDatabase(file)); }
        catch (OnlineException failure) when (SqliteDatabase.IsDamage(failure.InnerException))
        {
            // Open has disposed the first database by now, which closed its pooled connections, so
            // the file can be moved.
            var aside = SqliteDatabase.KeepAside(file);
            warn($"{file} is damaged ({failure.InnerException!.Message}). It is kept as {aside}, and a new one begins.");
            // Not caught again: if the new file fails as well, the caller hears of it.
            return await Open(new SqliteDatabase(file));
        }
    }

    public void Dispose() => database.Dispose();

    /// <summary>
    /// Runs at every opening, so each statement must do no harm on tables that exist. Tallies are
    /// filled from the scores only while there are none: three players with 500 points in table 1
    /// become one row (1, 500, 3). Schema puts its values into the text itself, since names of
    /// types can't be parameters; the text still goes through string.Format, so a literal brace in
    /// it would be taken for a placeholder.
    /// </summary>
    internal static Task MakeTables(Database database) =>
        database.Write(statements => statements.Run(Schema(database)));

    /// Moments are milliseconds since 1970. Of secrets only the hash is kept.
    static FormattableString Schema(Database database) => FormattableStringFactory.Create($"""
        {database.OthersWait}
        CREATE TABLE IF NOT EXISTS accounts (id {database.CountedKey}, name TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS tokens (hash {database.Bytes} PRIMARY KEY, account BIGINT NOT NULL);
        CREATE INDEX IF NOT EXISTS tokens_of_account ON tokens (account);
        CREATE TABLE IF NOT EXISTS player_keys (hash {database.Bytes} PRIMARY KEY, account BIGINT NOT NULL);
        CREATE INDEX IF NOT EXISTS keys_of_account ON player_keys (account);
        CREATE TABLE IF NOT EXISTS codes
            (hash {database.Bytes} PRIMARY KEY, player_key {database.Bytes} NOT NULL, until BIGINT NOT NULL);

        CREATE TABLE IF NOT EXISTS scores (board INTEGER NOT NULL, account BIGINT NOT NULL, score INTEGER NOT NULL,
            reached BIGINT NOT NULL, until BIGINT NOT NULL, PRIMARY KEY (board, account));
        CREATE INDEX IF NOT EXISTS scores_in_order ON scores (board, score DESC, reached, account);
        CREATE INDEX IF NOT EXISTS scores_that_end ON scores (board, until);
        CREATE INDEX IF NOT EXISTS scores_of_account ON scores (account);
        CREATE TABLE IF NOT EXISTS score_tallies
            (id {database.CountedKey}, board INTEGER NOT NULL, score INTEGER NOT NULL, players BIGINT NOT NULL);
        CREATE INDEX IF NOT EXISTS tallies_in_order ON score_tallies (board, score);
        -- Stores from before the tallies had one row for each score.
        DROP TABLE IF EXISTS score_counts;
        INSERT INTO score_tallies (board, score, players) SELECT board, score, COUNT(*) FROM scores
            WHERE NOT EXISTS (SELECT * FROM score_tallies) GROUP BY board, score;

        CREATE TABLE IF NOT EXISTS files (account BIGINT PRIMARY KEY, version BIGINT NOT NULL, saved BIGINT NOT NULL,
            content {database.Bytes} NOT NULL);
        """);
}
