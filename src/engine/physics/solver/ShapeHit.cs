namespace Lavafall.Engine.Solver;

struct ShapeHit
{
    public Shape Shape;
    public float Distance;
    public Vector2 Point;
    /// Of the surface that was hit; when the ray started inside, the way out.
    public Vector2 Normal;
}
