/*
 * Checks the tables of scores: order and ranks, which score is kept, when rows end, what is
 * refused, and that the stored counts of players agree with the rows. The marks on each test hand
 * it a Place, and services.Open gives an empty service there, on which the test creates accounts
 * and sends scores with their tokens. Time passes only when a test moves services.Clock. Tests
 * that reach into the database beside the service use SameDatabase and so run without HTTP.
 */
using Lavafall.Online.Server;

namespace Lavafall.Online.Tests;

[Collection("services")]
public class ScoreTests(Services services)
{
    /// <summary>
    /// AllTime has rules of its own: it keeps the highest score and no row of it runs out. The
    /// other two take the latest score and drop a row at the end time sent with it.
    /// </summary>
    const string AllTime = "ALL_TIME_RANK", Weekly = "WEEKLY_RANK", Kingdom = "KINGDOM_RANK";

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task EqualScoresShareARankAndTheFirstStandsFirst(Place place)
    {
        var service = await services.Open(place);
        var players = new List<SignedIn>();
        foreach (var score in new[] { 7, 9, 7, 3, 9, 7 })
        {
            players.Add(await service.Accounts.Create());
            // Equal scores are ordered by when they were reached, so each needs a time of its own.
            services.Clock.Now += TimeSpan.FromSeconds(1);
            await service.Scores.Submit(players[^1].Token, AllTime, score);
        }
        // Sending the same again doesn't put anybody behind the others.
        await service.Scores.Submit(players[1].Token, AllTime, 9);

        var page = await service.Scores.Page(players[0].Token, AllTime, 0, 100);
        // Pairs of player and rank. A rank is the number of players with a higher score, from 0:
        // the two with 9 have 0, the three with 7 have 2, and the one with 3 has 5.
        Assert.Equal([(1, 0), (4, 0), (0, 2), (2, 2), (5, 2), (3, 5)],
            page.Select(entry => (players.FindIndex(player => player.Player.Id == entry.PlayerId), entry.Rank)));
        // The third argument counts rows, not ranks, and the fourth is how many are wanted: rows 3
        // and 4 here.
        Assert.Equal(page[3..5], await service.Scores.Page(players[0].Token, AllTime, 3, 2));
        Assert.Equal(page[4], await service.Scores.Own(players[5].Token, AllTime));
        // Six rows end at index 5. Starting behind them gives an empty page, not a failure.
        Assert.Empty(await service.Scores.Page(players[0].Token, AllTime, 6, 100));
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task OnlyTheTableOfAllTimeKeepsTheHighest(Place place)
    {
        var service = await services.Open(place);
        var (token, _) = await service.Accounts.Create();
        foreach (var (table, after) in new[] { (AllTime, 20), (Weekly, 5), (Kingdom, 5) })
        {
            await service.Scores.Submit(token, table, 20);
            // Submit answers with the score that now stands, not the one sent: 20 in the table of
            // all time, though 5 came last.
            Assert.Equal(after, (await service.Scores.Submit(token, table, 5)).Score);
        }
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task RowsGoWhenTheirTimeIsOver(Place place)
    {
        var service = await services.Open(place);
        var (early, _) = await service.Accounts.Create();
        var (late, _) = await service.Accounts.Create();
        // The clock is shared with other tests and isn't set back, so all times are reckoned from
        // now.
        var start = services.Clock.Now;
        foreach (var table in new[] { AllTime, Weekly, Kingdom })
            await service.Scores.Submit(early, table, 50, start.AddDays(2));
        // On day 1 both rows count, so the 40 stands behind the 50 with rank 1.
        services.Clock.Now = start.AddDays(1);
        foreach (var table in new[] { AllTime, Weekly, Kingdom })
            Assert.Equal(1, (await service.Scores.Submit(late, table, 40, start.AddDays(8))).Rank);

        // Day 7 lies between the two ends, day 2 and day 8. Of all time the early 50 still counts;
        // elsewhere it is gone and the late player moves up to 0.
        services.Clock.Now = start.AddDays(7);
        Assert.Equal(1, (await service.Scores.Own(late, AllTime)).Rank);
        Assert.Equal(0, (await service.Scores.Own(late, Weekly)).Rank);
        Assert.Equal(0, Assert.Single(await service.Scores.Page(early, Kingdom, 0, 10)).Rank);
        await Failing.With(OnlineFailure.Missing, () => service.Scores.Own(early, Weekly));
    }

    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task WhatCannotBeRightIsRefused(Place place)
    {
        var service = await services.Open(place);
        var scores = service.Scores;
        var (token, _) = await service.Accounts.Create();
        // Kept as functions, so that each is called and checked by itself. An end time equal to
        // now is already too late, and a page may have 100 rows, as other tests ask for, but not
        // 101.
        foreach (var wrong in new Func<Task>[]
        {
            () => scores.Submit(token, AllTime, -1),
            () => scores.Submit(token, AllTime, 100_001),
            () => scores.Submit(token, "NO/TABLE?", 1),
            () => scores.Submit(token, Kingdom, 1, services.Clock.Now),
            () => scores.Page(token, AllTime, -1, 10),
            () => scores.Page(token, AllTime, 0, 101),
        })
            await Failing.With(OnlineFailure.Refused, wrong);
        // These calls are right but for the token, which must give SignedOut and not Refused.
        await Failing.With(OnlineFailure.SignedOut, () => scores.Submit("nobody", AllTime, 1));
        await Failing.With(OnlineFailure.SignedOut, () => scores.Page("nobody", AllTime, 0, 10));
    }

    /// The counts of players decide the ranks: they must agree with the rows, whoever writes at the same time.
    [Theory, OnSqlite, OnPostgres, OnHttp]
    public async Task RanksStayRightWhenManySendAtOnce(Place place)
    {
        var service = await services.Open(place);
        var players = await Task.WhenAll(Enumerable.Range(0, 12).Select(_ => service.Accounts.Create()));
        // Twelve players send ten scores each, from 0 to 6, so many must share one: player 2 in
        // round 4 sends (10 + 12) % 7 = 1. A player's own ten overlap too, so which one stays is
        // open, and only the agreement of ranks and rows can be checked. Task.Run puts the calls
        // on several threads.
        await Task.WhenAll(players.SelectMany((player, i) => Enumerable.Range(0, 10).Select(round =>
            Task.Run(() => service.Scores.Submit(player.Token, Weekly, (i * 5 + round * 3) % 7)))));
        await AssertRanksAgree(service, players);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task MadeUpPlayersStandAmongTheOthers(Place place)
    {
        var service = await services.Open(place);
        var players = new[] { await service.Accounts.Create(), await service.Accounts.Create() };
        await service.Scores.Submit(players[0].Token, Weekly, 12);
        using (var database = services.SameDatabase(place))
            await MadeUpPlayers.Fill(database, 60);
        // Sent after the filling, so that it has to work with the counts that Fill leaves behind.
        await service.Scores.Submit(players[1].Token, Weekly, 11);
        // The two real players sent weekly scores only, so the table of all time holds just the 60
        // made-up ones, and 60 + 1 = 61.
        Assert.Equal(61, (await service.Scores.Page(players[0].Token, AllTime, 0, 100)).Count + 1);
        await AssertRanksAgree(service, players);
    }

    /// SQLite has one writer at a time. In PostgreSQL, one who is slow must not hold up all with the same score.
    [Theory, OnPostgres]
    public async Task NobodyWaitsForOthersWithTheSameScore(Place place)
    {
        var service = await services.Open(place);
        var players = new[] { await service.Accounts.Create(), await service.Accounts.Create() };
        await service.Scores.Submit(players[0].Token, Weekly, 12);
        using (var database = services.SameDatabase(place))
            await database.Write(async slow =>
            {
                // This changes no value, but PostgreSQL keeps an updated row locked until the
                // transaction ends. The other player's score is sent from within, while the lock
                // is held; if it waited for these rows, neither could go on and the 20 seconds
                // would run out.
                await slow.Run($"UPDATE score_tallies SET players = players");
                await service.Scores.Submit(players[1].Token, Weekly, 12).WaitAsync(TimeSpan.FromSeconds(20));
                return 0;
            });
        // Going down from 12 to 11 takes the player out of one count and into another, after the
        // two writers have met.
        await service.Scores.Submit(players[0].Token, Weekly, 11);
        await AssertRanksAgree(service, players);
    }

    [Theory, OnSqlite, OnPostgres]
    public async Task AStoreWithoutTalliesCountsItsPlayers(Place place)
    {
        var service = await services.Open(place);
        var players = new[] { await service.Accounts.Create(), await service.Accounts.Create() };
        foreach (var (i, player) in players.Index()) await service.Scores.Submit(player.Token, Weekly, i);
        using (var database = services.SameDatabase(place))
            await database.Write(statements => statements.Run($"DROP TABLE score_tallies"));
        // The first opening finds no tallies and must count the rows. The second finds them and
        // must not count the same players again.
        for (var i = 0; i < 2; i++) (await OnlineStore.Open(services.SameDatabase(place))).Dispose();
        await AssertRanksAgree(service, players);
        // Scores 0 and 1 were sent, so exactly one player stands above the first.
        Assert.Equal(1, (await service.Scores.Own(players[0].Token, Weekly)).Rank);
    }

    static async Task AssertRanksAgree(IOnlineService service, SignedIn[] players)
    {
        // Ranks are counted from this page, so the check holds for at most 100 players in the
        // table.
        var page = await service.Scores.Page(players[0].Token, Weekly, 0, 100);
        foreach (var entry in page) Assert.Equal(page.Count(other => other.Score > entry.Score), entry.Rank);
        // Own reads a single row, and must give the same entry as the page.
        foreach (var player in players)
            Assert.Contains(await service.Scores.Own(player.Token, Weekly), page);
    }
}
