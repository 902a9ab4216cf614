namespace Orvane.LevelSystem;

/// The finger on a board of pins. A press pulls the pin or cuts the rope that is nearest, and a finger that slides on takes
/// every pin under it, and cuts all ropes that it crosses, however quick it is. A slider goes along with it. Off from the
/// outcome of a level to the start of the next.
public class InputManager : GameComponent
{
    [Designer] SceneObject? trailTemplate;
    [Designer] LayerMask layerInput;
    [Designer] ScriptableEventNoParam recreateLevel;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevel, loseLevel;
    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;
    [Designer] BoolVariable isLevelTransition;

    Reach reach;
    PinHover hover;
    SceneObject? trail;
    Pin? pin;
    /// The pin follows the finger until it is lifted.
    bool isHolding;
    /// A cut is no pull: what the finger meets after the rope stays.
    bool hasCut;
    /// On the screen, in the last frame of this press.
    Vector2? before;
    /// What was nearest beside the finger, and where that went down. Next to a rope this may begin a cut: it is meant
    /// unless the finger meets something else on its way.
    SceneObject? beside;
    Vector2 pressedAt;
    bool canTouch = true;

    internal bool CanTouch => canTouch;

    public void EnableTouch() => canTouch = true;

    public void DisableTouch()
    {
        canTouch = false;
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
        if (!canTouch) return;
        if (!Pointer.IsHeld)
        {
            if (!hasCut && pin == null && beside.Alive() is { } meant) Take(meant, pressedAt);
            Release();
            hover.Follow(Pointer.Position);
            return;
        }
        hover.End();
        if (!Pointer.IsOverInterface) Touch(Camera.Main!.ScreenToWorld(Pointer.Position));
        before = Pointer.Position;
    }

    protected override void OnDestroyed() => hover.End();

    /// The hero of the new level may be on his way in already.
    void OnNewLevel() => CheckTransition(isLevelTransition.Value);

    void Release()
    {
        beside = null;
        pin.Alive()?.UnSelect();
        pin = null;
        isHolding = hasCut = false;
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
        if (isHolding && pin.Alive() is { } held) held.Follow(place);
        else if (Pointer.WentDown) Press(place);
        else Slide(place);
    }

    void Press(Vector2 place)
    {
        pressedAt = place;
        if (reach.Nearest(place) is { } touched)
        {
            if (reach.Exact(place) == null && reach.IsRopeNear(place)) beside = touched;
            else Take(touched, place);
        }
        else reach.Hanging(place)?.CutByMouse(new(place, 0), isLastElement: true);
    }

    /// Only what the finger touches: next to a pin there may be another.
    void Slide(Vector2 place)
    {
        foreach (var crossed in reach.Ropes(Camera.Main!.ScreenToWorld(before ?? Pointer.Position), place))
            if (!crossed.Collider.IsDestroyed) Cut(crossed.SceneObject, crossed.Point);
        if (!hasCut && reach.Exact(place) is { } touched) Take(touched, place);
    }

    void Take(SceneObject touched, Vector2 place)
    {
        if (touched.Layer == BoardLayers.Rope) Cut(touched, place);
        else if (touched.GetComponentInParent<Pin>() is { } next)
        {
            pin = next;
            pin.Select();
            isHolding = pin.Follow(place);
        }
    }

    void Cut(SceneObject link, Vector2 place) =>
        hasCut |= link.GetComponentInParent<RopeNode>()?.CutByMouse(new(place, 0), isLastElement: true) == true;
}
