/*
 * Plays a level's boards in order and ends the game at the first one lost. Time runs on from board
 * to board, so seconds spent early count against later limits. Before each swap the loop judges
 * what the last one has led to; then it charges the time to think, swaps, and charges the fall to
 * both the clock and the goal.
 */
using System.Linq;
using Orvane.Match3;

namespace Lavafall.Bench.Gems;

/// One game of a level of gems.
sealed class GemRound
{
    /// From a board at rest to the next swap.
    const float SecondsToThink = 2;

    /// Who takes what he sees has a pace of his own, as long as the board rests for a moment.
    const float Pace = 3, SecondsToLook = 1;
    const int MostSwaps = 500;

    readonly GemLevel level;
    readonly GemPlayer player;
    readonly Random chance;
    readonly Foresight foresight;

    /// In which threats come nearer: it begins with the first swap, and rests while he reads another board.
    float time;
    float fall;

    GemRound(GemLevel level, Foresight foresight, int seed)
    {
        (this.level, this.foresight, chance) = (level, foresight, new(seed));
        player = new(foresight, chance.Next);
    }

    internal bool IsWon { get; private set; }
    internal int Swaps { get; private set; }
    internal int Stuck { get; private set; }
    internal float LongestFall { get; private set; }

    internal static GemRound Play(GemLevel level, Foresight foresight, int seed)
    {
        var round = new GemRound(level, foresight, seed);
        round.IsWon = round.Play();
        return round;
    }

    bool Play()
    {
        for (var i = 0; i < level.Boards.Count; i++)
        {
            // The first way is left out, since time only begins with the first swap.
            if (i > 0) time += level.Ways[i];
            if (!Play(new(level.Boards[i], chance.Next), level.Limits[i])) return false;
        }
        return true;
    }

    bool Play(GemBoard board, float limit)
    {
        var goal = level.NewGoal?.Invoke();
        var solution = board.IsWall && foresight == Foresight.TwoSwaps ? GemSolver.Solve(board) : null;
        board.Settle();
        for (var swap = 0; swap < MostSwaps; swap++)
        {
            // Asked before the limit, so a goal reached by the last swap counts even when time has
            // run out.
            if (goal is { IsOver: true }) return goal.IsReached;
            if (goal == null && (level.Sacks > 0 ? board.ItemsReleased >= level.Sacks : board.IsOpen)) return time <= limit;
            if (time > limit || !board.HasSwap() && !DealAnew(board)) return false;
            // For Matches the fall is part of the pace: after 0.8 s he waits 2.2 s more, after 2.5
            // s still a whole second.
            if (swap > 0) Pass(foresight == Foresight.Matches ? MathF.Max(Pace - fall, SecondsToLook) : SecondsToThink, goal);
            Swap(board, solution?[swap] ?? player.Choose(board)!.Value, goal);
        }
        return false;
    }

    bool DealAnew(GemBoard board)
    {
        // A wall counts here too, but it is not dealt anew, and so it is lost.
        Stuck++;
        return !board.IsWall && board.DealAnew();
    }

    void Pass(float seconds, GemGoal? goal)
    {
        time += seconds;
        goal?.Pass(seconds);
    }

    void Swap(GemBoard board, GemSwap swap, GemGoal? goal)
    {
        var (cleared, obstacles) = (board.PiecesCleared, level.Obstacles.Sum(board.Count));
        Swaps++;
        board.SwapPieces(swap);
        fall = board.Settle() * level.FillTime;
        LongestFall = MathF.Max(LongestFall, fall);
        Pass(fall, goal);
        if (goal == null) return;
        goal.OnMove();
        goal.OnPieceCleared((board.PiecesCleared - cleared) * level.Score, false);
        // Told one at a time: from 7 obstacles to 5 makes two calls, and a count that has grown
        // makes none.
        for (var gone = obstacles - level.Obstacles.Sum(board.Count); gone > 0; gone--) goal.OnPieceCleared(0, true);
    }
}
