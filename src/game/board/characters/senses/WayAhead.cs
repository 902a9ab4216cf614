namespace Lavafall;

/// What stands in the way of somebody who walks by himself. Lower things than the eyes with which he looks are no walls.
sealed class WayAhead(Figure walker, float sight, LayerMask walls)
{
    internal bool IsBlocked(Vector2 eyes) => IsBlocked(eyes, out _);
    internal bool IsBlocked(Vector2 eyes, out RayHit by) => Physics.FindObstacle(eyes, walker.Ahead, sight, walls, out by);

    /// Behind him, too: he would only turn round, sixty times a second, and waits.
    internal bool IsBlockedBehind(Vector2 eyes) => Physics.FindObstacle(eyes, -walker.Ahead, sight, walls, out _);
}
