namespace Lavafall;

/// Rounds the corners of a line of straight stretches.
static class RoundedLine
{
    const int Steps = 6;

    /// A line that ends where it begins is rounded there, too; it then begins in the middle of its first stretch.
    internal static Vector2[] Trace(IReadOnlyList<Vector2> line, float radius)
    {
        var isRoom = line[0] == line[^1];
        var start = isRoom ? (line[0] + line[1]) / 2 : line[0];
        var way = new List<Vector2> { start };
        for (var i = 1; i < line.Count - 1; i++) Round(way, line[i - 1], line[i], line[i + 1], radius);
        if (isRoom) Round(way, line[^2], line[0], line[1], radius);
        way.Add(isRoom ? start : line[^1]);
        return [.. way];
    }

    static void Round(List<Vector2> way, Vector2 before, Vector2 corner, Vector2 after, float radius)
    {
        var reach = Math.Min(radius, Math.Min(Vector2.Distance(before, corner), Vector2.Distance(corner, after)) / 2);
        var start = corner + Vector2.Normalize(before - corner) * reach;
        var end = corner + Vector2.Normalize(after - corner) * reach;
        for (var i = 0; i <= Steps; i++)
        {
            var t = i / (float)Steps;
            way.Add(Vector2.Lerp(Vector2.Lerp(start, corner, t), Vector2.Lerp(corner, end, t), t));
        }
    }
}
