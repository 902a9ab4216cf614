namespace Lavafall;

/// Closed lines on the board, as a row of corners.
static class Outline
{
    /// A line from the point to the side crosses the outline an odd number of times.
    internal static bool Encloses(this ReadOnlySpan<Vector2> outline, Vector2 point)
    {
        var isInside = false;
        var last = outline[^1];
        foreach (var next in outline)
        {
            if (next.Y > point.Y != last.Y > point.Y
                && point.X < next.X + (last.X - next.X) * (point.Y - next.Y) / (last.Y - next.Y)) isInside = !isInside;
            last = next;
        }
        return isInside;
    }
}
