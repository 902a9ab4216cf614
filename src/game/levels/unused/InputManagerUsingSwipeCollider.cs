namespace Orvane.LevelSystem;

/// The finger as a blade: its path is a line on the board that pulls every pin and cuts every rope it touches.
/// In platformer levels the lower part of the screen belongs to the joystick.
public class InputManagerUsingSwipeCollider : GameComponent
{
    const float JoystickPart = 0.3f;
    const int FramesForPoint = 4;

    /// Makes a line of a single point, so that a tap touches what lies under it.
    static readonly Vector2 nudge = new(0.02f);

    [Designer] SceneObject? trailTemplate;
    /// Its object lies at the origin: the points of the path are places on the board.
    [Designer] EdgeCollider swipeCollider;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam startLevelPlatformerEvent;
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] ScriptableEventNoParam winLevel, loseLevel;
    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;
    [Designer] BoolVariable isLevelTransition;

    readonly List<Vector2> path = [];
    SceneObject? trail;
    Vector2 place;
    bool _isTouchable = true, isLevelPlatformer;
    int frames;

    public void EnableTouch() => _isTouchable = true;

    public void DisableTouch()
    {
        EndPath();
        _isTouchable = isLevelPlatformer = false;
    }

    public void SetIsLevelPlatformer() => isLevelPlatformer = true;

    public void CheckTransition(bool isTransition)
    {
        if (isTransition) DisableTouch();
        else EnableTouch();
    }

    protected override void OnCreated()
    {
        trail = trailTemplate.Alive()?.Copy();
        EndPath();
    }

    protected override void OnEnabled()
    {
        Listen(startLevelEvent, OnNewLevel);
        Listen(startLevelPlatformerEvent, SetIsLevelPlatformer);
        Listen(winLevel, loseLevel, DisableTouch);
        Listen(stopCheckInputManagerEvent, DisableTouch);
        Listen(isLevelTransition, CheckTransition);
    }

    protected override void Tick()
    {
        if (!_isTouchable) return;
        var isForJoystick = isLevelPlatformer && Pointer.Position.Y < JoystickPart * Screen.Height;
        if (!Pointer.IsHeld || isForJoystick || Pointer.IsOverInterface)
        {
            EndPath();
            return;
        }
        place = Camera.Main!.ScreenToWorld(Pointer.Position);
        if (trail != null)
        {
            trail.Transform.Position = new(place, 0);
            trail.SetActive(true);
        }
        if (path.Count == 0) Extend(place);
        else if (++frames < FramesForPoint) return;
        frames = 0;
        Extend(place == path[^1] ? place + nudge : place);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.GetComponentInParent<IMove>()?.Do(place) == true) userStartPlayEvent.Raise();
    }

    void OnNewLevel() => CheckTransition(isLevelTransition.Value);

    void Extend(Vector2 point)
    {
        path.Add(point);
        swipeCollider.SetPoints(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(path));
        swipeCollider.Enabled = path.Count > 1;
    }

    void EndPath()
    {
        trail.Alive()?.SetActive(false);
        path.Clear();
        swipeCollider.SetPoints([]);
        swipeCollider.Enabled = false;
    }
}
