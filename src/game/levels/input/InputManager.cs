namespace Orvane.LevelSystem;

/// The finger on a board. A press does what is nearest, and a finger that slides on pulls every pin under it, and cuts all
/// ropes that it crosses, however quick it is. A slider goes along with it. On a road, where people swipe to look further, it
/// pulls only what it presses. Off from the outcome of a level to the start of the next.
public class InputManager : GameComponent
{
    [Designer] SceneObject? trailTemplate;
    [Designer] LayerMask layerInput = LayerMask.Everything;
    [Designer] ScriptableEventNoParam recreateLevel;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] ScriptableEventNoParam winLevel, loseLevel;
    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;
    [Designer] BoolVariable isLevelTransition;

    Reach reach;
    Hover hover;
    SceneObject? trail;
    IMove? taken;
    /// A cut is no pull: what the finger meets after the rope stays.
    bool hasCut;
    /// On the screen, in the last frame of this press.
    Vector2? before;
    /// What was nearest beside the finger, and where that went down. Next to a rope this may begin a cut: it is meant
    /// unless the finger meets something else on its way.
    IMove? beside;
    Vector2 pressedAt;
    bool isOnRoad;
    /// Who taps on where he has clicked, or on the curtain, hasn't seen the new board yet: this press meant what was there before.
    bool isForAnother;

    internal bool CanTouch { get; private set; } = true;

    public void EnableTouch() => CanTouch = true;

    public void DisableTouch()
    {
        CanTouch = false;
        hover.End();
        Release();
    }

    public void CheckTransition(bool isTransition)
    {
        if (isTransition) DisableTouch();
        else EnableTouch();
    }

    public void Default() => trail.Alive()?.SetActive(false);

    protected override void OnCreated()
    {
        reach = new(layerInput);
        hover = new(reach);
        trail = trailTemplate.Alive()?.Copy();
        Default();
        Listen(recreateLevel, OnNewLevel);
        Listen(startLevelEvent, OnNewLevel);
        Listen(winLevel, loseLevel, DisableTouch);
        Listen(stopCheckInputManagerEvent, DisableTouch);
        Listen(isLevelTransition, CheckTransition);
    }

    protected override void Tick()
    {
        if (Pointer.WentDown)
            isForAnother = UIButton.IsTooSoonFor(Curtain.LastClosed)
                && (Pointer.IsOverInterface || UIButton.IsFingerStillAt(Pointer.Position));
        if (!CanTouch) return;
        TapWithOtherFingers();
        if (!Pointer.IsHeld)
        {
            if (!hasCut && taken == null && beside.Alive() is { } meant && !(isOnRoad && HasWandered)) Take(meant, pressedAt);
            Release();
            hover.Follow(Pointer.Position);
            return;
        }
        hover.End();
        if (!isForAnother && !Pointer.IsOverInterface) Touch(Camera.Main!.ScreenToWorld(Pointer.Position));
        before = Pointer.Position;
    }

    protected override void OnDestroyed() => hover.End();

    bool HasWandered => Vector2.Distance(Camera.Main!.ScreenToWorld(Pointer.Position), pressedAt) > Reach.Longest;

    /// The hero of the new level may be on his way in already.
    void OnNewLevel() => CheckTransition(isLevelTransition.Value);

    void Release()
    {
        beside = null;
        taken.Alive()?.Shine(false);
        taken.Alive()?.LetGo();
        taken = null;
        hasCut = false;
        before = null;
        Default();
    }

    void Touch(Vector2 place)
    {
        if (trail != null)
        {
            trail.Transform.Position = new(place, 0);
            trail.SetActive(true);
        }
        if (taken.Alive() is { Grip: Grip.Hold } held) Do(held, place);
        else if (Pointer.WentDown) Press(place);
        else Slide(place);
    }

    void Press(Vector2 place)
    {
        isOnRoad = Runtime.Current.Scenes.FindFirst<PhaseLevelController>() != null;
        var touched = reach.Nearest(place);
        if (touched != null && reach.Exact(place) == null && (isOnRoad || reach.IsCutNear(place))) beside = touched;
        else if ((touched ?? reach.Holding(place)) is { } meant) Take(meant, place);
        pressedAt = place;
    }

    /// Only what the finger touches: next to a pin there may be another.
    void Slide(Vector2 place)
    {
        foreach (var crossed in reach.Crossed(Camera.Main!.ScreenToWorld(before ?? Pointer.Position), place))
            if (!crossed.Collider.IsDestroyed) Take(Reach.MoveOf(crossed.Collider)!, crossed.Point);
        if (!hasCut && !isOnRoad && reach.Exact(place) is { Grip: not Grip.Tap } touched) Take(touched, place);
    }

    void Take(IMove move, Vector2 place)
    {
        if (move.Grip == Grip.Hold) move.Shine(true);      // it goes later, or only as far as the finger
        var isDone = Do(move, place);
        if (move.Grip == Grip.Cut) hasCut |= isDone;
        else taken = move;
    }

    bool Do(IMove move, Vector2 place)
    {
        if (!move.Do(place)) return false;
        userStartPlayEvent.Raise();
        return true;
    }

    /// They only drum on what wants many taps.
    void TapWithOtherFingers()
    {
        for (var i = 1; i < Pointer.Fingers.Count; i++)
        {
            var (finger, place) = (Pointer.Fingers[i], Camera.Main!.ScreenToWorld(Pointer.Fingers[i].Position));
            if (finger.Phase == FingerPhase.Began && !Pointer.IsInterfaceAt(finger.Position)
                && reach.Exact(place) is { Grip: Grip.Tap } touched) Do(touched, place);
        }
    }
}
