namespace Orvane.SceneFlow;

/// Asks once whether the player likes the game: as he goes on from the first easy victory that leads to a level of the list.
public class RatingAndReviewManager : News
{
    const string AskedKey = "is_rating_asked";

    [Designer] IntVariable levelMode;

    /// Numbers, not indices.
    [Designer] List<int> listShowRatingAndReviewPopupLevels;

    /// The level before was won at the first try.
    bool WasEasy => !Data.Load($"fail_in_level{levelCurrentIndex.Value}", false);

    protected override bool IsReady => levelMode.Value == (int)LevelMode.Normal
        && listShowRatingAndReviewPopupLevels.Contains(levelCurrentIndex.Value + 1)
        && WasEasy && !Data.Load(AskedKey, false) && !Data.Load("is_rate_game", false);

    public override void NoteTold() => Data.Save(AskedKey, true);
}
