namespace Lavafall.Online;

/// The tables of players. Who stands before somebody isn't counted one by one, which takes 50 ms among a million: a
/// second table tallies how many players have each score, and changes in the same transaction.
sealed class Scores(Database database, TimeProvider time) : IScores
{
    public async Task<Entry> Submit(string token, string table, int score, DateTimeOffset? seasonEnd)
    {
        var board = Leaderboard.Of(table);
        if (score is < 0 or > IScores.Best)
            throw new OnlineException(OnlineFailure.Refused, $"A score lies between 0 and {IScores.Best}, unlike {score}.");
        var now = time.GetUtcNow();
        var until = board.Until(now, seasonEnd);
        return await database.Write(async statements =>
        {
            var account = await Accounts.Change(statements, token);
            await RemoveEnded(statements, board, now);
            var before = await statements.First($"""
                DELETE FROM scores WHERE board = {board.Number} AND account = {account} RETURNING score, reached
                """, row => new Reached(row.GetInt32(0), row.GetInt64(1)));

            var after = before != null && (before.Score == score || board.KeepsHighest && before.Score > score)
                ? before : new Reached(score, now.ToUnixTimeMilliseconds());
            await statements.Run($"""
                INSERT INTO scores (board, account, score, reached, until)
                VALUES ({board.Number}, {account}, {after.Score}, {after.Moment}, {until})
                """);
            if (before?.Score != after.Score)
            {
                if (before != null) await Count(statements, board.Number, before.Score, -1);
                await Count(statements, board.Number, after.Score, 1);
            }
            return await Own(statements, board, account);
        }, isLasting: false);       // a power cut may cost the last seconds: the game sends its score again and again
    }

    public async Task<Entry> Own(string token, string table)
    {
        var board = Leaderboard.Of(table);
        await RemoveEnded(board);
        return await database.Read(async statements =>
            await Own(statements, board, await Accounts.Of(statements, token)));
    }

    public async Task<List<Entry>> Page(string token, string table, int offset, int limit)
    {
        var board = Leaderboard.Of(table);
        if (offset < 0 || limit is < 1 or > Leaderboard.LongestPage)
            throw new OnlineException(OnlineFailure.Refused,
                $"A page has 1 to {Leaderboard.LongestPage} players from 0 on, not {limit} from {offset} on.");
        await RemoveEnded(board);
        return await database.Read(async statements =>
        {
            await Accounts.Of(statements, token);
            // One statement sees one state of both tables.
            var rows = await statements.Rows($"""
                WITH page AS (SELECT account, score, reached FROM scores WHERE board = {board.Number}
                    ORDER BY score DESC, reached, account LIMIT {limit} OFFSET {offset})
                SELECT account, name, score, (SELECT CAST(COALESCE(SUM(players), 0) AS BIGINT) FROM score_tallies
                    WHERE board = {board.Number} AND score > (SELECT MAX(score) FROM page))
                FROM page JOIN accounts ON id = account ORDER BY score DESC, reached, account
                """, ReadEntry);
            // Everybody before the first of an equal score is better.
            for (var i = 1; i < rows.Count; i++)
                rows[i] = rows[i] with { Rank = rows[i].Score == rows[i - 1].Score ? rows[i - 1].Rank : offset + i };
            return rows;
        });
    }

    /// Takes an account out of all tables.
    internal static async Task Remove(Statements statements, long account)
    {
        var scores = await statements.Rows($"DELETE FROM scores WHERE account = {account} RETURNING board, score",
            row => (Board: row.GetInt32(0), Score: row.GetInt32(1)));
        foreach (var (board, score) in scores) await Count(statements, board, score, -1);
    }

    static async Task<Entry> Own(Statements statements, Leaderboard board, long account) =>
        await statements.First($"""
            SELECT account, name, score, (SELECT CAST(COALESCE(SUM(players), 0) AS BIGINT) FROM score_tallies
                WHERE board = {board.Number} AND score > own.score)
            FROM scores AS own JOIN accounts ON id = account WHERE board = {board.Number} AND account = {account}
            """, ReadEntry)
        ?? throw new OnlineException(OnlineFailure.Missing, $"The player has no score in {board.Name} yet.");

    async Task RemoveEnded(Leaderboard board)
    {
        var now = time.GetUtcNow();
        if (await database.Read(statements => HasEnded(statements, board, now)))
            await database.Write(async statements => await RemoveEnded(statements, board, now));
    }

    static async Task<bool> RemoveEnded(Statements statements, Leaderboard board, DateTimeOffset now)
    {
        if (!await HasEnded(statements, board, now)) return false;
        var ended = await statements.Rows($"""
            DELETE FROM scores WHERE board = {board.Number} AND until <= {now.ToUnixTimeMilliseconds()} RETURNING score
            """, row => row.GetInt32(0));
        foreach (var (score, players) in ended.CountBy(score => score))
            await Count(statements, board.Number, score, -players);
        return true;
    }

    /// The smallest is read from the index. For "any before now", PostgreSQL may look through all rows.
    static async Task<bool> HasEnded(Statements statements, Leaderboard board, DateTimeOffset now) =>
        await statements.Number($"SELECT COALESCE(MIN(until), {long.MaxValue}) FROM scores WHERE board = {board.Number}")
            <= now.ToUnixTimeMilliseconds();

    /// Whoever changes a tally holds it until the transaction ends, and a third of all players may want the same one. So
    /// nobody waits: who finds all tallies of a score taken begins another.
    static async Task Count(Statements statements, int board, int score, int players)
    {
        var changed = await statements.Run($"""
            UPDATE score_tallies SET players = players + {players} WHERE id =
                (SELECT id FROM score_tallies WHERE board = {board} AND score = {score} LIMIT 1 {statements.NotTaken})
            """);
        if (changed == 0)
            await statements.Run(
                $"INSERT INTO score_tallies (board, score, players) VALUES ({board}, {score}, {players})");
    }

    static Entry ReadEntry(System.Data.Common.DbDataReader row) =>
        new(row.GetInt64(0).ToString(), row.GetString(1), (int)row.GetInt64(3), row.GetInt32(2));

    /// A score, and since when the player has it: among equals the first one stands first.
    sealed record Reached(int Score, long Moment);
}
