namespace Orvane.SceneFlow;

/// All of them.
public class Contests : DataAsset
{
    [Designer] readonly Contest[] all = [];

    /// At the start of the game and each second.
    public void Follow() => Array.ForEach(all, contest => contest.Follow());

    /// How long the first of those lasts in which the player is in the middle.
    public TimeSpan? FirstEnd()
    {
        TimeSpan? first = null;
        foreach (var contest in all)
            if (contest.IsPlayed && !(contest.Left > first)) first = contest.Left;
        return first;
    }
}
