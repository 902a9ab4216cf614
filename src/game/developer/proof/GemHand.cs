using Lavafall.Engine;
using Orvane.Match3;

namespace Lavafall;

/// Plays a board of gems with real touches, as somebody who thinks two swaps ahead. A wall is cleared by its solution.
public static class GemHand
{
    const int SwapsAhead = 2;

    /// He has to see what he wants to do.
    const float SecondsToThink = 1;

    /// Until the board has opened, or the level is over.
    public static async Task Play(GameGrid grid, bool poorly = false)
    {
        var player = new GemPlayer(SwapsAhead, static count => Dice.Range(0, count));
        await ProofFinger.Arrival(grid.SceneObject);
        while (true)
        {
            await Frames.Until(() => grid == null || grid.IsOver || grid.IsReady);
            if (grid == null || grid.IsOver || !poorly && grid.Board.IsOpen) return;
            await Frames.Seconds(SecondsToThink);
            var swap = poorly ? GemPlayer.ChooseWorst(grid.Board)
                : grid.Board.IsWall ? GemSolver.Solve(grid.Board)?[0] : player.Choose(grid.Board);
            if (swap is not { } chosen) return;
            await Swap(grid, chosen);
        }
    }

    /// Drags a gem to its neighbour.
    public static Task Swap(GameGrid grid, GemSwap swap) =>
        ProofFinger.Touch(grid.PieceAt(swap.X, swap.Y)!.SceneObject, swap.IsDown ? -Vector2.UnitY : Vector2.UnitX);
}
