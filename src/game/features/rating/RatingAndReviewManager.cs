namespace Orvane.SceneFlow;

/// Asks for the rating popup when a level of the list has come in, once on each visit of the gameplay scene.
public class RatingAndReviewManager : GameComponent
{
    [Designer] IntVariable levelMode, currentLevelIndex;
    [Designer] ScriptableEventNoParam showRatePopupEvent;

    /// Numbers, not indices.
    [Designer] List<int> listShowRatingAndReviewPopupLevels;

    readonly HashSet<int> seen = [];

    protected override void OnCreated() =>
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), TryShowRatingAndReviewPopup);

    void TryShowRatingAndReviewPopup()
    {
        if (levelMode.Value != (int)LevelMode.Normal) return;
        var number = currentLevelIndex.Value + 1;
        if (seen.Add(number) && listShowRatingAndReviewPopupLevels.Contains(number)) showRatePopupEvent.Raise();
    }
}
