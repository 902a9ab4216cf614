namespace Orvane;

public static partial class App
{
    /// For what is no component, tells its progress, repeats or needs real time; everything else takes `After`. Calls back
    /// after some seconds, also when the caller's object has been switched off or destroyed.
    public static DelayHandle Delay(float duration, Action? onComplete, Action<float>? onUpdate = null,
        bool isLooped = false, bool useRealTime = false) =>
        Delay(null, duration, onComplete, onUpdate, isLooped, useRealTime);

    /// Ends silently when the owner is destroyed; switching it off changes nothing.
    public static DelayHandle Delay(EngineComponent? target, float duration, Action? onComplete,
        Action<float>? onUpdate = null, bool isLooped = false, bool useRealTime = false)
    {
        var timer = new DelayHandle(duration, onComplete, onUpdate, isLooped, useRealTime, target);
        Hub.RegisterDelayHandle(timer);
        return timer;
    }

    public static void CancelDelay(DelayHandle? handle) => handle?.Cancel();
    public static void PauseDelay(DelayHandle? handle) => handle?.Pause();
    public static void ResumeDelay(DelayHandle? handle) => handle?.Resume();

    public static void CancelAllDelay() => Hub.CancelAllDelayHandle();
    public static void PauseAllDelay() => Hub.PauseAllDelayHandle();
    public static void ResumeAllDelay() => Hub.ResumeAllDelayHandle();
}
