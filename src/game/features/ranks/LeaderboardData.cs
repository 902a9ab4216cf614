using Lavafall.Online;

namespace Orvane.UI;

public enum ELeaderboardTab { AllTime = 0, Weekly = 1 }

/// What a screen has fetched of one table, and the page of it that the player sees.
public sealed class LeaderboardData(string table, int countInOnePage)
{
    readonly HashSet<string> known = [];

    public string Table => table;

    /// From 0 on.
    public int currentPage;

    /// In the order of their ranks.
    public readonly List<Entry> entries = [];

    public int pageCount = 1;

    /// From 0 on; -1 until the service has told it.
    public int myRank = -1;

    public int limit = 100;

    string ownId = "";

    /// The player's entry, if it is held.
    public Entry? Own => entries.Find(entry => entry.PlayerId == ownId);

    /// Whom he overtakes next, if that is known.
    public Entry? Next => Own is { } own ? entries.FindLast(entry => entry.Score > own.Score) : null;

    /// Begins with the last one that is held, so that a table that has moved meanwhile leaves no gap of one.
    public int Offset => Math.Max(0, entries.Count - 1);

    public bool IsOnLastHeldPage => currentPage + 1 >= pageCount;

    /// Nobody stands in the list twice, however the table has moved between two batches.
    public void Add(List<Entry> batch)
    {
        foreach (var entry in batch)
            if (known.Add(entry.PlayerId)) entries.Add(entry);
        pageCount = (entries.Count + countInOnePage - 1) / countInOnePage;
    }

    /// Begins anew with the first players.
    public void Begin(Entry own, List<Entry> players)
    {
        Clear();
        Add(players);
        (ownId, myRank) = (own.PlayerId, own.Rank);
    }

    public void Clear()
    {
        known.Clear();
        entries.Clear();
        currentPage = 0;
    }

    public List<Entry> Page()
    {
        var start = Math.Min(currentPage * countInOnePage, entries.Count);
        return entries.GetRange(start, Math.Min(countInOnePage, entries.Count - start));
    }
}
