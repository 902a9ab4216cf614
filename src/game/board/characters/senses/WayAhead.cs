namespace Lavafall;

/// What stands in the way of somebody who walks by himself. Lower things than the eyes with which he looks are no walls.
sealed class WayAhead(Figure walker, float sight, LayerMask walls)
{
    internal bool IsBlocked(Vector2 eyes) => IsBlocked(eyes, out _);

    /// Behind him, too: he would only turn round, sixty times a second, and waits.
    internal bool IsBlockedBehind(Vector2 eyes) => IsBlocked(eyes, out _, isBehind: true);

    internal bool IsBlocked(Vector2 eyes, out RayHit by, bool isBehind = false, float further = 0) =>
        Physics.FindObstacle(eyes, isBehind ? -walker.Ahead : walker.Ahead, sight + further, walls, out by);
}
