namespace Lavafall;

/// Lays wood on a pile. One that falls in twice counts twice.
public sealed class ContainerMatchWood : KingGoesOn
{
    const float SecondsToFillIn = 0.3f;

    [Designer] float durationMoveObject = 1;
    [Designer] Transform posItemEnd;
    [Designer] Vector3 scaleEnd = Vector3.One;
    [Designer] Vector3 rotateEnd;
    [Designer] int numItemNeed = 3;
    /// The pile, faint at first: it fills in with the wood.
    [Designer] SpriteRenderer? picture;

    int placed;

    public static Action? startCharacterCheckingObstacleEvent;

    protected override Action? StartChecking => startCharacterCheckingObstacleEvent;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.GetComponent<MatchItem>() != null) MoveItem(other.Transform);
    }

    void MoveItem(Transform item)
    {
        Tween.Rotation(item, rotateEnd, durationMoveObject);
        Tween.Scale(item, scaleEnd, durationMoveObject);
        Tween.Position(item, posItemEnd.Position, durationMoveObject).OnComplete(() =>
        {
            if (item.SceneObject.GetComponent<RigidBody>() is { } body) body.Simulated = false;       // there it stays
            if (++placed >= numItemNeed) Complete();
            if (picture != null) Tween.Alpha(picture, Math.Min((float)placed / numItemNeed, 1), SecondsToFillIn);
        });
    }
}
