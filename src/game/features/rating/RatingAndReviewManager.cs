namespace Orvane.SceneFlow;

/// Asks for the rating popup, once: when the first level of the list has come in that follows an easy victory. Never in the
/// middle of a contest, and not right after something else has opened by itself.
public class RatingAndReviewManager : GameComponent
{
    /// He has seen the question.
    internal const string AskedKey = "is_rating_asked";

    [Designer] IntVariable levelMode, currentLevelIndex;
    [Designer] ScriptableEventNoParam showRatePopupEvent;
    [Designer] NewsInOrder news;

    /// Numbers, not indices.
    [Designer] List<int> listShowRatingAndReviewPopupLevels;

    /// The level before was won at the first try.
    bool WasEasy => !Data.Load($"fail_in_level{currentLevelIndex.Value}", false);

    protected override void OnCreated() =>
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), TryShowRatingAndReviewPopup);

    void TryShowRatingAndReviewPopup()
    {
        if (levelMode.Value != (int)LevelMode.Normal || !WasEasy || Data.Load(AskedKey, false)
            || UserData.IsChessModeOpen || UserData.IsInRaceEvent || news.HasJustTold
            || !listShowRatingAndReviewPopupLevels.Contains(currentLevelIndex.Value + 1)) return;
        showRatePopupEvent.Raise();
    }
}
