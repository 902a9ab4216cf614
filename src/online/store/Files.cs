/*
 * Keeps one saved file per account and guards it by a version number. Save compares the version
 * the caller has seen with the stored one and writes the next; Load returns the content with the
 * version to send back at the next Save. Both find the account through the token, by way of
 * Accounts.
 */
namespace Lavafall.Online;

/// One file for each player, with a version that counts up: who hasn't seen the latest can't replace it.
sealed class Files(Database database, TimeProvider time) : IFiles
{
    /// <summary>
    /// Without a row the version reads as 0, so the first save must come with 0 and stores 1. A
    /// save with 1 then stores 2, and a computer that still sends 1 is refused.
    /// </summary>
    public Task<long> Save(string token, string name, byte[] content, long versionSeen)
    {
        CheckName(name);
        SavedFile.RequireRoom(content);
        return database.Write(async statements =>
        {
            // Holds the account's row, so no other save comes between reading the version and
            // writing the next.
            var account = await Accounts.Change(statements, token);
            var version = await statements.Number($"SELECT version FROM files WHERE account = {account}");
            if (version != versionSeen)
                throw new OnlineException(OnlineFailure.Outdated,
                    $"Another computer has saved since: version {version} stands here, {versionSeen} was seen.");
            var now = time.GetUtcNow().ToUnixTimeMilliseconds();
            await statements.Run($"""
                INSERT INTO files (account, version, saved, content) VALUES ({account}, {version + 1}, {now}, {content})
                ON CONFLICT (account) DO UPDATE
                SET version = excluded.version, saved = excluded.saved, content = excluded.content
                """);
            return version + 1;
        });
    }

    public Task<SavedFile> Load(string token, string name)
    {
        CheckName(name);
        return database.Read(async statements =>
        {
            var account = await Accounts.Of(statements, token);
            return await statements.First($"SELECT content, version, saved FROM files WHERE account = {account}",
                    row => new SavedFile(row.GetFieldValue<byte[]>(0), row.GetInt64(1),
                        DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(2))))
                ?? throw new OnlineException(OnlineFailure.Missing, "The player has saved no file yet.");
        });
    }

    static void CheckName(string name)
    {
        // The table has no column for a name: another one would overwrite the same row.
        if (name != SavedFile.Name)
            throw new OnlineException(OnlineFailure.Refused,
                $"There is room for the file \"{SavedFile.Name}\", not for \"{name}\".");
    }
}
