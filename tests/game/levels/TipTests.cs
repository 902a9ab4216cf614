namespace Lavafall.Game.Tests.Levels;

public sealed class TipTests
{
    /// The fourth level has a tip.
    [Theory]
    [InlineData(4, LevelMode.Normal, true), InlineData(4, LevelMode.Superman, true)]
    [InlineData(4, LevelMode.ChessTower, false), InlineData(5, LevelMode.Normal, false)]
    public void A_tip_comes_with_its_level_in_the_modes_that_have_tips(int level, LevelMode mode, bool isShown)
    {
        using var game = new TestGame(level);
        Content.Asset<IntVariable>("level_mode").Value = (int)mode;
        TestGame.Raise("replay_level");
        game.Driver.Run(2);
        Assert.Equal(isShown, game.Driver.Find("tips").Transform.Find("card")!.SceneObject.ActiveSelf);
    }
}
