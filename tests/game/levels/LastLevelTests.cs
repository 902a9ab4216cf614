/*
 * Wins level 200, leaves the victory by either button, and follows the king through his coming
 * home and his thanks to the level after. Each wait names the object that must appear before the
 * next step can be taken.
 */
namespace Lavafall.Game.Tests.Levels;

/// What follows the last level.
public sealed class LastLevelTests
{
    /// Also whoever leaves the victory by the way home sees the king come home; he thanks there, once. Then the road goes on.
    [Theory, InlineData("panel/next"), InlineData("foot/home")]
    public void The_king_comes_home_and_thanks_and_the_road_goes_on(string button)
    {
        using var game = new TestGame(level: 200);
        var player = game.Driver;
        TestGame.Raise("win_level");
        player.RunUntil(() => player.Game.Scenes.FindObject("win") != null, "the victory is shown");
        player.Run(2);
        player.Tap(player.Find<WinView>().Transform.Find(button)!.SceneObject);
        player.RunUntil(() => player.Game.Scenes.FindObject("the_king_comes_home(Clone)") != null, "the king comes home");
        player.RunUntil(() => player.Game.Scenes.FindFirst<MenuController>() != null, "the player is at home", 20);
        player.RunUntil(() => player.Game.Scenes.FindObject("all_solved_popup(Clone)") != null, "the king thanks");
        player.Run(1);
        game.Tap("close");
        player.Game.AsGame(player.Find<MenuController>().OnGoLevel);
        player.RunUntil(() => player.Game.Scenes.FindFirst<LevelComponent>() != null, "the next level is on the stage");
        player.Run(2);
        // The story belongs to the way home alone: with the next level on the stage, no cut scene
        // may be playing.
        Assert.False(player.Find<CutSceneController>().IsPlaying);
        // The number goes on from 200 to 201 and doesn't begin again at 1.
        Assert.Equal(201, CommonUtil.LevelNumber(Content.Asset<IntVariable>("current_level_index")));
        Assert.True(player.Find("tips").Transform.Find("card")!.SceneObject.ActiveSelf);
    }
}
