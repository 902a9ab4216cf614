namespace Lavafall;

/// Who falls on his back needs room behind him. Beside a wall he is pushed away from it, or he would lie in the stone.
static class RoomToFall
{
    const float Needed = 2.35f, LeftAhead = 0.8f, Chest = 1, Seconds = 0.4f;

    /// Between walls as near as this, head and feet would stand out of them.
    const float Narrow = 2.4f;

    /// False in a pit that is too narrow for him.
    internal static bool Make(Transform figure)
    {
        var ahead = Vector2.TransformNormal(Vector2.UnitX, figure.ToWorld).X < 0 ? -Vector2.UnitX : Vector2.UnitX;
        var (behind, before) = (Room(-ahead, Needed), Room(ahead, Needed + LeftAhead));
        if (behind + before < Narrow) return false;
        var way = Math.Min(Needed - behind, before - LeftAhead);
        if (way > 0) Tween.PositionX(figure, figure.Position.X + ahead.X * way, Seconds);
        return true;

        float Room(Vector2 direction, float most) => Physics.Raycast(figure.Position2D + new Vector2(0, Chest), direction,
            most, Layers.Mask("Ground", "Pin"), out var wall) ? wall.Distance : most;
    }
}
