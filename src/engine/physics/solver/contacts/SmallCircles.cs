namespace Lavafall.Engine.Solver;

/// A moving circle of about the size of a fluid drop.
struct SmallCircle
{
    public Vector2 Center;
    public float Radius;
    public int Cell;
    public Hull Hull;
}

/// The drops of a step, sorted into a grid. Cells repeat every 128, so the grid has no border;
/// drops that share a cell from far away are told apart by their distance.
sealed class SmallCircles
{
    const int Side = 128, Mask = Side - 1;

    readonly int[] starts = new int[Side * Side + 1];
    SmallCircle[] found = new SmallCircle[256], sorted = new SmallCircle[256];
    int count;
    float cellSize = 1;

    /// The furthest that one of them may get in this step.
    public float LongestReach { get; private set; }

    public void Begin(float largestRadius)
    {
        cellSize = largestRadius * 2.25f;
        count = 0;
        LongestReach = 0;
        Array.Clear(starts);
    }

    public void Add(Hull hull, Vector2 center, float reach)
    {
        if (count == found.Length)
        {
            Array.Resize(ref found, count * 2);
            Array.Resize(ref sorted, count * 2);
        }
        var cell = Cell(Column(center.X), Column(center.Y));
        found[count++] = new() { Center = center, Radius = hull.Radius, Cell = cell, Hull = hull };
        starts[cell]++;
        LongestReach = MathF.Max(LongestReach, reach);
    }

    public void Sort()
    {
        var sum = 0;
        for (var i = 0; i < starts.Length; i++) starts[i] = sum += starts[i];
        for (var i = count - 1; i >= 0; i--) sorted[--starts[found[i].Cell]] = found[i];
    }

    public int Column(float coordinate) => (int)MathF.Floor(coordinate / cellSize);

    public ReadOnlySpan<SmallCircle> In(int column, int row)
    {
        var cell = Cell(column, row);
        return sorted.AsSpan(starts[cell]..starts[cell + 1]);
    }

    /// Calls the finder for each two circles that touch or nearly touch, in rows from the bottom to the top of a board.
    public void FindPairs(ContactFinder finder)
    {
        for (var row = -Side / 2; row < Side / 2; row++)
            for (var column = 0; column < Side; column++)
            {
                var here = In(column, row);
                if (here.IsEmpty) continue;
                var right = In(column + 1, row);
                var aboveLeft = In(column - 1, row + 1);
                var above = In(column, row + 1);
                var aboveRight = In(column + 1, row + 1);
                for (var i = 0; i < here.Length; i++)
                {
                    ref readonly var circle = ref here[i];
                    FindPairs(circle, here[(i + 1)..], finder);
                    FindPairs(circle, right, finder);
                    FindPairs(circle, aboveLeft, finder);
                    FindPairs(circle, above, finder);
                    FindPairs(circle, aboveRight, finder);
                }
            }
    }

    static void FindPairs(in SmallCircle a, ReadOnlySpan<SmallCircle> others, ContactFinder finder)
    {
        foreach (ref readonly var b in others)
        {
            var way = b.Center - a.Center;
            var reach = (a.Radius + b.Radius) * 1.1f;
            var squared = way.LengthSquared();
            if (squared < reach * reach) finder.AddCircles(a, b, way, MathF.Sqrt(squared));
        }
    }

    static int Cell(int column, int row) => (column & Mask) + (row & Mask) * Side;
}
