namespace Lavafall;

/// The rim of a wall is drawn over what lies at it, and would cut a small round thing flat. So that is seen a little farther
/// away. Only its picture moves.
struct OffTheRim
{
    /// From its middle to the wall, in world units. A pin has a thinner rim.
    const float Room = 0.3f, RoomOnPin = 0.25f;

    /// How much of a larger thing it would cover.
    const float Width = 0.1f;

    /// Whatever hasn't moved as far needs no other place. How fast it comes there.
    const float Still = 0.01f, Haste = 15;

    Vector2 asked, wanted, aside;

    /// How far beside itself it is seen.
    internal Vector2 Of(Vector2 at, float passed)
    {
        if (Vector2.DistanceSquared(at, asked) > Still * Still)
        {
            asked = at;
            var walls = 1 << BoardLayers.Ground;
            wanted = Off(at, Vector2.UnitX, Room, walls) + Off(at, -Vector2.UnitX, Room, walls) + Off(at, Vector2.UnitY, Room, walls)
                + Off(at, -Vector2.UnitY, Room, walls) + Off(at, -Vector2.UnitY, RoomOnPin, 1 << BoardLayers.Pin);
        }
        return Come(passed);
    }

    /// The same of something large, which has the weight to lie on its floor: only beside walls.
    internal float Beside(Vector2 at, float radius, float passed)
    {
        if (Vector2.DistanceSquared(at, asked) > Still * Still)
        {
            asked = at;
            var walls = 1 << BoardLayers.Ground;
            wanted = Off(at, Vector2.UnitX, radius + Width, walls) + Off(at, -Vector2.UnitX, radius + Width, walls);
        }
        return Come(passed).X;
    }

    Vector2 Come(float passed) => aside += (wanted - aside) * MathF.Min(1, Haste * passed);

    static Vector2 Off(Vector2 at, Vector2 way, float room, LayerMask walls) =>
        Physics.FindObstacle(at, way, room, walls, out var wall) ? way * (wall.Distance - room) : default;
}
