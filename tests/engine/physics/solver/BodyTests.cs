/*
 * Checks how single bodies react to forces, gravity, changes of type, switching off and values
 * that cannot be computed. Each test sets up bodies on its board, advances the world by steps and
 * compares the outcome with a value worked out by hand. xUnit makes a new instance of the class
 * for each test case, so the board is not shared between them. Tests that need exact speeds turn
 * gravity off first.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine.Tests.Solver;

public class BodyTests
{
    const BodyType Static = BodyType.Static, Kinematic = BodyType.Kinematic, Dynamic = BodyType.Dynamic;

    readonly Board board = new();
    PhysicsWorld World => board.World;

    /// <summary>
    /// A force of 120 on a mass of 2 during 1/60 second gives a speed of 120 / 2 / 60 = 1. The
    /// second step would make it 2 if the force were still acting. The impulse gives 4 / 2 = 2 and
    /// is checked without a step in between.
    /// </summary>
    [Fact]
    public void A_force_acts_for_one_step_and_an_impulse_at_once()
    {
        World.Gravity = default;
        var pushed = board.Circle(Dynamic, default, 0.2f);
        pushed.Mass = 2;
        pushed.AddForce(new(120, 0));
        pushed.AddTorque(0.1f);
        World.Step(Board.Step);
        var spin = pushed.AngularVelocity;
        World.Step(Board.Step);
        Assert.Equal(1, pushed.Velocity.X, 0.001f);
        Assert.True(spin > 0);
        Assert.Equal(spin, pushed.AngularVelocity);

        pushed.AddImpulse(new(0, 4));
        Assert.Equal(2, pushed.Velocity.Y, 0.001f);
    }

    [Theory]
    [InlineData("held")]
    [InlineData("switched off")]
    public void Forces_that_nothing_could_follow_are_not_saved_up(string how)
    {
        // Without gravity, any speed left at the end could come only from the 60 pushes given
        // while the body could not move.
        World.Gravity = default;
        var body = board.Circle(Dynamic, default, 0.2f);
        if (how == "held") body.Type = Static;
        else body.Simulated = false;
        for (var i = 0; i < 60; i++)
        {
            body.AddForce(new(10, 0));
            body.AddTorque(1);
            World.Step(Board.Step);
        }
        (body.Type, body.Simulated) = (Dynamic, true);
        World.Step(Board.Step);
        Assert.Equal((default, 0), (body.Velocity, body.AngularVelocity));
    }

    [Fact]
    public void Gravity_scale_damping_and_fixed_rotation_hold()
    {
        var floating = board.Circle(Dynamic, new(0, 5), 0.2f);
        floating.GravityScale = 0;
        var falling = board.Circle(Dynamic, new(2, 5), 0.2f);
        var slowed = board.Circle(Dynamic, new(4, 5), 0.2f);
        slowed.Damping = 5;
        var upright = board.Box(Dynamic, new(6, 5), new(1, 1));
        upright.FixedRotation = true;
        // The impulse acts half a unit to the right of the centre and would spin the box if its
        // rotation were not fixed.
        upright.AddImpulseAt(new(0, 1), new(6.5f, 5));
        board.Run(1);
        Assert.Equal(new(0, 5), floating.Position);
        // One second of free fall covers 9.81 / 2, so the body ends near 0.095. The tolerance of
        // 0.1 leaves room for the error of stepping.
        Assert.Equal(5 - 9.81f / 2, falling.Position.Y, 0.1f);
        Assert.True(slowed.Position.Y > falling.Position.Y + 2);
        Assert.Equal(0, upright.Angle);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_moving_plate_carries_a_box(bool byPosition)
    {
        var plate = board.Box(Kinematic, default, new(4, 0.3f));
        var box = board.Box(Dynamic, new(0, 0.4f), new(0.5f, 0.5f));
        // The box starts at 0.15 + 0.25 = 0.4, just on top of the plate, and gets half a second to
        // settle before the ride.
        board.Run(0.5f);
        if (!byPosition) plate.Velocity = new(0.5f, 1);
        for (var i = 1; i <= 120; i++)
        {
            // The target advances by 1/60 of the speed per step, so that both cases follow the
            // same path and arrive at (1, 2) after 120 steps. The box then has to be 0.4 above the
            // plate, at 2.4.
            if (byPosition) plate.MoveTo(new Vector2(0.5f, 1) * (i / 60f));
            World.Step(Board.Step);
        }
        Assert.Equal(1, plate.Position.X, 0.001f);
        Assert.Equal(2, plate.Position.Y, 0.001f);
        Assert.Equal(1, box.Position.X, 0.05f);
        Assert.Equal(2.4f, box.Position.Y, 0.02f);

        // With its velocity cleared the plate has to stay where it is, whichever way it was moved
        // before.
        plate.Velocity = default;
        board.Run(0.5f);
        Assert.Equal(2, plate.Position.Y, 0.001f);
    }

    [Fact]
    public void Moving_the_whole_board_away_hurls_nothing()
    {
        var plate = board.Box(Kinematic, default, new(4, 0.3f));
        var ball = board.Circle(Dynamic, new(0, 0.35f), 0.2f);
        board.Run(0.2f);
        // Twenty units in a single step amount to 1200 units per second. Friction must not hand
        // that speed to the ball lying on the plate.
        plate.MoveTo(new(20, 0));
        World.Step(Board.Step);
        Assert.Equal(20, plate.Position.X);
        Assert.Equal(0, ball.Velocity.X, 0.01f);
    }

    [Fact]
    public void The_type_changes_while_it_runs()
    {
        board.Floor();
        var body = board.Box(Static, new(0, 3), new(0.5f, 0.5f));
        board.Run(0.5f);
        Assert.Equal(3, body.Position.Y);
        body.Type = Dynamic;
        board.Run(2);
        // Half the height of the box is 0.25, so this is its place at rest on the floor. Rising at
        // 1 for one second then takes it to 1.25.
        Assert.Equal(0.25f, body.Position.Y, 0.01f);
        body.Type = Kinematic;
        body.Velocity = new(0, 1);
        board.Run(1);
        Assert.Equal(1.25f, body.Position.Y, 0.02f);
    }

    [Fact]
    public void Switched_off_it_forgets_its_velocity()
    {
        var body = board.Circle(Dynamic, new(0, 3), 0.2f);
        board.Run(1);
        var place = body.Position;
        body.Simulated = false;
        board.Run(1);
        Assert.Equal(place, body.Position);
        body.Simulated = true;
        // This is read before the next step, so the second of falling must already be forgotten
        // here and not merely be overwritten by the solver.
        Assert.Equal(default, body.Velocity);
        World.Step(Board.Step);
        Assert.True(body.Position.Y < place.Y);
    }

    [Fact]
    public void What_falls_out_of_the_board_leaves_silently()
    {
        var body = board.Circle(Dynamic, new(0, 0), 0.2f);
        // Six seconds of free fall would reach about -177. By -60 the speed is about 34, or 0.57
        // per step, so a body switched off on passing -60 stops before -61.
        board.Run(6);
        Assert.False(body.Simulated);
        Assert.InRange(body.Position.Y, -61, -60);
    }

    [Fact]
    public void A_lopsided_body_turns_around_its_centre_of_mass()
    {
        World.Gravity = default;
        // The two equal boxes have their common centre at (0.5, 0) in the body, which is (1.5, 1)
        // in the world. Half a turn around it takes the body's origin from (1, 1) to (2, 1).
        var hammer = World.CreateBody(Dynamic, new(1, 1));
        hammer.Add(Shape.Box(new(1, 1), new(2, 0)));
        hammer.Add(Shape.Box(new(1, 1), new(-1, 0)));
        hammer.AngularVelocity = 1;
        board.Run(MathF.PI);
        Assert.Equal(2, hammer.Position.X, 0.02f);
        Assert.Equal(1, hammer.Position.Y, 0.02f);
    }

    [Fact]
    public void A_ball_bounces_to_its_share_of_the_height()
    {
        board.Floor();
        var ball = board.Circle(Dynamic, new(0, 2), 0.25f);
        ball.Shapes[0].Bounce = 0.5f;
        // The fall of 1.75 takes about 0.6 seconds. Measuring starts just after the impact,
        // otherwise the fall itself would count as the top.
        board.Run(0.62f);
        var top = 0f;
        for (var i = 0; i < 40; i++)
        {
            World.Step(Board.Step);
            top = MathF.Max(top, ball.Position.Y - 0.25f);
        }
        // Half the speed gives a quarter of the height, because height grows with the square of
        // speed.
        Assert.Equal(1.75f / 4, top, 0.06f);
    }

    /// <summary>
    /// Pairs a word that the error message must contain with a change that must be refused. The
    /// changes run one after another on the same body, so a refused one must leave nothing behind.
    /// </summary>
    static readonly (string About, Action<Body> Change)[] refused =
    [
        ("position", body => body.Position = new(float.NaN, 0)),
        ("velocity", body => body.Velocity = new(0, float.PositiveInfinity)),
        ("angle", body => body.Angle = float.NaN),
        ("mass", body => body.Mass = 0),
        ("mass", body => body.Mass = -1),
        ("force", body => body.AddForce(new(float.NaN, 0))),
        ("impulse", body => body.AddImpulse(new(0, float.NaN))),
        ("target position", body => body.MoveTo(new(float.NaN, 0))),
        ("radius", body => body.Shapes[0].SetCircle(0)),
        ("radius", body => body.Shapes[0].SetCapsule(default, new(1, 0), float.NaN)),
        ("width", body => body.Shapes[0].SetBox(new(0, 1))),
        ("not convex", body => body.Shapes[0].SetPolygon([new(0, 0), new(2, 0), new(0.5f, 0.5f), new(0, 2)])),
        ("no area", body => body.Shapes[0].SetPolygon([new(0, 0), new(1, 0), new(2, 0)])),
        ("two different points", body => body.Shapes[0].SetChain([new(1, 1), new(1, 1)])),
        ("layer", body => body.Shapes[0].Layer = 32),
    ];

    [Fact]
    public void What_cannot_be_computed_is_refused_by_name()
    {
        var body = board.Circle(Dynamic, default, 0.2f);
        // Both owners are set because some changes fail on the body and others on its shape, and
        // either message has to begin with the owner.
        body.Owner = body.Shapes[0].Owner = "coin 7";
        foreach (var (about, change) in refused)
        {
            // Assert.Throws wants exactly this type. A derived one such as
            // ArgumentOutOfRangeException would fail the test.
            var error = Assert.Throws<ArgumentException>(() => change(body));
            Assert.StartsWith("coin 7", error.Message);
            Assert.Contains(about, error.Message);
            // The radius of 0.2 must still give a width of 0.4, also after the refused changes of
            // form.
            Assert.Equal(0.4f, Queries.Bounds(body.Shapes[0]).Width, 0.001f);
        }
    }
}
