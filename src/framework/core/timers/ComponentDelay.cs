namespace Orvane;

public static partial class C
{
    /// App.Delay with this component as its owner: it ends silently when the component is destroyed.
    public static DelayHandle Delay(this EngineComponent target, float duration, Action? onComplete,
        Action<float>? onUpdate = null, bool isLooped = false, bool useRealTime = false) =>
        App.Delay(target, duration, onComplete, onUpdate, isLooped, useRealTime);
}
