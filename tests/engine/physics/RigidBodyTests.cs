/*
 * Checks how bodies, colliders and transforms keep in step: who moves whom, what happens when
 * parts are added, removed or switched off, and which values are refused. Most tests build a small
 * scene, run it for a while and compare places with simple arithmetic or with a ray. A frame lasts
 * a sixtieth of a second, which the expected speeds and distances rest on. UpOf and Near help to
 * compare directions and places.
 */
using static Lavafall.Engine.Tests.Things;

namespace Lavafall.Engine.Tests;

public class RigidBodyTests
{
    readonly List<RayHit> hits = [];

    [Fact]
    public void Body_and_transform_follow_each_other_also_below_turned_and_mirrored_parents()
    {
        using var game = new TestRuntime();
        var board = At("board", 3, 1);
        board.Transform.LocalScale = new(-2, 2, 1);
        // The parent is doubled, mirrored and turned, so a velocity wrongly taken in its space
        // would lead to another place.
        board.Transform.Turn = 30;
        var stick = At("stick", 1, 1, board.Transform);
        var body = On<RigidBody>(stick);
        body.GravityScale = body.AngularDamping = 0;
        On<BoxCollider>(stick).Size = new(1, 0.2f);
        var (place, up) = (stick.Transform.Position2D, UpOf(stick));
        body.Velocity = new(1, 2);
        body.AngularVelocity = 90;
        game.Run(1);

        // Velocity counts in world space: one second at (1, 2) moves the stick by just that.
        Assert.Equal(place + new Vector2(1, 2), stick.Transform.Position2D, Near);
        // 90 degrees per second turn the stick a quarter to the left, which takes up from (x, y)
        // to (-y, x), even below a mirrored parent.
        Assert.Equal(new Vector2(-up.Y, up.X), UpOf(stick), Near);
        // The line ends in the middle of the stick's new place, so it hits only if the collider
        // has moved along.
        Assert.True(Physics.Linecast(place + new Vector2(1, 5), place + new Vector2(1, 2), LayerMask.Everything, out _));

        board.Transform.Position += new Vector3(20, 0, 0);
        game.Frames(1);
        // One frame at this speed adds about 0.037, hence the wider tolerance.
        Assert.Equal(place + new Vector2(21, 2), stick.Transform.Position2D, (a, b) => Vector2.Distance(a, b) < 0.1f);
        // Being carried along by a parent must not count as speed.
        Assert.Equal(new(1, 2), body.Velocity, Near);
    }

    [Fact]
    public void A_pin_that_a_script_moves_carries_what_lies_on_it()
    {
        using var game = new TestRuntime();
        var lift = Box("lift", 0, 0, 4, 0.4f, BodyType.Kinematic);
        // The lift's top is at 0.2 and the ball's radius is 0.4, so the ball starts resting on it.
        var ball = Ball(0, 0.6f, 0.4f);
        for (var i = 0; i < 60; i++)
        {
            lift.Transform.Position += new Vector3(0, 0.05f, 0);
            game.Frames(1);
        }
        // 60 steps of 0.05 raise the ball by 3. In one second that is a speed of 3, which it must
        // have taken from the moving transform, since no velocity was set.
        Assert.Equal(3.6f, ball.Transform.Position.Y, 0.05f);
        Assert.Equal(3, ball.GetComponent<RigidBody>()!.Velocity.Y, 0.2f);
    }

    [Fact]
    public void A_board_that_slides_away_takes_everything_along_undisturbed()
    {
        using var game = new TestRuntime();
        var board = At("board", 0, 0).Transform;
        var pin = On<Ear>(Box("pin", 0, 0, 3, 0.4f, BodyType.Kinematic));
        // The set mixes a kinematic body, colliders without a body and dynamic balls, which all
        // have to move as one.
        List<SceneObject> things = [pin.SceneObject, Box("left", -1.5f, 0.6f, 0.2f, 1), Box("right", 1.5f, 0.6f, 0.2f, 1)];
        // The balls are 0.3 wide and 0.32 apart, so they do not touch each other at first.
        for (var i = 0; i < 8; i++) things.Add(Ball(-1.2f + i * 0.32f, 0.4f, 0.15f));
        foreach (var thing in things) thing.Transform.Parent = board;
        game.Run(0.5f);
        // The first contacts are heard while things settle; from here on any message would mean
        // that the slide broke or made a contact.
        pin.Heard.Clear();
        var places = things.ConvertAll(thing => thing.Transform.LocalPosition);
        // This is about 0.36 per frame on average, more than a ball's width, so balls left behind
        // for even one frame would lose their places.
        Tween.PositionX(board, 15, 0.7f);
        game.Run(1);
        Assert.Empty(pin.Heard);
        for (var i = 0; i < things.Count; i++)
            Assert.True(Vector3.Distance(places[i], things[i].Transform.LocalPosition) < 0.05f, things[i].Name);
    }

    /// <summary>
    /// A parent without a body takes its children along when it is moved. Here the parent is driven
    /// by its own body, and a child with a body stays where it is.
    /// </summary>
    [Fact]
    public void A_body_below_another_one_has_a_life_of_its_own()
    {
        using var game = new TestRuntime();
        var cart = Box("cart", 0, 0, 1, 1, BodyType.Kinematic);
        var ball = At("ball", 0, 5, cart.Transform);
        On<RigidBody>(ball).GravityScale = 0;
        cart.GetComponent<RigidBody>()!.Velocity = new(1, 0);
        game.Run(1);
        Assert.Equal(1, cart.Transform.Position.X, 0.01f);
        Assert.Equal(0, ball.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void Colliders_change_sides_when_bodies_come_and_go()
    {
        using var game = new TestRuntime();
        var group = At("group", 0, 0);
        var part = At("part", 0, 0, group.Transform);
        // Without a body above it the collider is fixed and does not fall.
        On<BoxCollider>(part);
        game.Run(0.5f);
        Assert.Equal(0, part.Transform.Position.Y);

        // The body is added to the parent, and the collider below has to join it and fall with it.
        var body = On<RigidBody>(group);
        game.Run(0.5f);
        var low = part.Transform.Position.Y;
        Assert.True(low < -1);

        body.DestroyNow();
        Ball(0, low + 2);
        game.Run(2);
        // Compared without tolerance: once the body has gone, the part must not move at all, not
        // even under the ball that lands on it.
        Assert.Equal(low, part.Transform.Position.Y);
        Assert.True(Physics.Raycast(new(0, 5), new(0, -1), 20, LayerMask.Everything, out var hit));
        // The ball rests on the part's top at low + 0.5, and its own top is 1 higher.
        Assert.Equal(low + 1.5f, hit.Point.Y, 0.03f);
    }

    /// The box is 2 x 1 with its middle at (1, 0): a ray from above meets it at these columns.
    [Theory]
    [InlineData(1, 1, "0.5 1.5")]
    [InlineData(-1, 1, "-1.5 -0.5")]
    [InlineData(0.5f, 1, "0.5")]
    [InlineData(1, -1, "0.5 1.5")]
    [InlineData(0.01f, 0.01f, "")]
    [InlineData(0, 0, "")]
    public void Colliders_follow_the_scale(float x, float y, string columns)
    {
        using var game = new TestRuntime();
        var node = At("box", 0, 0);
        On<RigidBody>(node).Type = BodyType.Kinematic;
        var inner = At("inner", 1, 0, node.Transform);
        // With a width of 1.9 the box spans 0.05 to 1.95, so no ray runs along an edge. Mirrored
        // it covers -1.95 to -0.05, and at half width 0.025 to 0.975, where only the column 0.5 is
        // left.
        On<BoxCollider>(inner).Size = new(1.9f, 1);
        game.Frames(1);
        node.Transform.LocalScale = new(x, y, 1);
        game.Frames(1);
        var met = new List<string>();
        foreach (var column in new[] { -2.5f, -1.5f, -0.5f, 0.5f, 1.5f, 2.5f })
            if (Physics.Raycast(new(column, 5), new(0, -1), 20, LayerMask.Everything, out _))
                met.Add(column.ToString(System.Globalization.CultureInfo.InvariantCulture));
        Assert.Equal(columns, string.Join(" ", met));
    }

    [Fact]
    public void Small_changes_of_scale_wait_until_the_object_holds_still()
    {
        using var game = new TestRuntime();
        var wall = Box("wall", 0, 0, 10, 1);
        var collider = wall.GetComponent<Collider>()!;
        game.Frames(1);
        wall.Transform.LocalScale = new(1.03f, 1, 1);
        game.Frames(1);
        // The first frame sees the scale change and keeps the old width. Only after a frame
        // without further change is the collider given its new width of 10 * 1.03.
        Assert.Equal(10, collider.Bounds.Width, 0.01f);
        game.Frames(1);
        Assert.Equal(10.3f, collider.Bounds.Width, 0.01f);
    }

    [Fact]
    public void Idle_pool_members_are_out_of_the_world_and_start_afresh()
    {
        using var game = new TestRuntime();
        var ball = Ball(0, 0);
        game.Run(0.5f);
        ball.SetActive(false);
        // No frame runs in between: switching the object off takes it out at once.
        Assert.Equal(0, game.Runtime.Physics.Links.Count);
        Assert.Equal(0, Physics.RaycastAll(new(0, 5), new(0, -1), 99, LayerMask.Everything, hits));

        ball.Transform.Position = new(3, 3, 0);
        ball.SetActive(true);
        // The speed gained while falling must not return with the object.
        Assert.Equal(default, ball.GetComponent<RigidBody>()!.Velocity);
        Assert.Equal(1, Physics.RaycastAll(new(3, 5), new(0, -1), 99, LayerMask.Everything, hits));
    }

    [Fact]
    public void What_falls_off_the_board_leaves_silently_and_may_come_back()
    {
        using var game = new TestRuntime();
        var ball = Ball(0, -59);
        game.Run(2);
        var low = ball.Transform.Position.Y;
        // Two seconds of free fall would lead much farther down, so the ball has been stopped
        // shortly after -60.
        Assert.InRange(low, -61, -60);
        game.Run(1);
        Assert.Equal(low, ball.Transform.Position.Y);
        // Moving it back is enough to make it fall again.
        ball.Transform.Position = Vector3.Zero;
        game.Run(0.5f);
        Assert.InRange(ball.Transform.Position.Y, -3, -1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_type_and_the_simulation_change_in_play()
    {
        using var game = new TestRuntime();
        var ball = Ball(0, 0, type: BodyType.Static);
        var body = ball.GetComponent<RigidBody>()!;
        game.Run(0.5f);
        Assert.Equal(0, ball.Transform.Position.Y);
        body.Type = BodyType.Dynamic;
        game.Run(0.5f);
        var low = ball.Transform.Position.Y;
        Assert.True(low < -1);
        body.Simulated = false;
        game.Run(0.5f);
        Assert.Equal(low, ball.Transform.Position.Y);
        body.Simulated = true;
        // The upward speed makes a single frame enough to show that the body is simulated again,
        // as gravity alone would pull it down.
        body.Velocity = new(0, 3);
        game.Frames(1);
        Assert.True(ball.Transform.Position.Y > low);
    }

    [Fact]
    public void Senseless_values_are_refused_with_the_name_of_the_object()
    {
        using var game = new TestRuntime();
        var ball = Ball(0, 0);
        var body = ball.GetComponent<RigidBody>()!;
        var circle = ball.GetComponent<CircleCollider>()!;
        Assert.Contains("ball (RigidBody)", Assert.Throws<ArgumentException>(() => body.Mass = 0).Message);
        Assert.Contains("ball (RigidBody)", Assert.Throws<ArgumentException>(() => body.Velocity = new(float.NaN, 0)).Message);
        Assert.Contains("ball (CircleCollider)", Assert.Throws<ArgumentException>(() => circle.Radius = 0).Message);
        // Refused values leave the old ones untouched.
        Assert.Equal((1, 0.5f), (body.Mass, circle.Radius));

        // The transform accepts this value, so the physics has to notice it in the next frame. Two
        // frames run, yet it is reported only once.
        ball.Transform.Position = new(float.NaN, 0, 0);
        game.Frames(2);
        Assert.Contains("ball (RigidBody)", Assert.Single(game.Errors));
        Assert.True(ball.Transform.Position.Y < 0, "It falls on from its last good place.");
    }

    [Fact]
    public void Templates_give_objects_their_physics_and_tell_mistakes()
    {
        // The drop refers to the material by its name with an @ before it. The broken template has
        // two mistakes, and both must appear in the same message.
        using var content = new ContentFolder()
            .With("slippery", """{ "PhysicsMaterial": { "friction": 0 } }""")
            .With("drop", """
                { "RigidBody": { "fixedRotation": true, "mass": 0.5 },
                  "CircleCollider": { "radius": 0.12, "material": "@slippery" } }
                """)
            .With("broken", """{ "RigidBody": { "mass": 0 }, "PolygonCollider": { "points": [[0, 0], [1, 0]] } }""");
        using var game = new TestRuntime(content.Path);
        var drop = Content.Template("drop").Copy();
        Assert.Equal((0, 0.5f), (drop.GetComponent<Collider>()!.Shape.Friction, drop.GetComponent<RigidBody>()!.Mass));
        game.Run(0.5f);
        Assert.True(drop.Copy().Transform.Position.Y < -1, "A copy of a living object begins where that one is.");

        var failure = Assert.Throws<ContentException>(() => Content.Template("broken"));
        Assert.Contains("mass must be above 0", failure.Message);
        Assert.Contains("a polygon has 3 to 64 corners", failure.Message);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(3.05f)]
    [InlineData(3.1f)]
    [InlineData(3.15f)]
    [InlineData(3.2f)]
    [InlineData(3.25f)]
    [InlineData(3.3f)]
    [InlineData(4)]
    public void Whose_trigger_lies_close_around_him_still_learns_how_fast_he_was_hit(float height)
    {
        using var game = new TestRuntime();
        Box("head", 0, 0, 1, 1);
        // The trigger reaches only 0.01 beyond the head. At 5 per second or more the ball covers
        // over 0.08 in a frame, so it can enter the trigger and be stopped by the head in the same
        // step. The heights vary where in a step that happens.
        var skin = Box("skin", 0, 0, 1.02f, 1.02f);
        skin.GetComponent<Collider>()!.IsTrigger = true;
        var speed = 0f;
        // The speed before the impact is read, because Velocity may already have been braked by
        // the head.
        On<Ear>(skin).Answer = stone => speed = stone.GetComponent<RigidBody>()!.ImpactVelocity.Length();
        Ball(0, height);
        game.Run(2);
        Assert.InRange(speed, 5, 9);
    }

    [Fact]
    public void A_settled_board_allocates_nothing()
    {
        using var game = new TestRuntime();
        Box("floor", 0, -0.5f, 4, 1);
        Box("left", -2, 2, 0.4f, 6);
        Box("right", 2, 2, 0.4f, 6);
        // Ten rows of six balls, from x = -1.25 to 1.25, between walls whose inner sides are at
        // -1.8 and 1.8.
        for (var i = 0; i < 60; i++) On<Ear>(Ball(i % 6 * 0.5f - 1.25f, 1 + i / 6, 0.2f));
        // An ear allocates a text for each message, so the pile has to be at rest before the count
        // begins.
        game.Run(6);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Step is called directly to leave the rest of a frame out of the count, which covers this
        // thread only.
        for (var i = 0; i < 60; i++) game.Runtime.Physics.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The second row of the matrix is where the local up axis points in the world. Normalizing
    /// removes the scale, which must not be 0 in height.
    /// </summary>
    static Vector2 UpOf(SceneObject node)
    {
        var to = node.Transform.ToWorld;
        return Vector2.Normalize(new(to.M21, to.M22));
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.02f;
}
