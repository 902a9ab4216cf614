namespace Lavafall;

/// Carries something round a path of points, for ever.
public sealed class ObjectMover : GameComponent
{
    [Designer] SceneObject TargetMoveGO;
    [Designer] bool IsPlayOnAwake = true;
    [Designer] bool IsLookAtTarget;
    /// Seconds from point to point.
    [Designer] float Time = 5;
    [Designer] float MoveDelay;
    /// Its children are the points.
    [Designer] Transform listTransforms;

    readonly List<Vector3> path = [];
    int current;
    Tween tween;

    protected override void OnStarted()
    {
        foreach (var point in listTransforms.Children) path.Add(point.Position);
        if (path.Count == 0) return;
        TargetMoveGO.Transform.Position = path[0];
        if (IsPlayOnAwake) StartMove();
    }

    protected override void OnDestroyed() => tween.Stop();

    /// For what else in the level may set it off.
    public void ActivateStartMove()
    {
        if (!IsPlayOnAwake) StartMove();
    }

    /// With fewer than two points there is nowhere to go.
    public void StartMove()
    {
        if (path.Count < 2) return;
        current = (current + 1) % path.Count;
        var mover = TargetMoveGO.Transform;
        if (IsLookAtTarget)
        {
            var way = path[current] - mover.Position;
            mover.Turn = MathF.Atan2(way.Y, way.X) * Angles.ToDegrees;
        }
        tween = Tween.Position(mover, path[current], (Time, Ease.Linear))
            .OnComplete(() => tween = Tween.Delay(MoveDelay, StartMove, this));
    }
}
