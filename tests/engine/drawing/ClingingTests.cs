/*
 * Lets a row of 17 drops fall to the ground and compares where Liquids shows each one with where
 * it really is. During the fall both ends are shown further above their real places than the
 * middle, though none higher than 0.1 above the starting line; when they have come to lie, the two
 * places agree.
 */
using System.Linq;

namespace Lavafall.Engine.Tests.Drawing;

/// A full chamber of water whose floor is gone, and the ground below it.
public sealed class ClingingTests
{
    [Fact]
    public void Liquid_falls_middle_first_and_is_seen_where_it_is_once_it_lies()
    {
        using var game = new TestRuntime();
        new SceneObject("ground") { Transform = { LocalPosition = new(0, -5, 0) } }.AddComponent<BoxCollider>().Size = new(9, 1);
        var drops = new List<FluidRenderer>();
        for (var x = -8; x <= 8; x++)
        {
            var drop = new SceneObject("drop") { Transform = { LocalPosition = new(x * 0.1f, 0, 0) } };
            drop.AddComponent<CircleCollider>().Radius = 0.04f;
            drop.AddComponent<RigidBody>().FixedRotation = true;
            drops.Add(drop.AddComponent<FluidRenderer>());
        }
        using var liquids = new Liquids();

        // How far above itself each is seen.
        float[] After(int frames)
        {
            for (; frames > 0; frames--)
            {
                game.Frames(1);
                liquids.Gather([.. drops]);
            }
            // This relies on the gathered drops keeping the order of the list, so that the same
            // index means the same drop.
            return [.. liquids.Seen[0].Drops.Select((seen, i) => seen.Position.Y - drops[i].Transform.Position2D.Y)];
        }

        var falling = After(15);
        // Drops 0 and 16 are the ends, at x -0.8 and 0.8, and drop 8 is the middle.
        Assert.True(falling[0] > falling[8] + 0.2f && falling[16] > falling[8] + 0.2f, string.Join(" ", falling));
        Assert.All(drops.Zip(falling), one => Assert.True(one.First.Transform.Position2D.Y + one.Second <= 0.1f));
        Assert.All(After(90), behind => Assert.Equal(0, behind, 2));
    }
}
