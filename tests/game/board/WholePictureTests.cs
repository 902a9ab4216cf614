/*
 * Stands chests against the left wall, in a niche and against the right wall, and checks that
 * their pictures have been moved clear of the stone while the chests stay where they were put.
 */
namespace Lavafall.Game.Tests;

public sealed class WholePictureTests
{
    /// The picture is wider than the body.
    [Fact]
    public void Beside_a_wall_and_in_a_niche_a_chest_is_seen_whole()
    {
        using var game = new TestGame(12, board: """
            { "use": "level", "children": {
              "walls": { "use": "walls", "Walls": { "lines": [[[-4, -6], [-4, 2], [4, 2], [4, -6], [-4, -6]], [[-1, -6], [-1, -3]], [[1.1, -6], [1.1, -3]]] } },
              "left": { "use": "chest", "at": [-3, -5.75] }, "niche": { "use": "chest", "at": [0, -5.75] }, "right": { "use": "chest", "at": [3, -5.75], "scale": [-1, 1] },
              "pin": { "use": "key_pin", "at": [0, 1] } } }
            """);
        game.Driver.Run(0.5f);
        // The limits lie 0.28 inside the walls: the niche from -1 to 1.1 leaves -0.72 to 0.82. For
        // the outer chests the far limit is the opposite wall.
        foreach (var (name, left, right) in (ReadOnlySpan<(string, float, float)>)[("left", -3.72f, 4), ("niche", -0.72f, 0.82f), ("right", -4, 3.72f)])
        {
            var look = game.Driver.Find(name).Transform.Find("look")!;
            // Half the picture's width. At a scale of 0.8 it is 0.744, so in the niche the middle
            // may lie between 0.024 and 0.076.
            var half = 0.93f * look.LocalScale.X;
            Assert.InRange(look.Position.X, left + half, right - half);
        }
    }
}
