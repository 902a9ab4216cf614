namespace Orvane.SceneFlow;

/// Moves something on a screen from one value to another as soon as it starts, once or for ever.
public abstract class CommonEffect : GameComponent
{
    [Designer] protected Vector3 startValue, endValue;
    [Designer] Ease easeType = Ease.InOutQuad;
    [Designer] float duration;

    /// -1 is for ever.
    [Designer] int cycles = 1;
    [Designer] CycleMode cycleMode;
    [Designer] float startDelay, endDelay;

    protected TweenOptions Options => new(duration)
    {
        Ease = easeType, Cycles = cycles, CycleMode = cycleMode, StartDelay = startDelay, EndDelay = endDelay,
    };
}

public class MoveEffect : CommonEffect
{
    protected override void OnCreated() => Transform.LocalPosition = startValue;
    protected override void OnStarted() => Tween.LocalPosition(Transform, endValue, Options);
}

public class ScaleEffect : CommonEffect
{
    protected override void OnCreated() => Transform.LocalScale = startValue;
    protected override void OnStarted() => Tween.Scale(Transform, endValue, Options);
}

/// By angles, so that whole turns are possible.
public class RotateEffect : CommonEffect
{
    protected override void OnStarted() =>
        Tween.Custom(startValue, endValue, Options, angles => Transform.EulerAngles = angles, this);
}

/// Fades the image or the sprite of its object, which stands at the start value.
public class AlphaEffect : CommonEffect
{
    [Designer] float startValueOverride, endValueOverride;

    protected override void OnStarted()
    {
        Transform.LocalPosition = startValue;
        if (GetComponent<Image>() is { } image)
        {
            image.Alpha = startValueOverride;
            Tween.Alpha(image, endValueOverride, Options);
        }
        else if (GetComponent<SpriteRenderer>() is { } sprite)
        {
            sprite.Alpha = startValueOverride;
            Tween.Alpha(sprite, endValueOverride, Options);
        }
    }
}
