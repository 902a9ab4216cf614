/*
 * Describes the score tables: whether a lower score may replace a higher one, and when an entry
 * ends. Scores looks a table up with Of, stores its Number in each row, and calls Until at each
 * submission. Stored rows rely on the numbers, so they must stay as they are.
 */
namespace Lavafall.Online;

/// The rules of one table.
sealed record Leaderboard(string Name, int Number, bool KeepsHighest, Func<DateTimeOffset, DateTimeOffset?, long> Until)
{
    internal const int LongestPage = 100;
    static readonly TimeSpan week = TimeSpan.FromDays(7), longestSeason = TimeSpan.FromDays(366);

    internal static readonly Leaderboard[] All =
    [
        new("ALL_TIME_RANK", 1, true, (_, _) => long.MaxValue),
        // Weeks begin at different times for different players.
        new("WEEKLY_RANK", 2, false, (now, _) => (now + week).ToUnixTimeMilliseconds()),
        new("KINGDOM_RANK", 3, false, SeasonEnd),
    ];

    internal static Leaderboard Of(string name) =>
        Array.Find(All, board => board.Name == name) ?? throw new OnlineException(OnlineFailure.Refused,
            $"There is no table \"{name}\"; there are {string.Join(", ", All.Select(board => board.Name))}.");

    static long SeasonEnd(DateTimeOffset now, DateTimeOffset? end)
    {
        // Without a given end, 15 December leads to 1 January, 0:00 UTC.
        var until = end ?? new DateTimeOffset(now.Year, now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1);
        // An end at this very moment is refused; one exactly 366 days ahead still passes.
        if (until <= now || until > now + longestSeason)
            throw new OnlineException(OnlineFailure.Refused, $"No season ends at {until:u}: it is {now:u}.");
        return until.ToUnixTimeMilliseconds();
    }
}
