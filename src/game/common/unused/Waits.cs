namespace Orvane.SceneFlow;

// Calls that come after a while.
public static partial class Extension
{
    /// Start it on a component of your own: the call never comes once that is switched off or destroyed.
    public static IEnumerator WaitTime(float time, Action? actionCompleted)
    {
        yield return Wait.Seconds(time);
        actionCompleted?.Invoke();
    }
}

public static partial class ObjectUtils
{
    /// Waits once for what a routine can wait for, then calls.
    public static RoutineHandle TWLEWait(this EngineComponent component, object wait, Action? callback)
    {
        return component.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return wait;
            callback?.Invoke();
        }
    }
}

public static partial class CommonUtil
{
    /// `tweens.Add(Tween.Delay(...))` in one call.
    public static void Delay(float duration, List<Tween> tweens, Action callback) =>
        tweens.Add(Tween.Delay(duration, callback));

    /// In game time: a paused game keeps the button as it is.
    public static void DisableButtonTemporarily(Widget button, List<Tween> tweens, float duration)
    {
        button.Interactable = false;
        tweens.Add(Tween.Delay(duration, () => button.Interactable = true, button));
    }
}
