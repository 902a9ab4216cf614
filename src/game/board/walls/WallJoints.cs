namespace Lavafall;

/// Where a wall leaves the room's line at a corner, and goes straight on from one of its stretches.
static class WallJoints
{
    const float NearEnough = 0.05f, Straight = 0.98f;

    /// The wall as it is drawn: it begins on that stretch, or the round of the corner would leave a notch between both.
    internal static List<Vector2> Join(List<Vector2> wall, List<Vector2> room, float corner)
    {
        var joined = new List<Vector2>(wall);
        joined[0] += Overlap(wall[0], wall[1], room, corner);
        joined[^1] += Overlap(wall[^1], wall[^2], room, corner);
        return joined;
    }

    static Vector2 Overlap(Vector2 end, Vector2 next, List<Vector2> room, float corner)
    {
        var back = Vector2.Normalize(end - next);
        for (var i = 1; i < room.Count; i++)
        {
            var (from, to) = (room[i - 1], room[i]);
            if (Vector2.Distance(end, to) < NearEnough) (from, to) = (to, from);
            else if (Vector2.Distance(end, from) >= NearEnough) continue;
            var stretch = to - from;
            if (Vector2.Dot(Vector2.Normalize(stretch), back) > Straight) return back * MathF.Min(corner, stretch.Length());
        }
        return Vector2.Zero;
    }
}
