namespace Lavafall.Game.Tests.Levels;

public sealed class SecondThoughtTests
{
    /// Boards that wait for who does the right things in another order, or thinks between them: an explorer turns at the
    /// end of his floor, and an ogre waits for his dinner.
    [Theory]
    [InlineData(142, 9, "stonePin", "start", "hatch")]
    [InlineData(142, 15, "stonePin", "start", "hatch")]
    [InlineData(152, 8, "melonPin", "slide", "fishPin", "cheesePin")]
    public void The_right_moves_win_in_another_order(int level, float pause, params string[] pins)
    {
        using var game = new TestGame(level);
        game.Driver.Run(2);
        foreach (var pin in pins)
        {
            game.Driver.Tap(game.Driver.Find(pin));
            game.Driver.Run(pause);
        }
        game.Driver.Run(6);
        Assert.True(Content.Asset<Round>("round").IsWon);
    }
}
