namespace Orvane.ExLib.Maths;

/// An outline with holes. All points stand in one array: the outline counter-clockwise, then each hole clockwise.
public class Polygon
{
    readonly Vector2[] points;
    readonly int numHullPoints;
    readonly int[] numPointsPerHole;
    readonly int[] holeStartIndices;

    public Polygon(Vector2[] hull, params Vector2[][] holes)
    {
        numHullPoints = hull.Length;
        numPointsPerHole = Array.ConvertAll(holes, hole => hole.Length);
        holeStartIndices = new int[holes.Length];
        var all = new List<Vector2>(Ordered(hull, counterClockwise: true));
        for (var i = 0; i < holes.Length; i++)
        {
            holeStartIndices[i] = all.Count;
            all.AddRange(Ordered(holes[i], counterClockwise: false));
        }
        points = [.. all];
    }

    public Vector2[] GetPoints() => points;
    public int GetPointsCount() => points.Length;
    public int GetHullPointsCount() => numHullPoints;
    public int[] GetPointsPerHoleCount() => numPointsPerHole;
    public int GetHolesCount() => numPointsPerHole.Length;

    public int IndexOfFirstPointInHole(int hole) => holeStartIndices[hole];
    public int IndexOfPointInHole(int index, int hole) => holeStartIndices[hole] + index;
    public Vector2 GetHolePoint(int index, int hole) => points[IndexOfPointInHole(index, hole)];

    static Vector2[] Ordered(Vector2[] ring, bool counterClockwise)
    {
        var ordered = (Vector2[])ring.Clone();
        if (PointsAreCounterClockwise(ring) != counterClockwise) Array.Reverse(ordered);
        return ordered;
    }

    static bool PointsAreCounterClockwise(Vector2[] ring)
    {
        var sum = 0f;
        for (var i = 0; i < ring.Length; i++)
        {
            var next = ring[(i + 1) % ring.Length];
            sum += (next.X - ring[i].X) * (next.Y + ring[i].Y);
        }
        return sum < 0;
    }
}
