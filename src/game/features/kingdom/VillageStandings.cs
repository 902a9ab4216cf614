using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.SceneFlow;

/// Where the player stands this season among the best: real players, filled up with rivals that are made up for him.
public class VillageStandings : DataAsset
{
    const int Rows = 20;

    [Designer] string table = "KINGDOM_RANK";
    [Designer] KingdomSeason kingdomSeason;

    /// Sends the player's points and asks for the best. He has to be signed in, with a name.
    public async Task<List<VillageRank>> Fetch()
    {
        var fetching = Ask();
        await fetching.InTime();
        return await fetching;
    }

    async Task<List<VillageRank>> Ask()
    {
        var boards = OutsideServices.Leaderboards;
        DateTimeOffset? end = kingdomSeason.Left > TimeSpan.Zero ? new(kingdomSeason.End) : null;
        var own = await boards.Submit(table, UserData.GetCurrentPointKingdom(), end);
        return Merge(await boards.GetPage(table, 0, Rows), own);
    }

    /// Without the service: the player among his rivals.
    public List<VillageRank> OfRivals() => Merge([], new("", "", 0, UserData.GetCurrentPointKingdom()));

    List<VillageRank> Merge(List<Entry> players, Entry own)
    {
        var ranks = new List<VillageRank>(Rows) { new(own.Rank + 1, own.Name, own.Score, null, IsYou: true) };
        foreach (var player in players)
            if (player.PlayerId != own.PlayerId && ranks.Count < Rows)
                ranks.Add(new(player.Rank + 1, player.Name, player.Score, null, IsYou: false));
        // Behind so many real players, everybody has his own rank.
        if (ranks.Count < Rows)
        {
            foreach (var rival in kingdomSeason.CurrentRivals())
                if (ranks.Count < Rows) ranks.Add(new(0, rival.Name, rival.Points, rival.Avatar, IsYou: false));
            ranks.Sort((a, b) => b.Points != a.Points ? b.Points - a.Points : b.IsYou.CompareTo(a.IsYou));
            for (var i = 0; i < ranks.Count; i++) ranks[i] = ranks[i] with { Rank = i + 1 };
        }
        else ranks.Sort((a, b) => a.Rank - b.Rank);
        ranks = ranks.ConvertAll(rank => rank.Points > 0 ? rank : rank with { Rank = 0 });
        // Without a place he would look for himself below all others.
        var you = ranks.Find(rank => rank.IsYou)!;
        if (you.Rank > 0) return ranks;
        ranks.Remove(you);
        ranks.Insert(0, you);
        return ranks;
    }
}

/// `Avatar` is that of a rival. Ranks count from 1; who has no points has none yet, and 0 here.
public record VillageRank(int Rank, string Name, int Points, int? Avatar, bool IsYou);
