namespace Lavafall.Game.Tests.Scenarios;

public sealed class CutSceneTests
{
    /// The button slides away while the scene begins. Behind the settings the game's time stands still, and the scene
    /// would never end.
    [Fact]
    public void The_settings_do_not_open_behind_it()
    {
        using var game = new TestGame(level: 25);
        Assert.True(game.Driver.Find<CutSceneController>().IsPlaying);
        game.Driver.Game.AsGame(game.Driver.Find<GameplayController>().ShowSettingPopup);
        game.Driver.Run(1);
        Assert.Empty(PopupContainer.Main.Popups);
    }
}
