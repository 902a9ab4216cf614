namespace Orvane.Component;

/// Somebody's eyes: they look along the ground and, where nothing is to be seen there, at the height of the head. Who
/// touches him, or stands on his head, can't hide either.
public sealed class CheckVisionComponent : GameComponent
{
    /// How far they see.
    [Designer] float distane = 10;
    [Designer] LayerMask layerMark;
    [Designer] float offsetBottom = 0.15f;
    [Designer] float offsetTop = 1;
    /// He strikes past none of these, and at this height.
    [Designer] LayerMask bars;
    [Designer] float offsetBlow = 1.4f;

    readonly List<RayHit> hits = [];
    Footing? footing;

    public float Distance { get => distane; set => distane = value; }

    public IObjectChecker? CheckVisionRight() => CheckVision(true);
    public IObjectChecker? CheckVisionLeft() => CheckVision(false);

    /// The nearest that can be seen on this side of the world, whatever way he faces.
    public IObjectChecker? CheckVision(bool isRight) => Look(isRight, offsetBottom) ?? Look(isRight, offsetTop)
        ?? (distane > 0 ? footing?.FindTouching(isRight, layerMark) : null);

    protected override void OnCreated()
    {
        if (SceneObject.GetComponentInParent<CharacterParts>() is { } parts) footing = new(parts);
    }

    /// What is right before him, if it carries the tag.
    public SceneObject? CheckVision(float dis, string tag) =>
        Physics.Raycast(Eyes(offsetBottom), Transform.Right.XY(), dis, layerMark, out var hit)
            && hit.Collider.SceneObject.Tag == tag ? hit.Collider.SceneObject : null;

    /// On either side; the left one when both are as near.
    public IObjectChecker? CheckNearest() => Nearer(CheckVisionRight(), CheckVisionLeft());

    IObjectChecker? Nearer(IObjectChecker? right, IObjectChecker? left)
    {
        if (right == null || left == null) return right ?? left;
        var here = Transform.Position;
        return Vector3.Distance(right.Position, here) < Vector3.Distance(left.Position, here) ? right : left;
    }

    /// Seen below a pin or a wall, say, but out of reach behind it.
    public bool IsBehindBars(IObjectChecker seen)
    {
        var hand = Eyes(offsetBlow);
        return Physics.Linecast(hand, new(seen.Position.X, hand.Y), bars, out _);
    }

    /// Past himself and all that is done with, until something is in the way.
    IObjectChecker? Look(bool isRight, float height)
    {
        Physics.RaycastAll(Eyes(height), isRight ? Vector2.UnitX : -Vector2.UnitX, distane, layerMark, hits);
        foreach (var hit in hits)
        {
            if (hit.Collider.SceneObject.GetComponentInParent<IObjectChecker>() is not { } seen) return null;
            if (seen.CheckedObject != SceneObject && !seen.IsCompleted) return seen;
        }
        return null;
    }

    Vector2 Eyes(float height) => (Transform.Position + Transform.Up * height).XY();
}
