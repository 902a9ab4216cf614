namespace Lavafall;

/// The bat that a dark king becomes when he dies. It flies off from place to place, always looking ahead.
public sealed class DarkKingBatWhenLose : GameComponent
{
    /// Its children are the places.
    [Designer] Transform listTransforms;
    [Designer] float timeDelayMove = 1;
    /// From one place to the next.
    [Designer] float timeMoveStep = 0.6f;

    /// For its wings.
    const float Room = 0.9f;

    const float SecondsToShrink = 0.3f;

    Tween flight;

    public void Move()
    {
        var places = new List<Vector3>();
        foreach (var place in listTransforms.Children) places.Add(place.Position);
        var way = Sequence.Create().ChainDelay(timeDelayMove);
        var from = Transform.Position2D;
        foreach (var place in places)
        {
            var wall = Physics.Linecast(from, place.XY(), Layers.Mask("Ground"), out var hit) ? hit : (RayHit?)null;
            var end = wall is { } stone ? from + Vector2.Normalize(place.XY() - from) * MathF.Max(stone.Distance - Room, 0) : place.XY();
            way.ChainCallback(() => LookAt(place.X)).Chain(Tween.Position(Transform, end.ToVector3(), (timeMoveStep, Ease.Linear)));
            from = end;
            if (wall == null) continue;
            way.ChainCallback(GoUpInSmoke);
            break;
        }
        flight = way;
    }

    /// It can't fly through walls.
    void GoUpInSmoke()
    {
        Leavings.Puff(Transform.Position);
        SceneObject.ShrinkAway(SecondsToShrink);
    }

    public void MoveFlip() => Transform.LocalScale *= new Vector3(-1, 1, 1);

    protected override void OnDestroyed() => flight.Stop();

    void LookAt(float x)
    {
        if (x > Transform.Position.X != Transform.LocalScale.X > 0) MoveFlip();
    }
}
