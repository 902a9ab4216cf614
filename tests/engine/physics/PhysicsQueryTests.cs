/*
 * Asks the physics about rays, lines, circles, boxes and points, and compares the answers with
 * places worked out by hand. The first test runs no frame at all, so each answer has to reflect
 * changes made just before it. The second follows the drawing order, first through queries and
 * then through presses that are queued and handled in a frame, where Finger notes whether its
 * object was reached.
 */
using static Lavafall.Engine.Tests.Things;

namespace Lavafall.Engine.Tests;

public class PhysicsQueryTests
{
    readonly List<RayHit> hits = [];
    readonly List<Collider> found = [];

    [Fact]
    public void Questions_see_the_scene_as_it_is_now()
    {
        using var game = new TestRuntime();
        var wall = Box("wall", 5, 0, 1, 4);
        var king = Ball(0, 0);
        var zone = Box("zone", 0.4f, 0, 2, 2, BodyType.Kinematic);
        zone.GetComponent<Collider>()!.IsTrigger = true;
        zone.Layer = 7;

        // The ray starts inside the ball and the zone, which gives both the distance 0. The wall
        // begins at 5 - 0.5 = 4.5. Triggers are found like solid colliders.
        Assert.Equal(3, Physics.RaycastAll(default, new(1, 0), 10, LayerMask.Everything, hits));
        Assert.Equal([king, zone, wall], hits.ConvertAll(hit => hit.SceneObject));
        Assert.Equal([0, 0, 4.5f], hits.ConvertAll(hit => hit.Distance));
        wall.Transform.Position = new(8, 0, 0);
        Assert.True(Physics.Linecast(new(2, 0), new(9, 0), LayerMask.Everything, out var hit));
        Assert.Equal(7.5f, hit.Point.X, 0.001f);
        wall.Layer = 3;
        // Only layer 7 is asked for. The wall has left for layer 3, and the zone ends at x = 1.4,
        // before the line begins.
        Assert.False(Physics.Linecast(new(2, 0), new(9, 0), 1 << 7, out _));
        // The top of the wall is at y = 2, a distance of 1 from the centre, just within 1.1.
        Assert.Equal(1, Physics.OverlapCircle(new(8, 3), 1.1f, 1 << 3, found));
        // With no direction and no length the cast is a plain overlap test at the origin.
        Assert.Equal(2, Physics.BoxcastAll(default, new(0.2f, 0.2f), 45, default, 0, LayerMask.Everything, hits));
        Assert.Equal(new(7.5f, 1), wall.GetComponent<Collider>()!.ClosestPoint(new(0, 1)));
    }

    [Fact]
    public void A_finger_touches_what_is_drawn_on_top()
    {
        using var game = new TestRuntime();
        var pin = Box("pin", 0, 0, 4, 1);
        var door = Box("door", 0, 0, 4, 4);
        var knob = Box("knob", 0, 0, 1, 1);
        knob.Transform.SetParent(pin.Transform);
        Assert.Equal(door, Physics.OverlapPoint(default, LayerMask.Everything)!.SceneObject);
        // As last sibling the pin comes after the door, and its child knob is drawn above the pin
        // itself.
        pin.Transform.SetAsLastSibling();
        Assert.Equal(knob, Physics.OverlapPoint(default, LayerMask.Everything)!.SceneObject);
        On<SpriteRenderer>(door).SortingOrder = 3;
        Assert.Equal(door, Physics.OverlapPoint(default, LayerMask.Everything)!.SceneObject);
        // A ray without direction hits all that lies at its start at the same distance, and the
        // drawing order decides.
        Assert.True(Physics.Raycast(default, default, 10, LayerMask.Everything, out var top));
        Assert.Equal(door, top.SceneObject);

        var finger = On<Finger>(pin);
        var onPin = new Vector2(540 + 190, 960);
        game.Runtime.InputQueue.Press(onPin);
        game.Frames(1);
        Assert.False(finger.WasPressed);
        door.SetActive(false);
        // The first press has to end before the second can count as a new one.
        game.Runtime.InputQueue.Release(onPin);
        game.Frames(1);
        game.Runtime.InputQueue.Press(onPin);
        game.Frames(1);
        Assert.True(finger.WasPressed);
    }

    sealed class Finger : Component
    {
        internal bool WasPressed;
        protected internal override void OnPointerPress(PointerEvent pointer) => WasPressed = true;
    }
}
