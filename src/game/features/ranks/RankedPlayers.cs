using Lavafall.Online;

namespace Orvane.UI;

/// Sends the player's scores and fetches the tables, for the leaderboard popup and home's page alike.
public sealed class RankedPlayers(LeaderboardData allTime, LeaderboardData weekly)
{
    readonly HashSet<LeaderboardData> entered = [];

    public LeaderboardData Of(ELeaderboardTab tab) => tab == ELeaderboardTab.AllTime ? allTime : weekly;

    /// The first time it sends the score and fetches the first players; later it only asks for the player's rank. A first
    /// time that has failed comes again.
    public async Task Enter(ELeaderboardTab tab, int levelNumber)
    {
        var data = Of(tab);
        if (entered.Contains(data))
        {
            data.myRank = (await OutsideServices.Leaderboards.GetOwn(data.Table)).Rank;
            return;
        }
        var score = tab == ELeaderboardTab.AllTime ? levelNumber : RankingWeek.Points(levelNumber);
        data.myRank = (await OutsideServices.Leaderboards.Submit(data.Table, score)).Rank;
        await FetchMore(data);
        entered.Add(data);
    }

    public static async Task FetchMore(LeaderboardData data) =>
        data.Add(await OutsideServices.Leaderboards.GetPage(data.Table, data.Offset, data.limit));
}
