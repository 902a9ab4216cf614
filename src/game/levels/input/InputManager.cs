namespace Orvane.LevelSystem;

/// The finger on a board of pins. In each frame of a press, the pin under it is pulled or the rope under it cut; a
/// finger that slides on takes the next one too. Off from the outcome of a level to the start of the next.
public class InputManager : GameComponent
{
    [Designer] SceneObject? trailTemplate;
    [Designer] LayerMask layerInput;
    [Designer] ScriptableEventNoParam recreateLevel;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam winLevel;
    [Designer] ScriptableEventNoParam loseLevel;
    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;
    [Designer] BoolVariable isLevelTransition;

    Reach reach;
    PinHover hover;
    SceneObject? trail;
    Pin? pin;
    bool canTouch = true;

    internal bool CanTouch => canTouch;

    public void EnableTouch() => canTouch = true;

    public void DisableTouch()
    {
        canTouch = false;
        hover.End();
        Default();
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
        Listen(winLevel, DisableTouch);
        Listen(loseLevel, DisableTouch);
        Listen(stopCheckInputManagerEvent, DisableTouch);
        Listen(isLevelTransition, CheckTransition);
    }

    protected override void Tick()
    {
        if (!canTouch) return;
        if (!Pointer.IsHeld)
        {
            Release();
            hover.Follow(Pointer.Position);
            return;
        }
        hover.End();
        if (!Pointer.IsOverInterface) Touch(Camera.Main!.ScreenToWorld(Pointer.Position));
    }

    protected override void OnDestroyed() => hover.End();

    /// The hero of the new level may be on his way in already.
    void OnNewLevel() => CheckTransition(isLevelTransition.Value);

    void Release()
    {
        pin.Alive()?.UnSelect();
        pin = null;
        Default();
    }

    void Touch(Vector2 place)
    {
        if (trail != null)
        {
            trail.Transform.Position = new(place, 0);
            trail.SetActive(true);
        }
        // A finger that slides on takes only what it touches: next to a pin there may be another.
        var touched = Pointer.WentDown ? reach.Nearest(place) : reach.Exact(place);
        if (touched == null) return;
        if (touched.Layer == BoardLayers.Pin)
        {
            pin = touched.GetComponentInParent<Pin>();
            if (pin == null) return;
            pin.Select();
            pin.Move(new(place, 0));
        }
        else if (touched.Layer == BoardLayers.Rope)
            touched.GetComponentInParent<RopeNode>()?.CutByMouse(new(place, 0), false);
    }
}
