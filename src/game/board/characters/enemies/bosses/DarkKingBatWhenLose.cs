namespace Lavafall;

/// The bat that a dark king becomes when he dies. It flies off from place to place, always looking ahead.
public sealed class DarkKingBatWhenLose : GameComponent
{
    /// Its children are the places.
    [Designer] Transform listTransforms;
    [Designer] float timeDelayMove = 1;
    /// From one place to the next.
    [Designer] float timeMoveStep = 0.6f;

    Tween flight;

    public void Move()
    {
        var places = new List<Vector3>();
        foreach (var place in listTransforms.Children) places.Add(place.Position);
        var way = Sequence.Create().ChainDelay(timeDelayMove);
        foreach (var place in places)
            way.ChainCallback(() => LookAt(place.X)).Chain(Tween.Position(Transform, place, (timeMoveStep, Ease.Linear)));
        flight = way;
    }

    public void MoveFlip() => Transform.LocalScale *= new Vector3(-1, 1, 1);

    protected override void OnDestroyed() => flight.Stop();

    void LookAt(float x)
    {
        if (x > Transform.Position.X != Transform.LocalScale.X > 0) MoveFlip();
    }
}
