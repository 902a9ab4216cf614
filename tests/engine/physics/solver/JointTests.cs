/*
 * Checks that hinges, welds, rods and rails hold their bodies where they should. Each test ties
 * bodies to World.Ground or to one another, lets gravity work until they come to rest, and
 * compares the place with one found from anchors and limits. Near is the shared measure for
 * positions. The last two tests cover joints that are switched off or lose a body, and collisions
 * between joined bodies.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine.Tests.Solver;

public class JointTests
{
    readonly Board board = new();
    PhysicsWorld World => board.World;

    [Fact]
    public void A_see_saw_tips_to_the_limit_on_the_heavier_side()
    {
        var plank = board.Box(BodyType.Dynamic, new(0, 2), new(4, 0.3f));
        World.Add(new Hinge(World.Ground, plank, new(0, 2)) { Limits = new(-0.4f, 0.4f) });
        var stone = board.Circle(BodyType.Dynamic, new(1.5f, 3), 0.3f);
        // At the limit of 0.4 the slope is tan 0.4, about 0.42, so a strong friction keeps the
        // stone from sliding off the plank.
        stone.Shapes[0].Friction = 5;
        board.Run(0.8f);
        // Weight on the right turns the plank clockwise, which is a negative angle.
        Assert.Equal(-0.4f, plank.Angle, 0.02f);
        stone.Stop();
        stone.Position = new(-1.5f, 3);
        board.Run(0.8f);
        Assert.Equal(0.4f, plank.Angle, 0.02f);
        Assert.Equal(new(0, 2), plank.Position, Near);
    }

    [Fact]
    public void A_hinge_joins_two_chosen_anchors()
    {
        var handle = board.Box(BodyType.Static, new(0, 5), new(1, 1));
        var lamp = board.Box(BodyType.Dynamic, new(0, 3), new(0.5f, 0.5f));
        // The initializer runs after the constructor and replaces the anchors taken from the
        // point. The handle's anchor is at (0.5, 4.5) and the lamp's is 1 above its centre, so the
        // lamp has to be drawn to (0.5, 3.5).
        World.Add(new Hinge(handle, lamp, default) { AnchorA = new(0.5f, -0.5f), AnchorB = new(0, 1) });
        lamp.Damping = lamp.AngularDamping = 3;
        board.Run(10);
        Assert.Equal(new(0.5f, 3.5f), lamp.Position, Near);
    }

    [Fact]
    public void A_weld_holds_place_and_angle()
    {
        var arm = board.Box(BodyType.Dynamic, new(1, 0), new(2, 0.2f), 0.3f);
        // The weld sits at the arm's left end, so the weight pulls with a lever of 1 and would
        // turn the arm if the joint held its place alone.
        World.Add(new Weld(World.Ground, arm, default));
        board.Run(3);
        Assert.Equal(new(1, 0), arm.Position, Near);
        Assert.Equal(0.3f, arm.Angle, 0.01f);
    }

    [Theory]
    [InlineData(2, 2, -2)]
    [InlineData(0, 3, -3)]
    public void A_rod_keeps_its_length_and_a_string_only_pulls(float shortest, float longest, float restsAt)
    {
        var ball = board.Circle(BodyType.Dynamic, new(0, -2), 0.2f);
        // The ball starts 2 below the anchor. With both limits at 2 it must stay there, and with 0
        // to 3 it falls until the string is tight at 3.
        World.Add(new Rod(World.Ground, ball, default, ball.Position) { Shortest = shortest, Longest = longest });
        board.Run(5);
        Assert.Equal(new(0, restsAt), ball.Position, Near);
    }

    [Fact]
    public void A_rail_stays_on_its_line_between_its_limits()
    {
        var box = board.Box(BodyType.Dynamic, new(1, 0), new(0.5f, 0.5f));
        World.Add(new Rail(World.Ground, box, new(1, 0), new(1, 1)) { Limits = new(-2, 1) });
        var diagonal = new Vector2(1, 1) / MathF.Sqrt(2);
        board.Run(5);
        // Limits count in units of length along the line, whatever the length of the given
        // direction. Two units back from (1, 0) is about (-0.41, -1.41).
        Assert.Equal(new Vector2(1, 0) - 2 * diagonal, box.Position, Near);
        box.GravityScale = -1;
        board.Run(5);
        Assert.Equal(new Vector2(1, 0) + diagonal, box.Position, Near);
        Assert.Equal(0, box.Angle, 0.01f);
    }

    [Fact]
    public void A_joint_that_is_off_or_whose_body_is_gone_lets_go()
    {
        var hung = board.Circle(BodyType.Dynamic, default, 0.2f);
        var joint = World.Add(new Weld(World.Ground, hung, default));
        board.Run(1);
        Assert.Equal(0, hung.Position.Y, 0.01f);
        joint.Enabled = false;
        board.Run(1);
        Assert.True(hung.Position.Y < -4);

        joint.Enabled = true;
        World.Destroy(hung);
        // Destroying a body takes its joint along, and the step that follows must cope with that.
        Assert.Equal(0, World.Joints.Length);
        World.Step(Board.Step);
    }

    [Fact]
    public void Joined_bodies_pass_each_other_unless_told_otherwise()
    {
        World.Gravity = default;
        var a = board.Box(BodyType.Dynamic, default, new(1, 1));
        var b = board.Box(BodyType.Dynamic, new(0.5f, 0), new(1, 1));
        var joint = World.Add(new Rod(a, b, a.Position, b.Position) { Shortest = 0, Longest = 3 });
        // The boxes overlap by half, and the rod allows 0 to 3. A distance still at 0.5 therefore
        // means that they do not collide.
        board.Run(0.5f);
        Assert.Equal(0.5f, b.Position.X - a.Position.X, 0.001f);
        joint.CollideConnected = true;
        board.Run(1);
        Assert.InRange(b.Position.X - a.Position.X, 0.99f, 2);
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.02f;
}
