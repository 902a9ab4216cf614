using Lavafall;
using Lavafall.Engine;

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
    [Designer] BoolVariable isLevelTransition;

    const float FingerSize = 0.4f;

    readonly List<Collider> near = [];
    SceneObject? trail;
    Pin? pin;
    bool canTouch = true;

    internal bool CanTouch => canTouch;

    public void EnableTouch() => canTouch = true;

    public void DisableTouch()
    {
        canTouch = false;
        Default();
    }

    public void CheckTransition(bool isTransition)
    {
        if (isTransition) DisableTouch();
        else EnableTouch();
    }

    public void Default() => trail.Alive()?.SetActive(false);

    protected override void WhenCreated()
    {
        trail = trailTemplate.Alive()?.Copy();
        Default();
        Listen(recreateLevel, OnNewLevel);
        Listen(startLevelEvent, OnNewLevel);
        Listen(winLevel, DisableTouch);
        Listen(loseLevel, DisableTouch);
        Listen(isLevelTransition, CheckTransition);
    }

    protected override void Tick()
    {
        if (!canTouch) return;
        if (!Pointer.IsHeld) Release();
        else if (!Pointer.IsOverInterface) Touch(Camera.Main!.ScreenToWorld(Pointer.Position));
    }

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
        var touched = Physics.OverlapPoint(place, layerInput)?.SceneObject ?? RopeNear(place);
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

    /// A rope is thinner than a finger.
    SceneObject? RopeNear(Vector2 place)
    {
        near.Clear();
        Physics.OverlapCircle(place, FingerSize, 1 << BoardLayers.Rope, near);
        SceneObject? nearest = null;
        foreach (var link in near)
            if (nearest == null || Vector2.DistanceSquared(link.Transform.Position2D, place)
                < Vector2.DistanceSquared(nearest.Transform.Position2D, place)) nearest = link.SceneObject;
        return nearest;
    }
}
