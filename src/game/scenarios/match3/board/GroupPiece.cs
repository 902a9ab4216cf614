namespace Orvane.Match3;

/// An item of several cells on the stage: a stone giant, or a sack. It sinks with the gems below it; when it has
/// dropped out of the board, it falls as everything does, until nobody sees it any more.
public sealed class GroupPiece : GameComponent
{
    const float OutOfSight = -14;

    [Designer] int sizeX = 2;
    [Designer] int sizeY = 2;
    /// It breaks through the last row of gems.
    [Designer] bool isHeavy;
    [Designer] RigidBody rigidbodyItem;

    Tween move;
    bool isOut;

    public int SizeX => sizeX;
    public int SizeY => sizeY;
    public bool IsHeavy => isHeavy;

    internal void Move(Vector3 place, float time)
    {
        move.Stop();
        move = Tween.Position(Transform, place, (time, Ease.Linear));
    }

    /// Leaves the board, but stays in the level.
    internal void MoveOut(Transform level)
    {
        move.Stop();
        Transform.SetParent(level);
        rigidbodyItem.Type = BodyType.Dynamic;
        isOut = true;
    }

    protected override void Tick()
    {
        if (isOut && Transform.Position.Y < OutOfSight) SceneObject.Destroy();
    }

    protected override void OnDestroyed() => move.Stop();
}
