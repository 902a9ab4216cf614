/*
 * Pushes a chest off a ledge in a small room and follows the turn of its picture while it falls.
 * The picture tilts while the body is what moves, so both are looked at: the picture for the
 * angle, the body for the height where it lands.
 */
namespace Lavafall.Game.Tests;

public sealed class TipsOverTests
{
    /// The king opens it on the floor.
    [Fact]
    public void A_chest_that_is_pushed_over_an_edge_tips_that_way_and_comes_down_upright()
    {
        using var game = new TestGame(12, board: """
            { "use": "level", "children": {
              "walls": { "use": "walls", "Walls": { "lines": [[[-4, -6], [-4, 2], [4, 2], [4, -6], [-4, -6]], [[-4, -1], [-0.5, -1]]] } },
              "chest": { "use": "chest", "at": [-0.7, -0.75] }, "pin": { "use": "key_pin", "at": [0, 1] } } }
            """);
        game.Driver.Run(0.5f);
        var chest = game.Driver.Find("chest");
        var look = chest.Transform.Find("look")!;
        // The ledge ends at -0.5 and the chest stands at -0.7, so this push takes it over the edge
        // to the right.
        chest.Need<RigidBody>().Velocity = new(5, 0);
        var steepest = 0f;
        for (var i = 0; i < 40; i++)
        {
            game.Driver.Run(0.05f);
            // The remainder turns 340 degrees into -20, so the minimum finds the strongest tilt to
            // the right.
            steepest = MathF.Min(steepest, MathF.IEEERemainder(look.EulerAngles.Z, 360));
        }

        Assert.InRange(steepest, -40, -10);
        Assert.InRange(chest.Transform.Position.Y, -5.8f, -5.6f);
        Assert.Equal(0, look.EulerAngles.Z, 0.01f);
    }
}
