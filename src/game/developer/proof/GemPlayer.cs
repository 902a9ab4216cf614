using System.Linq;
using Orvane.Match3;

namespace Lavafall;

/// Somebody who thinks so many swaps ahead, and takes the one that does most for the board's goal: let things sink,
/// burst bubbles, clear gems. Without a thought he takes any.
public sealed class GemPlayer(int swapsAhead, Func<int, int> chance)
{
    const int SinkValue = 100, BubbleValue = 30, PairValue = 20;

    public GemSwap? Choose(GemBoard board)
    {
        if (swapsAhead > 0) return Best(board, swapsAhead).Swap;
        var swaps = board.FindSwaps();
        return swaps.Count == 0 ? null : swaps[chance(swaps.Count)];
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

    static int ValueOf(GemBoard board)
    {
        var value = SinkValue * board.RowsSunk + board.PiecesCleared - BubbleValue * board.Count(PieceType.Bubble);
        foreach (var item in board.Items)
            if (LiesOnOneColor(board, item)) value += PairValue;
        return value;
    }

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
