/*
 * Merges what each kind brings next into one list, sorted by level and cut to length.
 */
namespace Orvane.SceneFlow;

/// What waits on the player's way.
public class RoadAhead : DataAsset
{
    [Designer] readonly Prospects[] kinds = [];

    /// The nearest first.
    public List<Prospect> Next(int most)
    {
        var next = new List<Prospect>();
        foreach (var kind in kinds)
        {
            var left = most;
            foreach (var prospect in kind.Ahead)
            {
                // Equal levels keep the order of `kinds`: a 5 put into 3, 5, 8 lands before the 8.
                var place = next.FindIndex(other => other.Level > prospect.Level);
                next.Insert(place < 0 ? next.Count : place, prospect);
                // Ends the walk through a kind that never runs out.
                if (--left == 0) break;
            }
        }
        return next.GetRange(0, Math.Min(most, next.Count));
    }
}
