using System.Linq;
using Orvane.Match3;

namespace Lavafall;

/// Somebody who takes the swap that does most for the board's goal, as far as he looks ahead: let things sink, burst
/// bubbles, clear gems.
public sealed class GemPlayer(Foresight foresight, Func<int, int> chance)
{
    const int SinkValue = 100, BubbleValue = 30, PairValue = 20;

    public GemSwap? Choose(GemBoard board)
    {
        if (foresight >= Foresight.OneSwap) return Best(board, 1 + foresight - Foresight.OneSwap).Swap;
        var swaps = board.FindSwaps();
        if (swaps.Count == 0) return null;
        return foresight == Foresight.None ? swaps[chance(swaps.Count)] : swaps.MaxBy(swap => SeenValueOf(board, swap));
    }

    /// The one that does least.
    public static GemSwap? ChooseWorst(GemBoard board)
    {
        var swaps = board.FindSwaps();
        return swaps.Count == 0 ? null : swaps.MinBy(swap => After(board, swap).Value);
    }

    static (GemSwap? Swap, int Value) Best(GemBoard board, int ahead)
    {
        (GemSwap? Swap, int Value) best = (null, ValueOf(board));
        foreach (var swap in board.FindSwaps())
        {
            var (next, value) = After(board, swap);
            if (ahead > 1) value += Best(next, ahead - 1).Value;        // what comes sooner counts twice
            if (best.Swap is null || value > best.Value) best = (swap, value);
        }
        return best;
    }

    static (GemBoard Board, int Value) After(GemBoard board, GemSwap swap)
    {
        var next = board.Think();
        next.SwapPieces(swap);
        next.Settle();
        return (next, ValueOf(next));
    }

    /// Of what is gone at once, most of all below things that are to sink.
    static int SeenValueOf(GemBoard board, GemSwap swap)
    {
        var next = board.Think();
        next.SwapPieces(swap);
        var value = next.PiecesCleared - BubbleValue * CountWanted(next);
        foreach (var item in next.Items)
        {
            var holes = Enumerable.Range(item.X, item.SizeX).Select(x => HolesBelow(next, x, item.Y)).ToList();
            value += SinkValue * holes.Min() + BubbleValue * holes.Sum();
        }
        return value;
    }

    static int HolesBelow(GemBoard board, int x, int y)
    {
        var holes = 0;
        while (++y < board.Rows)
            if (board[x, y].IsEmpty) holes++;
        return holes;
    }

    static int ValueOf(GemBoard board)
    {
        var value = SinkValue * board.RowsSunk + board.PiecesCleared - BubbleValue * CountWanted(board);
        foreach (var item in board.Items)
            if (LiesOnOneColor(board, item)) value += PairValue;
        return value;
    }

    /// Bubbles, and gems that take a whole line along.
    static int CountWanted(GemBoard board) =>
        board.Count(PieceType.Bubble) + board.Count(PieceType.RowClear) + board.Count(PieceType.ColumnClear);

    /// What clears one gem below it will clear the others too, and it sinks.
    static bool LiesOnOneColor(GemBoard board, GemItem item)
    {
        if (item.Y + 1 >= board.Rows) return false;
        var first = board[item.X, item.Y + 1];
        for (var i = 1; i < item.SizeX; i++)
            if (!first.IsColored || board[item.X + i, item.Y + 1] is not { IsColored: true } next || next.Color != first.Color)
                return false;
        return true;
    }
}

public enum Foresight
{
    /// He takes any swap.
    None,
    /// He sees what a swap clears, but not what falls then.
    Matches,
    OneSwap,
    TwoSwaps,
}
