/*
 * Tests that the king fetches coins lying deeper than the ground he walks on. It builds a walled
 * level from JSON, pulls the pin and waits until no Ball is left under "coins".
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class CoinsInAHollowTests
{
    /// Their floor is lower than his feet.
    [Fact]
    public void The_king_leaves_none_of_them()
    {
        // The floor is at -6 from x -4 to 2.6, then drops to -6.5 between 2.7 and 4. The coins
        // start at 3.35, the middle of that hollow.
        using var game = new TestGame(12, board: """
            { "use": "level", "children": {
              "walls": { "use": "walls", "Walls": { "lines": [[[-4, -6], [-4, 6], [4, 6], [4, -6.5], [2.7, -6.5], [2.6, -6], [-4, -6]]] } },
              "king": { "use": "king", "at": [-2, -5.75] }, "pin": { "use": "key_pin", "at": [0, 1], "PinLength": { "length": 8 } },
              "coins": { "use": "coins", "at": [3.35, -5.7], "children": { "coin": { "copies": { "count": 6, "area": [0.5, 1] } } } } } }
            """);
        var player = game.Driver;
        player.Run(2);
        player.Tap(player.Find("pin"));
        player.RunUntil(() => player.Find("coins").GetComponentsInChildren<Ball>().Count == 0, "he has them all", 10);
    }
}
