/*
 * Checks the arithmetic of UIRect: anchors, offsets, pivot and change of parent, and how canvas
 * units turn into world and screen places. The canvas measures 1080 by 1920 units around the
 * world's origin, and 100 units make one world unit, which is why its lower left corner lies at
 * (-5.4, -9.6).
 */
namespace Lavafall.Engine.Tests;

public class UIRectTests
{
    static UIRect Child(UIRect parent) => (UIRect)new SceneObject("child", parent).Transform;

    [Fact]
    public void A_canvas_covers_the_board_of_a_resting_camera()
    {
        using var screen = new TestScreen();
        Assert.True(Vector2.Distance(new(-5.4f, -9.6f), screen.Root.TransformPoint(screen.Root.Rect.Min)) < 1e-5f);
        Assert.Equal(new Vector2(540, 960), Canvas.ToScreen(Vector2.Zero));
    }

    [Fact]
    public void A_stretched_rectangle_follows_its_parent()
    {
        using var screen = new TestScreen();
        var box = screen.Box("box", new(100, 0), new(400, 200));
        var child = Child(box);
        child.SetAnchors(new(0.25f, 0), new(0.75f, 1));
        child.OffsetMin = new(10, 20);
        child.OffsetMax = new(-30, -40);
        // The anchors span the middle 200 of the parent's 400 and its whole height of 200. The
        // offsets take 10 + 30 and 20 + 40 away, which leaves 160 by 140; SizeDelta is that
        // difference from the anchored span.
        Assert.Equal(new Vector2(160, 140), child.Size);
        Assert.Equal(new Vector2(-40, -60), child.SizeDelta);
        // The child reaches from 110 to 270 across, so its middle is 190, which is 10 left of the
        // parent's 200. Upwards it reaches from 20 to 160, with its middle at 90 against 100.
        Assert.Equal(new Vector2(-10, -10), child.LocalPosition.XY());

        var before = child.Position2D;
        box.SizeDelta = new(800, 200);
        // Half of 800 is 400, less the same 40 of offsets.
        Assert.Equal(new Vector2(360, 140), child.Size);
        Assert.Equal(before, child.Position2D);             // the middle of both grew evenly
        box.AnchoredPosition += new Vector2(100, 0);
        // 100 canvas units are one world unit.
        Assert.Equal(before.X + 1, child.Position2D.X, 4);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 2)]
    public void Another_pivot_can_keep_the_place(float turn, float scale)
    {
        using var screen = new TestScreen();
        var box = screen.Box("box", new(30, 40), new(200, 100));
        (box.Turn, box.LocalScale) = (turn, new(scale));
        var corner = box.TransformPoint(box.Rect.Min);
        // The anchored place has to shift to make up for the new pivot, and that shift must
        // respect turn and scale, which the second case tests.
        box.SetPivot(new(0, 1), keepPlace: true);
        Assert.True(Vector2.Distance(corner, box.TransformPoint(box.Rect.Min)) < 1e-4f);
        // Setting the pivot alone leaves the anchored place as it is, so the box jumps by its
        // whole width.
        box.Pivot = new(1, 1);
        Assert.False(Vector2.Distance(corner, box.TransformPoint(box.Rect.Min)) < 0.1f);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_world_place_and_a_copy_the_anchors()
    {
        using var screen = new TestScreen();
        var (from, to) = (screen.Box("from", new(-200, 0), new(100)), screen.Box("to", new(200, 300), new(300)));
        var child = Child(from);
        (child.AnchorMin, child.AnchorMax, child.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        child.AnchoredPosition3D = new(5, 6, 7);
        var place = child.Position;
        child.Parent = to;
        // The new parent stands elsewhere and is larger, so the anchored place must be worked out
        // anew to keep the world place.
        Assert.True(Vector3.Distance(place, child.Position) < 1e-4f);

        child.SetParent(from, keepWorldPlace: false);
        // The copy lands in a parent of 300 instead of 100. Its values relative to the anchors are
        // kept, not its place in the world.
        var copy = (UIRect)child.SceneObject.Copy(to).Transform;
        Assert.Equal(child.AnchoredPosition3D, copy.AnchoredPosition3D);
        Assert.Equal((child.AnchorMax, child.Pivot, child.SizeDelta), (copy.AnchorMax, copy.Pivot, copy.SizeDelta));
    }
}
