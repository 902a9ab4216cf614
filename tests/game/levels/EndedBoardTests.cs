using System.Runtime.CompilerServices;

namespace Lavafall.Game.Tests.Levels;

public sealed class EndedBoardTests
{
    /// One forgotten listener or list entry is enough to keep a whole board, one level after the other.
    [Theory, InlineData(9), InlineData(47), InlineData(77)]
    public void At_home_nothing_is_left_of_a_board_that_was_won(int level)
    {
        using var game = new TestGame(level);
        game.Driver.Game.AsGame(game.Driver.Find<CutSceneController>().Skip);              // 77 begins with one
        game.Driver.Run(1);
        var board = Win(game);
        game.Driver.Run(3);
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.Run(2);
        game.Driver.TapScreen(default);          // what was under the pointer is remembered until the next touch
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(board.IsAlive, $"The board of level {level} is still in memory.");
    }

    /// On its own, or the stack would keep the board.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Win(TestGame game)
    {
        var proof = game.Driver.Find<LevelProof>();
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(game.Driver, () => ProofPlayer.Play(proof.Win)));
        return new(proof);
    }
}
