using System.Linq;
using Lavafall.Online;

namespace Orvane.UI;

/// On a computer of his own a player would be alone in his tables. Whom he meets on his way stands there with him: the
/// next one to overtake is always near.
static class FacesInRanks
{
    const int Above = 4, Rows = 8;

    /// In a week, of the first one, and so many more of each that follows.
    const int FirstWins = 3, MoreWins = 3;

    /// Leaves those around the player, with their places among all.
    internal static void Join(LeaderboardData data, Entry own, IntroducingContainer faces, ELeaderboardTab tab)
    {
        // Overtaken in the level in which the player meets them
        var others = faces.ListIntroducingUnit.Select((face, i) => new Entry(face.icon.Name, face.nameText.Value!, 0,
            tab == ELeaderboardTab.AllTime ? face.level + 1 : FirstWins + MoreWins * i));
        // Who is as good as one of them has overtaken him
        var ranked = data.entries.Where(entry => entry.PlayerId != own.PlayerId).Prepend(own).Concat(others)
            .OrderByDescending(entry => entry.Score).Select((entry, i) => entry with { Rank = i }).ToList();
        var place = ranked.FindIndex(entry => entry.PlayerId == own.PlayerId);
        data.Clear();
        data.Add(ranked.GetRange(Math.Clamp(place - Above, 0, ranked.Count - Rows), Rows));
        data.myRank = place;
    }

    /// Null for a player.
    internal static IntroducingUnit? Find(Entry entry, IntroducingContainer faces)
    {
        foreach (var face in faces.ListIntroducingUnit)
            if (face.icon.Name == entry.PlayerId) return face;
        return null;
    }
}
