namespace Lavafall.Engine;

/// Where a ray met a collider. When it began inside, the distance is 0 and the normal shows the way out.
public readonly record struct RayHit(Collider Collider, float Distance, Vector2 Point, Vector2 Normal)
{
    public SceneObject SceneObject => Collider.SceneObject;
}
