using Orvane.Match3;

namespace Lavafall;

/// Plays a board of gems with real touches, as somebody who thinks two swaps ahead. A wall is cleared by its solution.
public static class GemHand
{
    /// He has to see what he wants to do; who plays poorly is slow, too.
    const float SecondsToThink = 1, SecondsToThinkPoorly = 7;

    static readonly Func<int, int> chance = static count => Dice.Range(0, count);

    /// Until the board has opened, or the level is over.
    public static Task Play(GameGrid grid, bool poorly = false)
    {
        var player = new GemPlayer(Foresight.TwoSwaps, chance);
        return poorly ? Play(grid, GemPlayer.ChooseWorst, SecondsToThinkPoorly)
            : Play(grid, board => board.IsWall ? NextOf(board) : player.Choose(board));
    }

    /// Of its solution. There is none when somebody else has cleared or spoilt the wall meanwhile.
    static GemSwap? NextOf(GemBoard wall) => GemSolver.Solve(wall) is [var next, ..] ? next : null;

    /// These swaps and no others: "b1c1 a3b3".
    public static Task Play(GameGrid grid, string swaps)
    {
        var next = new Queue<string>(swaps.Split(' '));
        return Play(grid, _ => next.TryDequeue(out var swap) ? new(swap[0] - 'a', swap[1] - '1', swap[0] == swap[2]) : null);
    }

    /// All boards along the king's road, without a thought.
    internal static async Task PlayAtRandom(List<GameGrid> grids)
    {
        grids.Sort(static (one, other) => one.Transform.Position.X.CompareTo(other.Transform.Position.X));
        var player = new GemPlayer(Foresight.None, chance);
        foreach (var grid in grids) await Play(grid, player.Choose);
    }

    static async Task Play(GameGrid grid, Func<GemBoard, GemSwap?> choose, float secondsToThink = SecondsToThink)
    {
        await ProofFinger.Arrival(grid.SceneObject);
        while (true)
        {
            await Frames.Until(() => grid == null || grid.IsOver || grid.IsReady);
            if (grid == null || grid.IsOver || grid.Board.IsOpen) return;
            await Frames.Seconds(secondsToThink);
            if (grid == null || !grid.IsReady) continue;            // the player has done something himself
            // A gem that is gone: somebody else has made another swap than the solution's.
            if (choose(grid.Board) is not { } swap || grid.PieceAt(swap.X, swap.Y) == null) return;
            await Swap(grid, swap);
        }
    }

    /// Drags a gem to its neighbour.
    public static Task Swap(GameGrid grid, GemSwap swap) =>
        ProofFinger.Touch(grid.PieceAt(swap.X, swap.Y)!.SceneObject, swap.IsDown ? -Vector2.UnitY : Vector2.UnitX);
}
