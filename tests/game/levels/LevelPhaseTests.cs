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
        for (var again = 0; again < 2; again++)
        {
            driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.Run(3);
        }
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play([.. driver.Find<LevelProof>().Win.SkipWhile(IsBefore)])));

        bool IsBefore(ProofStep step) => step.Board?.Name != board && step.Board?.Transform.Parent?.Name != board;
    }
}
