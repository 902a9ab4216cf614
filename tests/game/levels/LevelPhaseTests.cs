/*
 * Plays levels made of several boards, by the steps of their own proofs. One test solves the
 * boards before a given one, replays twice and wins with the remaining steps only, which works
 * only if the solved boards stay solved. The other checks the tick on the goal banner when the
 * level is, or is not, lost just after the goal is reached.
 */
using System.Linq;

namespace Lavafall.Game.Tests.Levels;

public sealed class LevelPhaseTests
{
    /// Solved is solved, also when the second try ends there as well.
    [Theory]
    [InlineData(39, "second"), InlineData(39, "third"), InlineData(39, "fourth")]
    [InlineData(85, "second")]
    [InlineData(95, "second"), InlineData(95, "crown")]
    public void Who_fails_at_a_later_board_begins_anew_there(int level, string board)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        var firstTry = Task.CompletedTask;
        driver.Game.AsGame(() => firstTry = ProofPlayer.Play([.. driver.Find<LevelProof>().Win.TakeWhile(IsBefore)]));
        driver.RunUntil(() => firstTry.IsCompleted, "the boards before are solved", 120);
        driver.Run(10);
        // The second replay starts from a try that itself began at the later board, so the place
        // must outlast more than one replay.
        for (var again = 0; again < 2; again++)
        {
            driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.Run(3);
        }
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play([.. driver.Find<LevelProof>().Win.SkipWhile(IsBefore)])));

        // A step belongs to the board if its own board or that board's parent has the name. A step
        // without a board counts as before.
        bool IsBefore(ProofStep step) => step.Board?.Name != board && step.Board?.Transform.Parent?.Name != board;
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_goal_is_ticked_unless_the_level_is_lost_in_the_same_breath(bool isLost)
    {
        using var game = new TestGame(level: 95);
        var driver = game.Driver;
        var isSolved = false;
        driver.Game.AsGame(() =>
        {
            // The event is static and outlives this game, so the handler is taken off again below.
            ContainerMultiPhaseLevel.solvedEvent += Note;
            ProofPlayer.Play([.. driver.Find<LevelProof>().Win.Take(2)]).Forget();
        });
        driver.RunUntil(() => isSolved, "the king has his clothes", 30);
        ContainerMultiPhaseLevel.solvedEvent -= Note;
        // The loss comes 0.2 seconds after the goal, and the tick is looked for half a second
        // later.
        driver.Run(0.2f);
        if (isLost) TestGame.Raise("lose_level");
        driver.Run(0.5f);
        Assert.Equal(!isLost, driver.Find<LevelGoalSelector>().Transform.Find("banner/tick")!.SceneObject.ActiveSelf);

        void Note() => isSolved = true;
    }
}
