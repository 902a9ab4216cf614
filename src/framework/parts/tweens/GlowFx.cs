/*
 * Sets the alpha before the tween starts, because the tween is given only its end and takes the
 * current alpha as the other turning point.
 */
namespace Orvane.SceneFlow;

/// A glow that comes and goes for ever.
public class GlowFx : GameComponent
{
    [Designer] SpriteRenderer glow;
    [Designer] float startValue;
    [Designer] float endValue;
    [Designer] float duration;
    [Designer] Ease easeType;

    protected override void OnStarted()
    {
        glow.Alpha = startValue;
        Tween.Alpha(glow, endValue, new(duration) { Ease = easeType, Cycles = -1, CycleMode = CycleMode.Yoyo });
    }
}
