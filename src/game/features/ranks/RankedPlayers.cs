using Lavafall.Online;

namespace Orvane.UI;

/// Sends the player's scores and fetches the tables, for the leaderboard popup and home's page alike.
public sealed class RankedPlayers(LeaderboardData allTime, LeaderboardData weekly, IntroducingContainer faces)
{
    /// The scores that have been sent.
    readonly Dictionary<LeaderboardData, int> sent = [];

    public LeaderboardData Of(ELeaderboardTab tab) => tab == ELeaderboardTab.AllTime ? allTime : weekly;

    /// The score has changed since it was sent: at home that is a new week.
    public bool IsOld(ELeaderboardTab tab, int levelNumber) =>
        sent.TryGetValue(Of(tab), out var score) && score != Score(tab, levelNumber);

    public bool HasPoints(ELeaderboardTab tab) => sent.GetValueOrDefault(Of(tab)) > 0;

    /// The first time it sends the score and fetches the first players; later it only asks for the player's rank. A first
    /// time that has failed comes again.
    public async Task Enter(ELeaderboardTab tab, int levelNumber)
    {
        var data = Of(tab);
        if (IsOld(tab, levelNumber))
        {
            sent.Remove(data);
            data.Clear();
        }
        var areLocal = OutsideServices.Leaderboards.AreLocal;
        if (sent.ContainsKey(data))
        {
            if (!areLocal) data.myRank = (await OutsideServices.Leaderboards.GetOwn(data.Table)).Rank;
            return;
        }
        var score = Score(tab, levelNumber);
        var own = await OutsideServices.Leaderboards.Submit(data.Table, score);
        data.myRank = own.Rank;
        await FetchMore(data);
        if (areLocal) FacesInRanks.Join(data, own, faces, tab);
        sent[data] = score;
    }

    internal static int Score(ELeaderboardTab tab, int levelNumber) =>
        tab == ELeaderboardTab.AllTime ? levelNumber : RankingWeek.Points(levelNumber);

    public static async Task FetchMore(LeaderboardData data) =>
        data.Add(await OutsideServices.Leaderboards.GetPage(data.Table, data.Offset, data.limit));
}
