namespace Lavafall.Engine.Physics;

public struct RayHit
{
    public Shape Shape;
    public float Distance;
    public Vector2 Point;
    /// Of the surface that was hit; when the ray started inside, the way out.
    public Vector2 Normal;
}
