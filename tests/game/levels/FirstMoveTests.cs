using System.Linq;

namespace Lavafall.Game.Tests.Levels;

public sealed class FirstMoveTests
{
    /// A slider, taps, a turn of the wheel, a step with the joystick, an answer; with the cards, only the choice of one.
    [Theory, InlineData(119), InlineData(59), InlineData(47), InlineData(61), InlineData(75), InlineData(158, 2)]
    public void Whatever_changes_the_board_is_a_move_that_makes_another_try_cost_a_life(int level, int steps = 1)
    {
        using var game = new TestGame(level);
        var moves = 0;
        Content.Asset<ScriptableEventNoParam>("user_start_play").OnRaised += () => moves++;
        ProofRound.Play(game.Driver, () =>
        {
            Assert.Equal(0, moves);
            return ProofPlayer.Play([.. game.Driver.Find<LevelProof>().Win.Take(steps)]);
        });
        Assert.NotEqual(0, moves);
    }
}
