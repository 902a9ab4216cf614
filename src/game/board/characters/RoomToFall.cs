namespace Lavafall;

/// Who falls on his back needs room behind him. Beside a wall he is pushed away from it, or he would lie in the stone.
static class RoomToFall
{
    const float Needed = 2.35f, LeftAhead = 0.8f, Chest = 1, Seconds = 0.4f;

    /// `delay` is how long he still stands.
    internal static void Make(Transform figure, float delay)
    {
        var ahead = Vector2.TransformNormal(Vector2.UnitX, figure.ToWorld).X < 0 ? -Vector2.UnitX : Vector2.UnitX;
        var way = Math.Min(Needed - Room(-ahead, Needed), Room(ahead, Needed + LeftAhead) - LeftAhead);
        if (way > 0)
            Tween.PositionX(figure, figure.Position.X + ahead.X * way, new(Seconds) { StartDelay = delay });

        float Room(Vector2 direction, float most) => Physics.Raycast(figure.Position2D + new Vector2(0, Chest), direction,
            most, Layers.Mask("Ground"), out var wall) ? wall.Distance : most;
    }
}
