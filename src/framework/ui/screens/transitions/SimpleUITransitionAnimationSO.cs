namespace Orvane.UI;

/// Moves, scales and fades a screen from one state to another.
public class SimpleUITransitionAnimationSO : UITransitionAnimationSO
{
    [Designer] internal float delay;
    [Designer] float duration;
    [Designer] Ease ease;
    [Designer] Alignment beforeAlignment = Alignment.Center;
    [Designer] Vector3 beforeScale = Vector3.One;
    [Designer] float beforeAlpha = 1;
    [Designer] Alignment afterAlignment = Alignment.Center;
    [Designer] Vector3 afterScale = Vector3.One;
    [Designer] float afterAlpha = 1;

    Vector3 beforePosition, afterPosition;
    CanvasGroup canvasGroup;

    public override float Duration => delay + duration;

    public static SimpleUITransitionAnimationSO CreateInstance(float? duration = null, Ease? easeType = null,
        Alignment? beforeAlignment = null, Vector3? beforeScale = null, float? beforeAlpha = null,
        Alignment? afterAlignment = null, Vector3? afterScale = null, float? afterAlpha = null)
    {
        var made = new SimpleUITransitionAnimationSO();
        made.SetParams(duration, easeType, beforeAlignment, beforeScale, beforeAlpha,
            afterAlignment, afterScale, afterAlpha);
        return made;
    }

    /// What isn't given stays as it is.
    public void SetParams(float? duration = null, Ease? easeType = null,
        Alignment? beforeAlignment = null, Vector3? beforeScale = null, float? beforeAlpha = null,
        Alignment? afterAlignment = null, Vector3? afterScale = null, float? afterAlpha = null)
    {
        this.duration = duration ?? this.duration;
        ease = easeType ?? ease;
        this.beforeAlignment = beforeAlignment ?? this.beforeAlignment;
        this.beforeScale = beforeScale ?? this.beforeScale;
        this.beforeAlpha = beforeAlpha ?? this.beforeAlpha;
        this.afterAlignment = afterAlignment ?? this.afterAlignment;
        this.afterScale = afterScale ?? this.afterScale;
        this.afterAlpha = afterAlpha ?? this.afterAlpha;
    }

    public override void Setup() => Setup(TargetRect, TargetRect.GetOrAddComponent<CanvasGroup>());

    internal void Setup(UIRect rect, CanvasGroup group)
    {
        canvasGroup = group;
        beforePosition = beforeAlignment.ToPosition(rect);
        afterPosition = afterAlignment.ToPosition(rect);
    }

    public override void SetTime(float time) => SetTime(TargetRect, time);

    internal void SetTime(UIRect rect, float time)
    {
        var progress = duration <= 0 ? 1 : Math.Clamp01((time - delay) / duration);
        var eased = ease.At(progress);
        var way = Limit(eased);
        rect.AnchoredPosition = Vector3.Lerp(beforePosition, afterPosition, way).XY();
        rect.LocalScale = Vector3.Lerp(beforeScale, afterScale, way);
        canvasGroup.Alpha = (1 - eased) * beforeAlpha + eased * afterAlpha;
    }

    /// Place and size stop where they should be, however far the ease swings.
    private protected virtual float Limit(float eased) => Math.Clamp01(eased);
}

/// Lets place and size swing a little beyond their end and back: screens pop up like something alive.
public sealed class SpringyUITransitionAnimationSO : SimpleUITransitionAnimationSO
{
    /// Of the way that its ease swings. More would push what stands near the edges of the view out of it.
    const float Swing = 0.5f;

    private protected override float Limit(float eased) => eased > 1 ? 1 + (eased - 1) * Swing : eased;
}
