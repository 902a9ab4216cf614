using System.Linq;

namespace Lavafall;

/// Where a wall that hangs from nothing is held: near its ends, or in its middle when it is short.
static class WallClamps
{
    const float Touching = 0.35f, Short = 1.3f, FromEnd = 0.35f;

    /// What is shorter is only the end of a corner.
    const float Straight = 0.7f;

    /// Each with its turn, in degrees. None for a wall that touches another one.
    internal static List<(Vector2 At, float Turn)> Of(List<Vector2>[] lines, int rank)
    {
        var wall = lines[rank];
        if (wall[0] == wall[^1] || lines.Any(other => other != wall && Touch(wall, other))) return [];
        if (wall.Count == 2 && Vector2.Distance(wall[0], wall[1]) is < Short and var length) return [Along(wall[0], wall[1], length / 2)];
        var first = 1;
        while (first < wall.Count - 1 && Vector2.Distance(wall[first - 1], wall[first]) < Straight) first++;
        var last = wall.Count - 1;
        while (last > first && Vector2.Distance(wall[last - 1], wall[last]) < Straight) last--;
        return [Along(wall[first - 1], wall[first], FromEnd), Along(wall[last], wall[last - 1], FromEnd)];
    }

    static (Vector2 At, float Turn) Along(Vector2 from, Vector2 to, float distance)
    {
        var way = Vector2.Normalize(to - from);
        return (from + way * distance, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
    }

    static bool Touch(List<Vector2> one, List<Vector2> other) => EndsAt(one, other) || EndsAt(other, one);

    static bool EndsAt(List<Vector2> one, List<Vector2> other)
    {
        for (var i = 1; i < other.Count; i++)
            if (one.Exists(point => Vector2.Distance(point, Segment.Nearest(other[i - 1], other[i], point)) < Touching)) return true;
        return false;
    }
}
