/*
 * Scales a target rect when the button is pressed and brings it back to DefaultScale.
 * RememberScale takes that scale when the button starts; press and release then pick a MotionData
 * and act only on the kinds that concern them, so Uniform runs wholly from the press and Late
 * wholly from the release. The one tween in motion is shared by all moves, and RestoreScale ends
 * it when the button is disabled.
 */
namespace Orvane.UI;

// How the button gives way under the finger.
public partial class UIButton
{
    [Designer] bool isMotion = true;

    /// Another motion while the button can't be used.
    [Designer] bool isMotionUnableInteract;
    [Designer] bool isAffectToSelf = true;
    [Designer] UIRect? affectObject;
    [Designer] MotionData motionData = new() { motion = EButtonMotion.Uniform };
    [Designer] MotionData motionDataUnableInteract = new() { scale = new(1.15f), motion = EButtonMotion.Late };

    Tween motion;
    bool hasRested;

    /// What gives way: the button's own picture, or whatever a template has named.
    public UIRect? AffectObject => isAffectToSelf ? TargetGraphic.Alive()?.Rect : affectObject.Alive();
    public bool IsAffectToSelf => isAffectToSelf;

    /// The scale at rest.
    public Vector3 DefaultScale { get; set; } = Vector3.One;

    MotionData Motion => isMotionUnableInteract && !IsInteractable ? motionDataUnableInteract : motionData;

    void RememberScale()
    {
        if (AffectObject is not { } rect) return;
        // One that grows out of nothing has its usual size at rest.
        if (rect.LocalScale.XY() != Vector2.Zero && !Tween.IsMoving(rect)) DefaultScale = rect.LocalScale;
        // Set even if the scale was zero or moving and so not taken; DefaultScale then keeps its
        // earlier value.
        hasRested = true;
    }

    void RestoreScale()
    {
        motion.Stop();
        // Before the start DefaultScale isn't measured yet, and writing it would overwrite the
        // rect's own scale.
        if (hasRested && AffectObject is { } rect) rect.LocalScale = DefaultScale;
    }

    void RunMotionPointerDown()
    {
        if (!isMotion || AffectObject is not { } rect) return;
        var how = Motion;
        switch (how.motion)
        {
            case EButtonMotion.Immediate: rect.LocalScale = Pressed(how); break;
            case EButtonMotion.Normal: Go(rect, Pressed(how), how); break;
            case EButtonMotion.Uniform: GoAndReturn(rect, how); break;
        }
    }

    void RunMotionPointerUp()
    {
        if (!isMotion || AffectObject is not { } rect) return;
        var how = Motion;
        switch (how.motion)
        {
            case EButtonMotion.Immediate: rect.LocalScale = DefaultScale; break;
            // A tap shorter than the way down, say 0.04 of 0.1 seconds, still shows the whole
            // squash: the return waits for its end.
            case EButtonMotion.Normal when motion.IsAlive: motion.OnComplete(() => Go(rect, DefaultScale, how)); break;
            case EButtonMotion.Normal: Go(rect, DefaultScale, how); break;
            case EButtonMotion.Late: GoAndReturn(rect, how); break;
        }
    }

    void GoAndReturn(UIRect rect, MotionData how)
    {
        Go(rect, Pressed(how), how);
        // Must follow Go, which has just put the way down into motion; the callback belongs to
        // that tween.
        motion.OnComplete(() => Go(rect, DefaultScale, how));
    }

    void Go(UIRect rect, Vector3 scale, MotionData how)
    {
        motion.Stop();
        motion = Tween.Scale(rect, scale, new(how.duration) { Ease = how.ease, Unscaled = true });
    }

    /// <summary>
    /// Starts from the scale at rest, not the present one, so quick presses don't add up: 2 at rest
    /// with 0.92 gives 1.84, and z stays.
    /// </summary>
    Vector3 Pressed(MotionData how) => DefaultScale * new Vector3(how.scale, 1);

    /// One way to give way.
    public sealed class MotionData
    {
        /// Of the scale at rest.
        [Designer] public Vector2 scale = new(0.92f);
        [Designer] public EButtonMotion motion = EButtonMotion.Normal;
        [Designer] public float duration = 0.1f;
        [Designer] public Ease ease;
    }
}
