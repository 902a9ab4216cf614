/*
 * Plays level 1 through the test driver: one test checks that the water stays above the pin until
 * a tap lets it fall, the other that two runs with the same input leave the drops in the same
 * places.
 */
using Lavafall.Engine;

namespace Lavafall.Game.Tests;

public class FirstBoardTests
{
    /// Boots the game, pulls the only pin with a real tap, and quits.
    [Fact]
    public void TheWaterFallsWhenThePinIsPulled()
    {
        using var game = new TestGame(level: 1);
        var drops = game.Driver.Game.Scenes.FindAll<FluidRenderer>();
        var pin = game.Driver.Find("pin");
        game.Driver.Run(3);
        Assert.Equal(100, drops.Count);
        Assert.All(drops, drop => Assert.True(drop.Transform.Position.Y > 1, "The pin was to hold the water."));
        game.Driver.Tap(pin);
        game.Driver.Run(3);
        Assert.All(drops, drop => Assert.InRange(drop.Transform.Position.Y, -6.5f, 1));
    }

    [Fact]
    public void TheSameSeedGivesTheSameBoard()
    {
        // Both calls boot and dispose a game of their own, so a difference would come from chance
        // or from something the first run left behind.
        Assert.Equal(Play(), Play());

        static string Play()
        {
            using var game = new TestGame(level: 1);
            Assert.True(GameStart.Ready.IsCompleted);
            game.Driver.Run(0.5f);
            game.Driver.Tap(game.Driver.Find("pin"));
            game.Driver.Run(2);
            return string.Join(" ", game.Driver.Game.Scenes.FindAll<FluidRenderer>()
                .ConvertAll(drop => drop.Transform.Position));
        }
    }
}
