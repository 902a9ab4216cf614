/*
 * Runs two tweens in turn through one field: first the delay, then the scaling that its callback
 * starts. As the field holds whichever is under way, disabling the object stops the motion in
 * either phase, and enabling it begins again with the delay.
 */
namespace Orvane.Component;

/// Scales its object some time after it has been enabled.
public class ScaleComponent : GameComponent
{
    [Designer] float delay;
    [Designer] float duration;
    [Designer] Vector3 value;
    [Designer] bool startWith;
    [Designer] Vector3 startValue;
    [Designer] bool loop;
    [Designer] CycleMode cycleMode;
    [Designer] Ease ease;

    Tween _tween;

    protected override void OnEnabled()
    {
        if (startWith) Transform.LocalScale = startValue;
        _tween = Tween.Delay(delay, Scale);
    }

    protected override void OnDisabled() => _tween.Stop();

    void Scale() => _tween = Tween.Scale(Transform, value,
        new(duration) { Ease = ease, Cycles = loop ? -1 : 0, CycleMode = cycleMode });
}
