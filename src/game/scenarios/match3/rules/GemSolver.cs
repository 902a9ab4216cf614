using System.Linq;

namespace Orvane.Match3;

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

    /// Which cells hold the gems that nobody can clear any more, whatever he does. None while the wall can still be opened. Where a swap
    /// has done harm, that is known without a search.
    /// Two of a colour tell by themselves why it is lost, so they go before all that needs a thought.
    public static List<int> LeftOver(GemBoard wall)
    {
        if (wall.Harm != WallHarm.None) return wall.FindHarm();
        List<GemSwap>? best = null;
        var fewest = int.MaxValue;
        var seen = new HashSet<string>();
        var way = new List<GemSwap>();
        return Opens(wall) ? [] : WithoutPartner(wall) is { Count: > 0 } alone ? alone : CellsAfter(wall, best!);

        bool Opens(GemBoard board)
        {
            if (board.IsOpen) return true;
            if (board.Harm != WallHarm.None || !seen.Add(board.ToString())) return false;
            if (board.GemsInTheWay < fewest) (fewest, best) = (board.GemsInTheWay, [.. way]);
            foreach (var swap in board.FindSwaps())
            {
                var next = board.Think();
                next.SwapPieces(swap);
                way.Add(swap);
                if (Opens(next)) return true;
                way.RemoveAt(way.Count - 1);
            }
            return false;
        }
    }

    /// One or two of a colour make no three.
    static List<int> WithoutPartner(GemBoard wall)
    {
        var colored = Enumerable.Range(0, wall.Columns * wall.Rows).Where(i => Of(i).IsColored);
        return [.. colored.GroupBy(i => Of(i).Color).Where(static same => same.Count() < 3).SelectMany(static same => same).Where(wall.IsInTheWay)];

        Gem Of(int cell) => wall[cell % wall.Columns, cell / wall.Columns];
    }

    /// Where the gems that stay lie now, before all these swaps.
    static List<int> CellsAfter(GemBoard wall, List<GemSwap> way)
    {
        var from = new int[wall.Columns * wall.Rows];
        for (var i = 0; i < from.Length; i++) from[i] = i;
        var end = wall.Think();
        foreach (var swap in way)
        {
            var (one, other) = (swap.Y * wall.Columns + swap.X, swap.OtherY * wall.Columns + swap.OtherX);
            (from[one], from[other]) = (from[other], from[one]);
            end.SwapPieces(swap);
        }
        var left = new List<int>();
        for (var i = 0; i < from.Length; i++)
            if (end.IsInTheWay(i)) left.Add(from[i]);
        return left;
    }

    bool Try(GemBoard wall, int most, List<GemSwap> way)
    {
        if (wall.IsOpen) return true;
        if (most == 0 || wall.Harm != WallHarm.None || !hopeless.Add($"{most} {wall}")) return false;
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
