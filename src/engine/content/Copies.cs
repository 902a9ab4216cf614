namespace Lavafall.Engine;

/// How often an object stands in its place, and over which area around it.
sealed class Copies
{
    [Designer] readonly int count = 1;
    [Designer] readonly Vector2 area;

    internal int Count => count;

    /// Rows that are shifted against each other, so that drops don't stand on top of each other.
    internal Vector3 Offset(int index)
    {
        var columns = area.X <= 0 ? 1 : area.Y <= 0 ? count : (int)MathF.Ceiling(MathF.Sqrt(count * area.X / area.Y));
        var rows = (count + columns - 1) / columns;
        var (row, column) = (index / columns, index % columns);
        var shift = rows == 1 ? 0.5f : row % 2 == 0 ? 0.25f : 0.75f;
        return new(((column + shift) / columns - 0.5f) * area.X, ((row + 0.5f) / rows - 0.5f) * area.Y, 0);
    }
}
