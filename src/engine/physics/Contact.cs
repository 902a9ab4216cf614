namespace Lavafall.Engine;

/// Two solid colliders that touch, as one of them is told. After moving apart only the collider is left.
public readonly record struct Contact(
    Collider Collider, int PointCount, Vector2 Point, Vector2 SecondPoint, Vector2 RelativeVelocity)
{
    /// The other object; it carries the collider. Its body may be further up.
    public SceneObject SceneObject => Collider.SceneObject;
}
