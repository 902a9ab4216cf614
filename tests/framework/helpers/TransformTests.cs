/*
 * Tests the helpers that place nodes, fit rectangles, walk and clear a tree, and draw debug
 * circles. The nodes live in a TestGame made anew for each test. Delayed effects, such as the
 * removal of children or the end of a drawn line, show only after game.Frames or game.Run has
 * moved time on.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Helpers;

public class PlaceTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static Transform New(string name, Transform? parent = null) => new SceneObject(name, parent).Transform;

    [Fact]
    public void Setters_touch_only_their_axes()
    {
        var (t, other) = (New("t"), New("other"));
        t.LocalScale = new(2, 3, 4);
        t.SetScaleX(-1);
        Assert.Equal(new(-1, 3, 4), t.LocalScale);
        // Relative means added, not multiplied: 3 and 4 become 3.5 and 4.5.
        t.SetRelativeScaleYZ(0.5f);
        Assert.Equal(new(-1, 3.5f, 4.5f), t.LocalScale);

        t.Position = new(1, 2, 3);
        // The second number of the pair goes to Z, so Y keeps its 2.
        t.SetPositionXZ(new Vector2(5, 7));
        Assert.Equal(new(5, 2, 7), t.Position);
        Assert.Equal(new(2, 7), t.GetPositionYZ());
        other.Position = new(10, 20, 30);
        // Adds the other node's X and Y to the node's own: 5 + 10 and 2 + 20.
        t.SetRelativePositionXY(other);
        Assert.Equal(new(15, 22, 7), t.Position);

        t.SetRotationZ(-10);
        // Angles are read back between 0 and 360, so -10 becomes 350.
        Assert.Equal(new(0, 0, 350), t.EulerAngles);
    }

    [Fact]
    public void Rectangles_get_the_size_that_is_wanted()
    {
        var parent = (UIRect)new SceneObject("parent", isInterface: true).Transform;
        parent.SizeDelta = new(400, 100);
        var rect = (UIRect)New("rect", parent);
        Assert.Equal(100, rect.GetSizeDeltaX(100));
        rect.SetAnchors(new(0.25f, 0), new(0.75f, 0));
        // The anchors now span half of the parent's 400. The size delta comes on top of these 200,
        // so a width of 100 needs -100.
        Assert.Equal(-100, rect.GetSizeDeltaX(100));

        // Puts depth, turn, scale and pivot out of place, so that the checks below show
        // FillWithParent resetting each of them.
        rect.SetAnchoredPositionZ(5);
        (rect.LocalEulerAngles, rect.LocalScale, rect.Pivot) = (new(0, 0, 30), new(2), Vector2.Zero);
        rect.FillWithParent(parent);
        Assert.Equal((new Vector2(400, 100), Vector3.Zero, 0f), (rect.Size, rect.LocalPosition, rect.Turn));
        Assert.Equal((Vector3.One, new Vector2(0.5f)), (rect.LocalScale, rect.Pivot));
    }

    [Fact]
    public void Walks_visit_the_tree_in_their_order()
    {
        var root = New("a");
        var b = New("b", root);
        New("a", b);
        New("x", b);
        // The tree is a(b(a, x), x). Names occur twice at different depths, so a search shows by
        // its result which way it went.
        var c = New("x", root);

        string Walk(Action<Action<Transform>> walk)
        {
            var names = "";
            walk(node => names += node.Name);
            return names;
        }
        // The limit counts levels below the root: 0 visits the root alone, 1 adds its children.
        // These walks see a parent before its children.
        Assert.Equal("a", Walk(see => root.TraverseHierarchy(see, 0)));
        Assert.Equal("abx", Walk(see => root.TraverseHierarchy(see, 1)));
        Assert.Equal("abaxx", Walk(see => root.TraverseHierarchy(see)));
        // The inverse walk sees children before their parent but keeps siblings in order; it is
        // not the first walk read backwards.
        Assert.Equal("axbxa", Walk(see => root.InverseTraverseHierarchy(see)));

        Assert.Same(c, root.FindDeepChildBreadthFirst("x"));
        Assert.Same(b.Children[1], root.FindDeepChildDepthFirst("x"));
        Assert.Same(root, root.FindDeepChildBreadthFirst("a"));
        // The depth-first search returns the deep "a", where the breadth-first one stops at the
        // root itself.
        Assert.Same(b.Children[0], root.FindDeepChildDepthFirst("a"));
        // The only match sits two levels down, beyond the limit of 1.
        Assert.Null(root.SearchHierarchy(node => node.Name == "x" && node.Parent == b, 1));
    }

    [Fact]
    public void Children_go_at_the_end_of_the_frame_unless_forced()
    {
        var root = New("root");
        var child = New("child", root);
        root.RemoveAllChildren();
        // The child still counts until the frame ends; with force, further down, the count drops
        // at once.
        Assert.Equal(1, root.ChildCount);
        game.Frames();
        Assert.True(child.IsDestroyed);
        New("a", root);
        New("b", root);
        root.RemoveAllChildren(force: true);
        Assert.Equal(0, root.ChildCount);
    }

    [Fact]
    public void Circle_begins_at_the_top_and_shows_for_its_time()
    {
        DebugEditor.DrawCircle(new(1, 1, 0), 2, 4, Color.Red, 0.5f);
        DebugEditor.DrawCircle(default, 1, -3, Color.Red);
        DebugEditor.DrawCircle(default, 1, 0, Color.Red);
        game.Frames(2);
        // Four corners clockwise from the top, with the first one repeated to close the circle.
        Vector2[] corners = [new(1, 3), new(3, 1), new(1, -1), new(-1, 1), new(1, 3)];
        // Only the four lines of the first circle are there: a corner count of zero or less draws
        // nothing.
        Assert.Equal(4, DebugLines.Shown.Count);
        for (var i = 0; i < 4; i++)
        {
            Assert.True(Vector2.Distance(corners[i], DebugLines.Shown[i].From) < 1e-5f);
            Assert.True(Vector2.Distance(corners[i + 1], DebugLines.Shown[i].To) < 1e-5f);
        }
        game.Run(1);
        Assert.Empty(DebugLines.Shown);
    }
}
