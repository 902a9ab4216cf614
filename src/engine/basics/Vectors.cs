namespace Lavafall.Engine;

/// Between places on the board and places in space.
public static class Vectors
{
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    public static Vector3 ToVector3(this Vector2 v, float z = 0) => new(v, z);
}
