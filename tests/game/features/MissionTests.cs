using System.Text.Json;

namespace Lavafall.Game.Tests;

public sealed class MissionTests
{
    /// Home asks what is due whenever a popup has closed, whatever page is there.
    [Fact]
    public void The_bar_waits_with_its_news_until_it_is_seen()
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = "24", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
            ["missionskeyStartTime"] = JsonSerializer.Serialize(DateTime.Now), ["missionskeyIsShowInfo"] = "true",
        });
        var missions = Content.Asset<MissionContainer>("missions");
        game.Driver.Run(1);
        game.Tap("adventure_tab");
        missions.AddTarget(missions.TypeMissionCurrent, 4);
        ShowAndClose();
        Assert.False(missions.IsUpdateProgress);
        game.Tap("castle_tab");
        ShowAndClose();
        game.Driver.Run(3);
        Assert.True(missions.IsUpdateProgress);
        Assert.StartsWith("4/", game.Driver.Find("mission_bar").Transform.Find("track/text")!.GetComponent<Text>()!.Value,
            StringComparison.Ordinal);

        void ShowAndClose()
        {
            game.Show("setting_popup");
            game.Driver.Game.AsGame(game.Driver.Find<Orvane.UI.SettingView>().CloseByPlayer);
            game.Driver.Run(1);
        }
    }
}
