/*
 * Breaks off a level after its first few winning moves, at a moment when something is still going
 * on, and replays it. The whole solution must then win from its first step, so nothing of the
 * broken try may linger.
 */
using System.Linq;

namespace Lavafall.Game.Tests.Levels;

public sealed class ReplayTests
{
    /// In the middle of a way, a flight, a countdown, a photo: the next try is as good as the first.
    [Theory]
    [InlineData(26, 1, 4), InlineData(30, 2, 1), InlineData(42, 2, 1.5f), InlineData(50, 1, 1), InlineData(70, 2, 0.5f)]
    [InlineData(58, 2, 1), InlineData(62, 1, 1), InlineData(78, 2, 0.5f)]
    [InlineData(31, 1, 2), InlineData(158, 1, 3), InlineData(158, 2, 1), InlineData(49, 2, 1), InlineData(49, 3, 0.3f), InlineData(75, 1, 1.5f), InlineData(21, 1, 1)]
    public void A_level_begun_anew_can_be_won(int level, int pulls, float seconds)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        var firstTry = Task.CompletedTask;
        driver.Game.AsGame(() => firstTry = ProofPlayer.Play([.. driver.Find<LevelProof>().Win.Take(pulls)]));
        driver.RunUntil(() => firstTry.IsCompleted, "the pins are out");
        // Counted from the end of the last pull, this picks the moment of the break: 0.3 seconds
        // is at once, 4 seconds well under way.
        driver.Run(seconds);
        driver.Game.AsGame(driver.Find<GameplayController>().Replay);
        driver.Run(1);
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
    }
}
