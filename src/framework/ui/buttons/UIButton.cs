using System.Collections;

namespace Orvane.UI;

/// The button of every screen: six kinds of click, a squash under the finger, a sound and a light vibration.
/// A press starts the squash and the timers; the release or the leaving finger ends them; then the click follows.
/// This file has the finger; its aim, the clicks and the squash have files of their own.
public partial class UIButton : Button
{
    const float TimeOfDoubleClicks = 0.3f;

    [Designer] EButtonClickType clickType;
    [Designer] readonly BoundCalls onPointerUp = new(), onRefused = new();
    [Designer] bool enabledSound;
    [Designer] Audio? audioClick;

    /// A tap on a locked button. The one that a double click leaves over is none.
    [Designer] Audio? audioRefused;
    [Designer] bool enabledVibration = true;
    [Designer] ScriptableEventAudio? audioPlayEvent;

    /// Every release, also beside the button.
    public BoundCalls OnPointerUp => onPointerUp;

    /// A tap while the screen keeps it locked or grey: the moment to say why.
    public BoundCalls OnRefused => onRefused;

    public bool IsRelease { get; private set; } = true;

    /// The finger has left the button: no click follows from this press.
    public bool IsPrevent { get; private set; }

    /// For the button to be ready.
    RoutineHandle? waiting;

    protected override void OnStarted()
    {
        RememberScale();
        OnClick.Add(PlaySound);
        OnClick.Add(PlayVibration);
    }

    protected override void OnPointerPress(PointerEvent pointer)
    {
        base.OnPointerPress(pointer);
        IsRelease = IsPrevent = false;
        WatchPress();
        RunMotionPointerDown();
    }

    protected override void OnPointerRelease(PointerEvent pointer)
    {
        if (IsRelease) return;
        base.OnPointerRelease(pointer);
        IsRelease = true;
        StopWatching();
        onPointerUp.Invoke();
        RunMotionPointerUp();
    }

    protected override void OnPointerLeave(PointerEvent pointer)
    {
        if (IsRelease) return;
        IsPrevent = true;
        OnPointerRelease(pointer);
    }

    protected override void OnPointerClick(PointerEvent pointer)
    {
        if (IsRelease && IsPrevent || IsMeantForAnother(pointer)) return;
        if (!IsInteractable && IsOnItsWay) waiting ??= StartRoutine(ClickWhenReady(pointer));
        else ClickOrRefuse(pointer);
    }

    void ClickOrRefuse(PointerEvent pointer)
    {
        if (IsInteractable && !IsLocked) StartClick(pointer);
        else if (!Interactable && Now > lastClick + TimeOfDoubleClicks)
        {
            audioPlayEvent.Alive()?.Play(audioRefused);
            onRefused.Invoke();
        }
    }

    /// A tap that came while the button did isn't lost.
    IEnumerator ClickWhenReady(PointerEvent pointer)
    {
        while (!IsInteractable && IsOnItsWay) yield return null;
        waiting = null;
        ClickOrRefuse(pointer);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        appearedAt = Now;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsRelease = true;
        waiting = null;
        if (WasClickedLast) lastGoneAt = Now;
        ForgetClicks();
        RestoreScale();
    }

    public void PlaySound()
    {
        if (enabledSound) audioPlayEvent.Alive()?.Play(audioClick);
    }

    public void PlayVibration()
    {
        if (enabledVibration) Vibration.Light();
    }
}
