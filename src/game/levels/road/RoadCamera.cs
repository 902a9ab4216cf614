namespace Orvane.LevelSystem;

/// The eye on somebody who walks along a road. It waits until he is in the middle of the view, goes with him, and runs
/// on a little when he stops, so that one sees what he has come to.
public sealed class CamFollowMultiPhaseLevel : GameComponent
{
    [Designer] Camera cam;
    /// Added to the speed at which he walks.
    [Designer] float speedMoveToFollowTarget = 1;
    [Designer] ScriptableEventSceneObject? eventCamFollowTarget;
    [Designer] ScriptableEventFloat? eventStopCamFollow;
    [Designer] ScriptableEventFloat? eventSetCamPos;
    [Designer] ScriptableEventNoParam? eventRemoveCamActionImmediately;

    SceneObject? target;
    State state;
    float speedFollow, overshoot;

    /// +1 to the right, -1 to the left: the side to which he has to cross the view, or to which the camera runs out.
    float side;

    /// It has met him since it last rested.
    bool hasJoined;

    enum State { Idle, Waiting, Following, Stopping }

    float Lead => target!.Transform.Position.X - cam.Transform.Position.X;

    protected override void OnCreated()
    {
        Listen(eventCamFollowTarget, CallFollowFromCurrentPos);
        Listen(eventStopCamFollow, StopFollow);
        Listen(eventSetCamPos, SetCamPos);
        Listen(eventRemoveCamActionImmediately, ResetDataAll);
    }

    protected override void OnDisabled() => ResetDataAll();

    public void SetCamPos(float startCamPosX) =>
        cam.Transform.Position = cam.Transform.Position with { X = startCamPosX };

    public void CallFollowFromCurrentPos(SceneObject target)
    {
        if (WholeView.IsAll) return;
        this.target = target;
        speedFollow = target.GetComponent<ICamFollowTarget>()?.SpeedMove ?? 0;
        side = Lead > 0 ? -1 : 1;
        state = hasJoined ? State.Following : State.Waiting;
    }

    public void StopFollow(float distanceStop)
    {
        if (target == null || state == State.Waiting) return;       // he stopped before he came to the middle
        overshoot = distanceStop;
        side = Lead > 0 ? 1 : -1;
        state = State.Stopping;
    }

    public void ResetDataAll()
    {
        target = null;
        state = State.Idle;
        hasJoined = false;
    }

    protected override void LateTick()
    {
        if (target == null) return;
        var step = Time.UnscaledDelta * (speedMoveToFollowTarget + speedFollow);
        if (state == State.Waiting && Lead * side > 0)
        {
            state = State.Following;
            hasJoined = true;
        }
        else if (state == State.Following) MoveBy(Lead * Math.Clamp(step, 0, 1));
        else if (state == State.Stopping)
        {
            MoveBy(step * side);
            if (-Lead * side > overshoot) ResetDataAll();
        }
    }

    void MoveBy(float x) => SetCamPos(cam.Transform.Position.X + x);
}
