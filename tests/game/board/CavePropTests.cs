/*
 * Checks in real levels that the decorations of a room lie inside their parent's shape and overlap
 * nothing that belongs to the puzzle.
 */
namespace Lavafall.Game.Tests;

public sealed class CavePropTests
{
    /// Nobody should take them for a part of the puzzle.
    [Theory]
    [InlineData(2), InlineData(3), InlineData(53), InlineData(152), InlineData(157)]
    public void Things_in_a_room_keep_away_from_the_puzzle(int level)
    {
        using var game = new TestGame(level);
        game.Driver.Run(0.1f);
        var things = game.Driver.Find<Walls>().SceneObject.GetComponentsInChildren<CaveProp>();
        Assert.NotEmpty(things);
        var near = new List<Collider>();
        foreach (var thing in things)
        {
            var bounds = thing.GetComponent<SpriteRenderer>()!.Bounds;
            Assert.True(thing.Transform.Parent!.GetComponent<ShapeRenderer>()!.Bounds.Contains(bounds.Center));
            // The radius is the whole diagonal, twice what the box needs, so this only gathers
            // candidates; the overlap of the bounds decides.
            Physics.OverlapCircle(bounds.Center, bounds.Size.Length(), LayerMask.Everything, near);
            Assert.DoesNotContain(near, one => one.SceneObject.Layer != thing.SceneObject.Layer && one.Bounds.Overlaps(bounds));
        }
    }
}
