namespace Lavafall.Game.Tests;

public class SameSeedTests
{
    [Fact]
    public void The_same_seed_gives_the_same_board()
    {
        Assert.Equal(Play(), Play());

        static string Play()
        {
            using var game = new TestGame(level: 2);
            game.Driver.Run(0.5f);
            game.Driver.Tap(game.Driver.Find("lavaPin"));
            game.Driver.Run(2);
            return string.Join(" ", game.Driver.Game.Scenes.FindAll<FluidRenderer>()
                .ConvertAll(drop => drop.Transform.Position));
        }
    }
}
