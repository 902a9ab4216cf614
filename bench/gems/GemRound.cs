using Orvane.Match3;

namespace Lavafall.Bench.Gems;

/// One game of a level of gems.
sealed class GemRound
{
    /// From a board at rest to the next swap.
    const float SecondsToThink = 2;
    const int MostSwaps = 500;

    readonly GemLevel level;
    readonly GemPlayer player;
    readonly Random chance;
    readonly int ahead;
    float time;

    GemRound(GemLevel level, int ahead, int seed)
    {
        (this.level, this.ahead, chance) = (level, ahead, new(seed));
        player = new(ahead, chance.Next);
    }

    internal bool IsWon { get; private set; }
    internal int Swaps { get; private set; }
    internal int Stuck { get; private set; }
    internal float LongestFall { get; private set; }

    internal static GemRound Play(GemLevel level, int ahead, int seed)
    {
        var round = new GemRound(level, ahead, seed);
        round.IsWon = round.Play();
        return round;
    }

    bool Play()
    {
        for (var i = 0; i < level.Boards.Count; i++)
        {
            time += level.Ways[i];
            if (!Play(new(level.Boards[i], chance.Next), level.Limits[i])) return false;
        }
        return true;
    }

    bool Play(GemBoard board, float limit)
    {
        var goal = level.NewGoal?.Invoke();
        var solution = board.IsWall && ahead == 2 ? GemSolver.Solve(board) : null;
        board.Settle();
        for (var swap = 0; swap < MostSwaps; swap++)
        {
            if (goal is { IsOver: true }) return goal.IsReached;
            if (goal == null && (level.Sacks > 0 ? board.ItemsReleased >= level.Sacks : board.IsOpen)) return time <= limit;
            if (time > limit || !board.HasSwap() && !DealAnew(board)) return false;
            Swap(board, solution?[swap] ?? player.Choose(board)!.Value, goal);
        }
        return false;
    }

    bool DealAnew(GemBoard board)
    {
        Stuck++;
        return !board.IsWall && board.DealAnew();
    }

    void Swap(GemBoard board, GemSwap swap, GemGoal? goal)
    {
        var (cleared, bubbles) = (board.PiecesCleared, board.Count(PieceType.Bubble));
        Swaps++;
        board.SwapPieces(swap);
        var fall = board.Settle() * level.FillTime;
        LongestFall = MathF.Max(LongestFall, fall);
        time += SecondsToThink + fall;
        if (goal == null) return;
        goal.OnMove();
        goal.Pass(SecondsToThink + fall);
        goal.OnPieceCleared((board.PiecesCleared - cleared) * level.Score, false);
        for (var burst = bubbles - board.Count(PieceType.Bubble); burst > 0; burst--) goal.OnPieceCleared(0, true);
    }
}
