/*
 * Loops a hand that taps at one place and slides to another, until a press outside this object
 * switches it off. A saved flag keeps it from showing again.
 */
namespace Orvane.Match3;

/// A hand that shows once, in the player's first level of gems, how two of them change places. A touch beside it puts
/// it away.
public sealed class TutorialMatch3 : GameComponent
{
    const string HasShown = "isShowTutorialMatch3";

    [Designer] SkeletalAnimation hand;
    /// How it taps.
    [Designer] string anim;
    [Designer] Transform begin;
    [Designer] Transform direction;
    [Designer] float timeTouch;
    [Designer] float timeMove;
    [Designer] float delay;

    Tween tweenMoveHand;
    bool isTouch;

    protected override void OnStarted()
    {
        if (Data.Load(HasShown, false))
        {
            SceneObject.SetActive(false);
            return;
        }
        // Saved before the hand has moved, so leaving early also counts as shown.
        Data.Save(HasShown, true);
        StartRoutine(Show());
    }

    protected override void Tick()
    {
        // isTouch is true while the pointer is over this object, so a press there leaves the hand
        // on.
        if (Pointer.WentDown && !isTouch) SceneObject.SetActive(false);
    }

    protected override void OnPointerEnter(PointerEvent pointer) => isTouch = true;
    protected override void OnPointerLeave(PointerEvent pointer) => isTouch = false;
    protected override void OnDisabled() => tweenMoveHand.Stop();

    IEnumerator Show()
    {
        while (true)
        {
            hand.Transform.Position = begin.Position;
            yield return Wait.Seconds(delay);
            hand.AnimationState!.SetAnimation(0, anim, false);
            yield return Wait.Seconds(timeTouch);
            hand.AnimationName = "";
            tweenMoveHand = Tween.Position(hand.Transform, direction.Position, timeMove);
            // The tween runs beside this routine, so its time is waited out here. The delay then
            // holds the hand at the goal before it jumps back.
            yield return Wait.Seconds(timeMove + delay);
        }
    }
}
