namespace Lavafall.Engine;

/// Two solid colliders that touch, told to one of them. Only valid during the call.
public readonly ref struct Contact(Collider other, ReadOnlySpan<Vector2> points, Vector2 relativeVelocity)
{
    public Collider Collider { get; } = other;
    public SceneObject SceneObject => Collider.SceneObject;
    public ReadOnlySpan<Vector2> Points { get; } = points;
    public Vector2 RelativeVelocity { get; } = relativeVelocity;
}
