using System.Linq;

namespace Orvane.Match3;

/// In which order that goes up what a swap has taken, when arrows or a wheel are among it: one sees how each sets off the next.
static class GemChain
{
    /// Until an arrow flies, and until the wheel has taken the first and each other gem of its colour.
    const int Fuse = 3, Wheel = 3, BetweenGems = 2;

    /// For each of the taken, how many steps after the first. `one` and `other` are the places that were swapped.
    internal static int[] Steps(IReadOnlyList<GamePiece> taken, (int X, int Y) one, (int X, int Y) other)
    {
        var steps = new int[taken.Count];
        var color = ColorOf(taken.FirstOrDefault(piece => IsAt(piece, one) && ColorOf(piece) != ColorType.Any)
            ?? taken.FirstOrDefault(piece => IsAt(piece, other)));
        for (var i = 0; i < steps.Length; i++) steps[i] = IsAt(taken[i], one) || IsAt(taken[i], other) ? 0 : int.MaxValue;
        for (var isNews = true; isNews;)
        {
            isNews = false;
            for (var i = 0; i < steps.Length; i++)
                for (int j = 0, gems = 0; j < steps.Length && steps[i] != int.MaxValue; j++)
                {
                    if (Way(taken[i], taken[j], color, ref gems) is not { } way || steps[i] + way >= steps[j]) continue;
                    steps[j] = steps[i] + way;
                    isNews = true;
                }
        }
        for (var i = 0; i < steps.Length; i++)
            if (steps[i] == int.MaxValue) steps[i] = 0;
        return steps;
    }

    internal static bool IsFuse(PieceType type) => type is PieceType.RowClear or PieceType.ColumnClear or PieceType.Rainbow;

    static int? Way(GamePiece from, GamePiece to, ColorType color, ref int gems)
    {
        var (x, y) = (Math.Abs(from.X - to.X), Math.Abs(from.Y - to.Y));
        if (from.Type == PieceType.RowClear && y == 0) return Fuse + x;
        if (from.Type == PieceType.ColumnClear && x == 0) return Fuse + y;
        if (from.Type == PieceType.Rainbow && ColorOf(to) == color) return Wheel + BetweenGems * gems++;
        return x + y == 1 && (to.Type == PieceType.Bubble || ColorOf(from) == ColorOf(to)) ? 1 : null;
    }

    static bool IsAt(GamePiece piece, (int X, int Y) place) => piece.X == place.X && piece.Y == place.Y;
    static ColorType ColorOf(GamePiece? piece) => piece?.ColorComponent.Alive()?.Color ?? ColorType.Any;
}
