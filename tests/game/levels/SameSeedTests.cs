/*
 * Plays the beginning of level 2 twice and compares where the drops lie: the same seed must repeat
 * them, another seed must not.
 */
namespace Lavafall.Game.Tests;

public class SameSeedTests
{
    [Fact]
    public void The_same_seed_gives_the_same_board()
    {
        Assert.Equal(Play(), Play());

        static string Play()
        {
            // No seed is given, so the test also needs TestGame to start from a fixed one.
            using var game = new TestGame(level: 2);
            game.Driver.Run(0.5f);
            game.Driver.Tap(game.Driver.Find("lavaPin"));
            game.Driver.Run(2);
            return Drops(game);
        }
    }

    /// Otherwise the proofs of a level would play the same beginning again and again.
    [Fact]
    public void With_another_seed_the_drops_lie_differently_from_the_start()
    {
        Assert.NotEqual(Look(seed: 1), Look(seed: 2));

        static string Look(int seed)
        {
            using var game = new TestGame(level: 2, seed: seed);
            game.Driver.Run(0.5f);
            return Drops(game);
        }
    }

    /// <summary>
    /// The positions are joined in the order of FindAll, so a changed order counts as a difference
    /// too.
    /// </summary>
    static string Drops(TestGame game) =>
        string.Join(" ", game.Driver.Game.Scenes.FindAll<FluidRenderer>().ConvertAll(drop => drop.Transform.Position));
}
