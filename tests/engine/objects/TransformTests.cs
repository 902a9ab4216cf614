/*
 * Checks how places, turns and scales combine from parent to child, and what stays the same when
 * an object changes its parent. Each test builds a small tree in its own TestRuntime and compares
 * world values with ones worked out by hand or read before the change. Near allows a thousandth of
 * difference for rounding.
 */
namespace Lavafall.Engine.Tests.Objects;

public class TransformTests
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");

    [Fact]
    public void A_child_follows_its_parents_place_turn_and_mirroring()
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("p").Transform;
        var child = new SceneObject("c", parent).Transform;
        child.LocalPosition = new(1, 0, 2);
        Near(new(1, 0, 2), child.Position);
        parent.Position = new(10, 5, 1);
        parent.LocalEulerAngles = new(0, 0, 90);
        // Turned by 90 degrees, (1, 0, 2) becomes (0, 1, 2); adding (10, 5, 1) gives (10, 6, 3).
        Near(new(10, 6, 3), child.Position);
        parent.LocalEulerAngles = Vector3.Zero;
        parent.LocalScale = new(-2, 1, 1);
        Near(new(8, 5, 3), child.Position);
        // The mirroring moves the child to x = 10 - 2, but does not turn its Right.
        Near(Vector3.UnitX, child.Right);
        parent.LocalScale = Vector3.One;
        parent.LocalEulerAngles = new(0, 180, 0);
        // The half turn takes x to 10 - 1, but depth is only added: z is 1 + 2 = 3, where turning
        // it too would give -1.
        Near(new(9, 5, 3), child.Position);
        Near(-Vector3.UnitX, child.Right);
    }

    [Theory]
    [InlineData(0, 0, -90, 0, 0, 270)]
    [InlineData(0, 0, 720, 0, 0, 0)]
    [InlineData(0, 180, 30, 0, 180, 30)]
    public void Angles_read_back_from_zero_to_360(float x, float y, float z, float rx, float ry, float rz)
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("p").Transform;
        parent.LocalEulerAngles = new(0, 0, 40);
        var child = new SceneObject("c", parent).Transform;
        // The parent's 40 degrees make world and local turn differ: -90 in the world is -130 below
        // the parent, and must read back as 270.
        child.EulerAngles = new(x, y, z);
        Near(new(rx, ry, rz), child.EulerAngles);
    }

    [Fact]
    public void A_new_parent_keeps_the_world_place_only_when_asked()
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("p").Transform;
        parent.Position = new(3, 0, 0);
        parent.LocalScale = new(2, 2, 1);
        parent.LocalEulerAngles = new(0, 0, 90);
        var kept = new SceneObject("kept").Transform;
        kept.Position = new(1, 1, 0);
        kept.LocalEulerAngles = new(0, 0, 30);
        kept.Parent = parent;
        Near(new(1, 1, 0), kept.Position);
        Near(new(0, 0, 30), kept.EulerAngles);
        // The parent doubles sizes, so the child's own scale must have become a half.
        Assert.Equal(1, kept.WorldScale.X, 3);
        var moved = new SceneObject("moved").Transform;
        moved.LocalPosition = new(1, 0, 0);
        moved.SetParent(parent, keepWorldPlace: false);
        // The local (1, 0, 0) is doubled, turned to (0, 2, 0) and moved by 3.
        Near(new(3, 2, 0), moved.Position);
        Assert.Equal(1, moved.SiblingIndex);
        Assert.Throws<InvalidOperationException>(() => parent.Parent = moved);
    }

    sealed class Curious : Component, IFieldHooks
    {
        public void BeforeFieldsSaved() { }
        /// <summary>
        /// Asks for the place while the copy is still being put together; a place remembered from
        /// here would lack the parent's 5 and give (1, 0, 0).
        /// </summary>
        public void AfterFieldsLoaded() => _ = Transform.Position;
    }

    [Fact]
    public void A_copy_stands_in_its_parent_though_a_field_hook_asked_for_its_place()
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("p").Transform;
        parent.Position = new(5, 0, 0);
        var original = new SceneObject("o");
        original.AddComponent<Curious>();
        original.Transform.Position = new(1, 0, 0);
        Near(new(6, 0, 0), original.Copy(parent).Transform.Position);
    }

    /// A character that faces left throws his torch; a tile that lies on its side is taken off its board.
    [Theory]
    [InlineData(-1, 1, 0, 0, 30)]
    [InlineData(1, -1, 0, 0, 30)]
    [InlineData(1, 1, 0, 180, 30)]
    [InlineData(2, 2, 30, 0, 90)]
    public void What_leaves_a_mirrored_parent_looks_as_before(float width, float height, float tilt, float yaw, float turn)
    {
        using var game = new TestRuntime();
        var parent = new SceneObject("p").Transform;
        // Width and height have the same size in each case. With unequal ones a child turned by 30
        // degrees would be skewed, which no turn and scale can express.
        parent.LocalScale = new(width, height, 1);
        parent.LocalEulerAngles = new(0, yaw, 20);
        var child = new SceneObject("c", parent).Transform;
        child.LocalScale = new(2, 3, 1);
        child.LocalEulerAngles = new(tilt, 0, turn);
        // Different mixes of turn and scale can look the same, so points are compared, not angles.
        // Everything sits at the origin, so these two points fix the whole picture.
        var (x, y) = (child.TransformPoint(Vector2.UnitX), child.TransformPoint(Vector2.UnitY));
        // Out to the top level first, then back in, both held against the points from the start.
        for (var i = 0; i < 2; i++)
        {
            child.Parent = i == 0 ? null : parent;
            Near(x.ToVector3(), child.TransformPoint(Vector2.UnitX).ToVector3());
            Near(y.ToVector3(), child.TransformPoint(Vector2.UnitY).ToVector3());
        }
    }

    /// Somebody has looked at a part of a thing, and remembers what that is.
    [Theory]
    [InlineData("tag"), InlineData("layer"), InlineData("parent"), InlineData("parent of the whole")]
    public void What_was_found_out_about_an_object_is_forgotten_when_that_may_have_changed(string change)
    {
        using var game = new TestRuntime();
        var (other, whole) = (new SceneObject("other"), new SceneObject("whole"));
        var part = new SceneObject("part", whole.Transform) { Finding = "a leaf" };
        // In the last case only the whole moves, so the forgetting has to reach down to its part.
        if (change == "tag") part.Tag = "Fire";
        else if (change == "layer") part.Layer = 3;
        else (change == "parent" ? part : whole).Transform.Parent = other.Transform;
        Assert.Null(part.Finding);
    }
}
