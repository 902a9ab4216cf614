/*
 * Setup builds a private motion from the fields set here, and SetTime only passes the time on to
 * it, so Setup has to come first.
 */
namespace Orvane.UI;

/// The simple transition on a screen of its own. It fades the object that it stands on.
public sealed class SimpleUITransitionComponent : UITransitionComponent
{
    [Designer] float delay;
    [Designer] float duration;
    [Designer] Ease ease;
    [Designer] Alignment beforeAligment = Alignment.Center;
    [Designer] Vector3 beforeScale = Vector3.One;
    [Designer] float beforeAlpha = 1;
    [Designer] Alignment afterAligment = Alignment.Center;
    [Designer] Vector3 afterScale = Vector3.One;
    [Designer] float afterAlpha = 1;

    SimpleUITransitionAnimationSO motion;

    public override float Duration => delay + duration;

    public override void Setup()
    {
        motion = SimpleUITransitionAnimationSO.CreateInstance(duration, ease, beforeAligment, beforeScale, beforeAlpha,
            afterAligment, afterScale, afterAlpha);
        // CreateInstance takes no delay. Left at zero, the motion would be over before Duration
        // is.
        motion.delay = delay;
        // The motion's own TargetRect is never set, so the rectangle goes in with each call.
        motion.Setup(TargetRect, this.GetOrAddComponent<CanvasGroup>());
    }

    public override void SetTime(float time) => motion.SetTime(TargetRect, time);
}
