namespace Orvane.SceneFlow;

/// Has the store's card made ready every few levels, so that it comes at once when the player wants to rate.
public class ConditionRateComponent : GameComponent
{
    /// From one time to the next; the last one holds from then on.
    [Designer] int[] distanceLevels;
    [Designer] IntVariable levelMode, currentLevelIndex, rateDisplayTimes, lastLevelShowRate;
    [Designer] BoolVariable canShowRate;
    [Designer] ScriptableEventNoParam reCreateLevelLoadedEvent, initReviewEvent;

    protected override void OnCreated() => Listen(reCreateLevelLoadedEvent, OnReCreateLevelLoaded);

    void OnReCreateLevelLoaded()
    {
        if (levelMode.Value == (int)LevelMode.Hard) return;
        var distance = distanceLevels[Math.Min(rateDisplayTimes.Value, distanceLevels.Length - 1)];
        var (level, target) = (currentLevelIndex.Value, lastLevelShowRate.Value + distance);
        canShowRate.Value = level == target;
        if (canShowRate.Value) initReviewEvent.Raise();
        if (level >= target) lastLevelShowRate.Value = level;
    }
}
