using Orvane.Match3;

namespace Lavafall;

/// Finds the fewest swaps that clear a wall of gems: of most walls there are none.
public sealed class GemSolver
{
    readonly HashSet<string> hopeless = [];

    /// Nothing when the wall can't be cleared.
    public static List<GemSwap>? Solve(GemBoard wall)
    {
        for (var most = 1; most <= wall.Columns * wall.Rows / 3; most++)
        {
            var way = new List<GemSwap>();
            if (new GemSolver().Try(wall, most, way)) return way;
        }
        return null;
    }

    bool Try(GemBoard wall, int most, List<GemSwap> way)
    {
        var left = wall.Count(PieceType.Normal);
        if (left == 0) return true;
        if (most == 0 || !hopeless.Add($"{most} {wall}")) return false;
        foreach (var swap in wall.FindSwaps())
        {
            var next = wall.Think();
            next.SwapPieces(swap);
            way.Add(swap);
            if (Try(next, most - 1, way)) return true;
            way.RemoveAt(way.Count - 1);
        }
        return false;
    }
}
