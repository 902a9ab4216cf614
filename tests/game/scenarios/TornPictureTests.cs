/*
 * Plays level 83 to its win and checks what the win changes: the index of the current level, the
 * coins on disk, the way home and the report of how the level ended.
 */
using Lavafall.Services.Tests;

namespace Lavafall.Game.Tests.Scenarios;

/// The painting of level 83, which has no victory popup.
public sealed class TornPictureTests
{
    [Fact]
    public void The_restored_picture_counts_as_a_won_level_and_leads_home()
    {
        using var game = new TestGame(level: 83);
        var driver = game.Driver;
        var index = Content.Asset<IntVariable>("current_level_index");
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
        driver.Run(5);                                            // the picture stays whole: it counts once
        // Five more seconds with the whole picture mustn't move the index past 83.
        Assert.Equal(83, index.Value);
        Assert.Contains("83", game.OnDisk()["current_level_index"]);
        game.Tap("done", thenWait: 5);
        Assert.Equal("100", game.OnDisk()["user_current_coin"]);
        Assert.NotNull(driver.Game.Scenes.FindFirst<MenuController>());
        driver.Game.AsGame(driver.Find<MenuController>().OnGoLevel);
        driver.RunUntil(() => driver.Game.Scenes.FindFirst<LevelComponent>() is not null, "the next level is on the stage");
        Assert.Equal(83, driver.Find<LevelComponent>().currentLevelIndex);
    }

    /// The panel that shows the picture is still there.
    [Theory, InlineData(false), InlineData(true)]
    public void Only_who_closes_the_game_before_the_end_has_quit_the_level(bool isRestored)
    {
        // Declared outside the block, because the line about quitting is looked for only after the
        // game has been closed.
        RecordedServices told;
        using (var game = new TestGame(level: 83))
        {
            told = new();
            game.Driver.Run(1);
            if (isRestored) ProofRound.Play(game.Driver, () => ProofPlayer.Play(game.Driver.Find<LevelProof>().Win));
        }
        // Closed after one second, the level must be reported with level_end and quit; closed
        // after the win, no such line may be there.
        Assert.Equal(isRestored, !Array.Exists(told.Take(), line => line.StartsWith("level_end") && line.Contains("quit")));
    }

    /// Somebody else has moved the player on meanwhile.
    [Fact]
    public void A_picture_of_another_level_than_the_players_own_changes_nothing()
    {
        using var game = new TestGame(level: 83);
        var driver = game.Driver;
        var index = Content.Asset<IntVariable>("current_level_index");
        // The index is moved while level 83 is still being played, so the win has to notice that
        // it no longer fits.
        driver.Game.AsGame(() => index.Value = 90);
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
        Assert.Equal(90, index.Value);
    }
}
