using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.UI;

/// Sends the player's scores and fetches the tables, for the leaderboard popup and home's page alike.
public sealed class RankedPlayers(LeaderboardData allTime, LeaderboardData weekly, IntroducingContainer faces)
{
    /// The scores of the tables that are there.
    readonly Dictionary<LeaderboardData, int> sent = [];

    public LeaderboardData Of(ELeaderboardTab tab) => tab == ELeaderboardTab.AllTime ? allTime : weekly;

    /// The score has changed since it was sent: at home that is a new week.
    public bool IsOld(ELeaderboardTab tab, int levelNumber) =>
        sent.TryGetValue(Of(tab), out var score) && score != Score(tab, levelNumber);

    /// The player has another name: all is fetched again.
    public void Forget() => sent.Clear();

    /// Shows what is known of a table before the service has answered. False when that is nothing.
    public bool Recall(ELeaderboardTab tab, int levelNumber)
    {
        var isThere = sent.ContainsKey(Of(tab)) && !IsOld(tab, levelNumber);
        if (!isThere && OutsideServices.Leaderboards.AreLocal) Put(tab, Unsent(tab, levelNumber), []);
        return isThere || OutsideServices.Leaderboards.AreLocal;
    }

    /// The first time it sends the score and fetches the first players; later it only asks for the player's rank. A first
    /// time that has failed comes again. Who has no name only looks on.
    public async Task Enter(ELeaderboardTab tab, int levelNumber, bool hasName)
    {
        var data = Of(tab);
        if (IsOld(tab, levelNumber)) sent.Remove(data);
        if (sent.ContainsKey(data))
        {
            if (hasName && !OutsideServices.Leaderboards.AreLocal)
                data.myRank = (await OutsideServices.Leaderboards.GetOwn(data.Table)).Rank;
            return;
        }
        var own = hasName ? await OutsideServices.Leaderboards.Submit(data.Table, Score(tab, levelNumber)) : Unsent(tab, levelNumber);
        Put(tab, own, await OutsideServices.Leaderboards.GetPage(data.Table, 0, data.limit));
        sent[data] = Score(tab, levelNumber);
    }

    internal static int Score(ELeaderboardTab tab, int levelNumber) =>
        tab == ELeaderboardTab.AllTime ? levelNumber : RankingWeek.Points(levelNumber);

    public static async Task FetchMore(LeaderboardData data) =>
        data.Add(await OutsideServices.Leaderboards.GetPage(data.Table, data.Offset, data.limit));

    void Put(ELeaderboardTab tab, Entry own, List<Entry> players)
    {
        Of(tab).Begin(own, players);
        if (OutsideServices.Leaderboards.AreLocal) FacesInRanks.Join(Of(tab), own, faces, tab);
    }

    static Entry Unsent(ELeaderboardTab tab, int levelNumber) =>
        new(OutsideServices.Account.PlayerId, PlayerNames.Own, -1, Score(tab, levelNumber));
}
