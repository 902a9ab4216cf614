using System.Linq;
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

    /// In 104 loose coins lie under the king's feet, and a pit behind him. In 179 he stands on a lift that goes with the board.
    [Theory, InlineData(104), InlineData(179)]
    public void After_a_victory_nobody_falls_into_a_pit(int level)
    {
        using var game = new TestGame(level);
        Win(game);
        var figures = game.Driver.Game.Scenes.FindAll<CharacterParts>();
        var heights = figures.ToDictionary(static figure => figure, static figure => figure.Transform.Position.Y);
        game.Driver.Run(5);
        Assert.All(figures, figure => Assert.Equal(heights[figure], figure.Transform.Position.Y, tolerance: 0.5f));
    }

    /// The walls of this board hang in the air, and over the top of the scenery is nothing.
    [Fact]
    public void After_a_loss_the_eye_never_looks_over_the_scenery()
    {
        using var game = new TestGame(85);
        game.Driver.Run(1);
        float Top() => Camera.Main!.Transform.Position.Y + Camera.Main.Size;
        var highest = Top();
        TestGame.Raise("lose_level");
        for (var i = 0; i < 20; i++)
        {
            game.Driver.Run(0.1f);
            Assert.InRange(Top(), float.MinValue, highest + 0.1f);
        }
    }

    /// Also when he lies at the other end of the board.
    [Theory, InlineData(5), InlineData(36)]
    public void The_picture_of_a_victory_shows_the_winner_and_who_was_beaten_last(int level)
    {
        using var game = new TestGame(level);
        Win(game);
        game.Driver.Run(1.2f);
        var beaten = game.Driver.Game.Scenes.FindAll<Enemy>().MaxBy(static enemy => enemy.TimeOfDeath)!;
        foreach (var figure in new Figure[] { game.Driver.Find<KingCharacter>(), beaten })
        {
            var place = figure.Transform.Position2D;
            Assert.InRange(Camera.Main!.WorldToScreen(place - new Vector2(0.8f, 0)).X, 0, ViewFit.Width);
            Assert.InRange(Camera.Main.WorldToScreen(place + new Vector2(0.8f, 0)).X, 0, ViewFit.Width);
        }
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
