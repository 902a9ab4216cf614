using System.Collections;

namespace Orvane.UI;

// Which click it was.
public partial class UIButton
{
    [Designer] bool allowMultipleClick;
    [Designer] float timeDisableButton = 0.2f;
    [Designer] float doubleClickInterval = 0.2f;
    [Designer] float longClickInterval = 0.5f;
    [Designer] float delayDetectHold = 0.2f;
    [Designer] readonly BoundCalls onDoubleClick = new();
    [Designer] readonly BoundCalls onLongClick = new();
    [Designer] readonly BoundCalls<float> onHold = new();

    /// The timers run on while the game is paused.
    [Designer] bool ignoreTimeScale;
    [Designer] bool enabledTracking;
    [Designer] ScriptableTrackingNoParam? trackingEvent;

    RoutineHandle? watch;

    /// While it runs, another click makes a double click.
    Tween secondClick;
    double lockedUntil;

    /// This press was a long click or a hold: no click follows from it.
    bool isPressUsed;

    public BoundCalls OnDoubleClick => onDoubleClick;
    public BoundCalls OnLongClick => onLongClick;

    /// Each frame of a hold, with the seconds it has lasted.
    public BoundCalls<float> OnHold => onHold;

    public bool IsDetectSingleClick => clickType is not (EButtonClickType.OnlyDoubleClick or EButtonClickType.Delayed);
    public bool IsDetectDoubleClick =>
        clickType is EButtonClickType.OnlyDoubleClick or EButtonClickType.Instant or EButtonClickType.Delayed;
    public bool IsDetectLongCLick => clickType == EButtonClickType.LongClick;
    public bool IsDetectHold => clickType == EButtonClickType.Hold;

    /// Apart from `Interactable`, which belongs to the screen: a price that has become too high stays locked.
    bool IsLocked => Now < lockedUntil - Clock.Tolerance;

    /// Taps come to nothing for some seconds from now.
    public void Ignore(float seconds) => lockedUntil = System.Math.Max(lockedUntil, Now + seconds);

    void StartClick(PointerEvent pointer)
    {
        if (isPressUsed)
        {
            isPressUsed = false;
            return;
        }
        RememberClick(pointer);
        if (enabledTracking && clickType is EButtonClickType.OnlySingleClick or EButtonClickType.Instant)
            trackingEvent.Alive()?.Track();
        if (IsDetectSingleClick) Click();
        if (clickType == EButtonClickType.OnlySingleClick && !allowMultipleClick && IsInteractable)
            Ignore(timeDisableButton);
        if (IsDetectDoubleClick) CountClick();
    }

    void CountClick()
    {
        if (secondClick.IsAlive)
        {
            secondClick.Stop();
            if (!IsInteractable) return;
            PlaySound();
            onDoubleClick.Invoke();
        }
        else if (IsActiveAndEnabled)
            secondClick = Tween.Delay(doubleClickInterval, StayedAlone, this, ignoreTimeScale);
    }

    void StayedAlone()
    {
        if (clickType == EButtonClickType.Delayed) Click();
    }

    void WatchPress()
    {
        StopWatching();
        isPressUsed = false;
        if (!IsInteractable) return;
        if (IsDetectLongCLick) watch = StartRoutine(WaitForLongClick());
        else if (IsDetectHold) watch = StartRoutine(FollowHold());
    }

    IEnumerator WaitForLongClick()
    {
        yield return ignoreTimeScale ? Wait.UnscaledSeconds(longClickInterval) : Wait.Seconds(longClickInterval);
        isPressUsed = true;
        if (!IsInteractable) yield break;
        PlaySound();
        onLongClick.Invoke();
    }

    IEnumerator FollowHold()
    {
        yield return Wait.Seconds(delayDetectHold);
        isPressUsed = true;
        for (var held = 0f; ; )
        {
            held += App.DeltaTime(ignoreTimeScale ? TimeMode.Unscaled : TimeMode.Normal);
            if (IsInteractable) onHold.Invoke(held);
            yield return null;
        }
    }

    void StopWatching() => watch?.Stop();

    void ForgetClicks()
    {
        StopWatching();
        secondClick.Stop();
        isPressUsed = false;
        lockedUntil = 0;
    }
}
