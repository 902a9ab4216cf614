namespace Lavafall;

/// Who walks by himself turns round at walls. Between two of them he would do nothing else, sixty times a second: he waits.
static class NarrowCell
{
    /// A wall is before him already.
    internal static bool Holds(Vector2 at, Vector2 facing, float distance, LayerMask walls) =>
        Physics.FindObstacle(at, -facing, distance, walls, out _);
}
