/*
 * Adds a number of accounts to a database and gives each one a score in each leaderboard. The
 * first Fill reads the number and the settings and opens the database; the second makes the
 * tables, writes accounts, scores and tallies in one Write, and then lets the database tidy up.
 */
using System.Runtime.CompilerServices;

namespace Lavafall.Online.Server;

/// Fills a store for tests, pictures and measurements: every player stands in every table, three in ten with one score.
public static class MadeUpPlayers
{
    static readonly string[] names =
    [
        "Mara#DE", "Minh Anh#VN", "محمد عبد الرحمن#EG", "小明的城堡#CN", "さくら#JP", "Maximiliana Wolkenstein#AT",
        "Zoë#NL", "김민준#KR", "Иван Петков#BG", "Priya#IN", "สมชาย#TH", "José Luis#MX", "Çağla#TR", "Tom#GB",
        "فاطمة#SA", "The Last King of the Lava Mountains#US", "Σοφία#GR", "Wanjiru#KE", "大王#TW", "Łucja#PL",
    ];

    public static async Task Fill(string players, string[] settings)
    {
        // Refuses "0", "-5" and "1,000" before a database is opened.
        if (!int.TryParse(players, out var count) || count < 1)
            throw new ArgumentException($"\"{players}\" is no number of players.");
        // The command line comes last and so wins over the environment. OnlineServer chooses the
        // database, by the same settings as for the server.
        using var database = OnlineServer.Database(new ConfigurationBuilder()
            .AddEnvironmentVariables().AddCommandLine(settings).Build());
        await Fill(database, count);
        Console.WriteLine($"{count:N0} players more.");
    }

    public static async Task Fill(Database database, int count)
    {
        // The database stays open for whoever has handed it over.
        await OnlineStore.MakeTables(database);
        var now = TimeProvider.System.GetUtcNow();
        await database.Write(async statements =>
        {
            // Accounts above this number are the new ones; scores and tallies below are made for
            // them alone. An empty table gives 0.
            var last = await statements.Number($"SELECT COALESCE(MAX(id), 0) FROM accounts");
            // The text itself contains placeholders, "(0, {0}), (1, {1})" and so on, so that the
            // names go in as parameters. The names take turns: of 20, number 1 gets the second,
            // and number 20 the first.
            await statements.Run(FormattableStringFactory.Create($$"""
                WITH RECURSIVE numbers(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < {{count}}),
                names(k, name) AS (VALUES {{string.Join(", ", names.Select((_, k) => $"({k}, {{{k}}})"))}})
                INSERT INTO accounts (name) SELECT name FROM numbers JOIN names ON k = n % {{names.Length}}
                """, [.. names]));
            foreach (var board in Leaderboard.All)
            {
                // Account 17 gets 17 * 7919 % 100003 = 34620, squared and divided 239. Squaring
                // makes low scores common and 2000 the highest. Accounts ending in 0, 1 or 2 share
                // the score 12, a large tie.
                await statements.Run($"""
                    INSERT INTO scores (board, account, score, reached, until)
                    SELECT {board.Number}, id, CASE WHEN id % 10 < 3 THEN 12 ELSE spread * spread / 5000000 END,
                        {now.ToUnixTimeMilliseconds()} - id, {board.Until(now, null)}
                    FROM (SELECT id, id * 7919 % 100003 AS spread FROM accounts WHERE id > {last}) AS players
                    """);
                // Counts the rows just inserted, so it has to follow them: one tally for each
                // score, with the number of new players who have it.
                await statements.Run($"""
                    INSERT INTO score_tallies (board, score, players)
                    SELECT board, score, COUNT(*) FROM scores WHERE board = {board.Number} AND account > {last}
                    GROUP BY board, score
                    """);
            }
            return 0;
        });
        // What a database otherwise does by itself after a while, so that it finds its way among so many new rows.
        foreach (var upkeep in new FormattableString[] { $"VACUUM", $"ANALYZE" })
            await database.Read(statements => statements.Run(upkeep));
    }
}
