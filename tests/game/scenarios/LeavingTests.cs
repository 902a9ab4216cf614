using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Game.Tests.Scenarios;

/// Levels in which a script leads, left in the middle of whatever it was doing.
public sealed class LeavingTests
{
    const int Tries = 9;

    /// Begun anew ever later, and left for home in between, the level can still be won.
    [Theory, InlineData(31, 0.9f), InlineData(41, 2.1f), InlineData(49, 1.7f), InlineData(75, 1.1f), InlineData(83, 1.1f)]
    public void Nothing_is_left_behind(int level, float longer)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        for (var tried = 1; tried <= Tries; tried++)
        {
            driver.Game.AsGame(() => ProofPlayer.Play(driver.Find<LevelProof>().Win));
            var left = tried * longer;
            for (; left > 0 && driver.Find<LevelComponent>().State == ELevelState.LEVEL_PLAY; left -= Clock.FixedStep)
                driver.RunFrame();
            if (tried % 3 == 0)
            {
                driver.Game.AsGame(driver.Find<GameplayController>().GoToMenu);
                driver.RunUntil(() => driver.Game.Scenes.FindFirst<MenuController>() is not null, "he is at home");
                driver.Run(1);
                driver.Game.AsGame(driver.Find<MenuController>().OnGoLevel);
                driver.RunUntil(() => driver.Game.Scenes.FindFirst<GameplayController>() is not null, "he is back");
                driver.Run(1);
            }
            else driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.RunFrame();
        }
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
    }
}
