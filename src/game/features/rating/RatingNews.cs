namespace Orvane.SceneFlow;

/// Asks for a rating, once: when the player comes home from an easy victory.
public class RatingNews : News
{
    /// He has seen the question.
    internal const string AskedKey = "is_rating_asked";

    /// The level before was won at the first try.
    bool WasEasy => !Data.Load($"fail_in_level{levelCurrentIndex.Value}", false);

    protected override bool IsReady => WasEasy && !Data.Load(AskedKey, false) && !UserData.IsInRaceEvent;
}
