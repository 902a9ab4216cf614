namespace Orvane.LevelSystem;

/// A round clock. In a level with a tutorial it waits until the player has understood.
public class CircularCountdownBar : LevelCountdownBar
{
    [Designer] Image filledImage;
    /// It empties.
    [Designer] bool isReverse;
    /// Otherwise somebody else says what the end of the time means.
    [Designer] bool isRaiseLoseLevelEvent = true;
    [Designer] ScriptableEventNoParam? hideTutorialEvent;
    [Designer] BoolVariable? isTutorialLevel;

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(hideTutorialEvent, StartCount);
        Listen(EventDispatcher.Of(EventDispatcherName.OnStopCountDownBar), OnStopCountDownBar);
    }

    protected override void OnStarted()
    {
        if (isTutorialLevel is not { Value: true }) StartCount();
    }

    public void OnStopCountDownBar() => Stop();

    protected override void Show(float passed) => filledImage.FillAmount = isReverse ? 1 - passed : passed;

    protected override void FinishCountdown()
    {
        if (isRaiseLoseLevelEvent) Lose();
    }
}

/// Tells whoever wants to know that the time is over, and leaves the level to him.
public sealed class CircularCountdownBarChecker : CircularCountdownBar
{
    [Designer] ScriptableEventNoParam finishCountdownEvent;

    protected override void FinishCountdown() => finishCountdownEvent.Raise();
}
