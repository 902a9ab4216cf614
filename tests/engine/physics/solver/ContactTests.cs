/*
 * Checks which pairs of shapes report a contact, in which phase and with what data. The tests
 * bring two bodies together, step the world and read World.Contacts, which holds the reports of
 * the latest step. Enter, Stay and Exit follow from comparing one step with the one before, so
 * several tests need a first step before the change they are about. Layers, triggers and force
 * masks decide whether a pair is reported and whether it pushes.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine.Tests.Solver;

public class ContactTests
{
    const BodyType Static = BodyType.Static, Kinematic = BodyType.Kinematic, Dynamic = BodyType.Dynamic;

    readonly Board board = new();
    PhysicsWorld World => board.World;

    /// <summary>
    /// At least one of the two must not be static for the pair to be seen. Being a trigger does not
    /// change that.
    /// </summary>
    [Theory]
    [InlineData(Dynamic, false, Dynamic, false, true)]
    [InlineData(Dynamic, false, Static, false, true)]
    [InlineData(Dynamic, false, Kinematic, true, true)]
    [InlineData(Dynamic, true, Dynamic, true, true)]
    [InlineData(Kinematic, true, Kinematic, true, true)]
    [InlineData(Kinematic, false, Kinematic, false, true)]
    [InlineData(Kinematic, false, Static, false, true)]
    [InlineData(Kinematic, true, Static, true, true)]
    [InlineData(Static, true, Static, true, false)]
    [InlineData(Static, false, Static, false, false)]
    public void Who_meets_whom(BodyType typeA, bool triggerA, BodyType typeB, bool triggerB, bool seen)
    {
        World.Gravity = default;
        var a = board.Box(typeA, new(0, 0), new(1, 1));
        // The circle begins at 0.9 - 0.5 = 0.4 and the box ends at 0.5, so they overlap by 0.1 and
        // the contact point is expected around 0.45.
        var b = board.Circle(typeB, new(0.9f, 0), 0.5f);
        a.Shapes[0].IsTrigger = triggerA;
        b.Shapes[0].IsTrigger = triggerB;
        World.Step(Board.Step);

        Assert.Equal(seen ? 1 : 0, World.Contacts.Length);
        if (!seen) return;
        var contact = World.Contacts[0];
        Assert.Equal(ContactPhase.Enter, contact.Phase);
        Assert.Equal(triggerA || triggerB, contact.IsTrigger);
        Assert.True(contact.PointCount > 0);
        Assert.Equal(0.45f, contact.Point0.X, 0.1f);
        // The normal points from A to B. The test does not rely on which shape becomes A, so it
        // turns the expected sign around when the box is B.
        Assert.Equal(contact.A == a.Shapes[0] ? 1 : -1, contact.Normal.X, 0.01f);
    }

    /// Each change comes while the two touch. The last column says what the next step reports.
    [Theory]
    [InlineData("nothing", "Stay")]
    [InlineData("move away", "Exit, apart")]
    [InlineData("switch the shape off", "Exit")]
    [InlineData("switch the body off", "Exit")]
    [InlineData("destroy the body", "Exit")]
    [InlineData("remove the shape", "Exit")]
    [InlineData("ignore the pair", "Exit")]
    [InlineData("to a layer that does not touch", "Exit")]
    [InlineData("to another layer", "Enter Exit")]
    [InlineData("switch the shape off and on", "Enter Exit")]
    [InlineData("switch the body off and on", "Enter Exit")]
    [InlineData("grow", "Stay")]
    [InlineData("shrink", "Exit, apart")]
    public void Only_moving_apart_is_a_real_exit(string change, string expected)
    {
        World.Gravity = default;
        // Must be set before the first step. It has no effect until the ball changes from layer 0
        // to layer 7.
        World.Touching[0, 7] = false;
        var zone = board.Box(Kinematic, default, new(1, 1));
        var ball = board.Circle(Dynamic, new(0.9f, 0), 0.5f);
        var shape = ball.Shapes[0];
        zone.Shapes[0].IsTrigger = true;
        // This step makes the two touch, so that the next one has something to stay with or to
        // leave.
        World.Step(Board.Step);
        switch (change)
        {
            case "move away": ball.Position = new(5, 0); break;
            case "switch the shape off": shape.Enabled = false; break;
            case "switch the body off": ball.Simulated = false; break;
            case "destroy the body": World.Destroy(ball); break;
            case "remove the shape": ball.Remove(shape); break;
            case "ignore the pair": shape.Ignore(zone.Shapes[0]); break;
            case "to a layer that does not touch": shape.Layer = 7; break;
            case "to another layer": shape.Layer = 3; break;
            // A tuple assignment writes from left to right, so the shape goes off and on again
            // before the next step. The old contact ends and a new one begins, both in the same
            // report.
            case "switch the shape off and on": (shape.Enabled, shape.Enabled) = (false, true); break;
            case "switch the body off and on": (ball.Simulated, ball.Simulated) = (false, true); break;
            case "grow": shape.SetCircle(0.6f); break;
            case "shrink": shape.SetCircle(0.1f); break;
        }
        World.Step(Board.Step);
        var seen = new List<string>();
        // MovedApart is expected only where the forms really part, as with the move to x = 5 or
        // the radius of 0.1. An exit caused by a switch, a layer or a removal must not claim it.
        foreach (var contact in World.Contacts) seen.Add(contact.Phase + (contact.MovedApart ? ", apart" : ""));
        Assert.Equal(expected, string.Join(" ", seen));
        // An Enter or Exit is reported for one step. After that there is Stay or nothing.
        World.Step(Board.Step);
        foreach (var contact in World.Contacts) Assert.Equal(ContactPhase.Stay, contact.Phase);
    }

    [Fact]
    public void A_landing_reports_speed_and_rests_without_new_reports()
    {
        board.Floor();
        var ball = board.Circle(Dynamic, new(0, 2), 0.25f);
        var phases = new List<ContactPhase>();
        var speed = 0f;
        for (var i = 0; i < 300; i++)
        {
            World.Step(Board.Step);
            foreach (var contact in World.Contacts)
            {
                if (contact.Phase == ContactPhase.Stay) continue;
                phases.Add(contact.Phase);
                // The relative velocity is that of B seen from A. The sign is turned when the ball
                // is A, so that falling is negative in both cases.
                speed = contact.RelativeVelocity.Y * (contact.B == ball.Shapes[0] ? 1 : -1);
                Assert.True(contact.Impulse > 0);
            }
        }
        // One entry over five seconds means that the resting ball neither lost its contact nor
        // began a new one. Its speed on landing after a fall of 1.75 is about 5.86.
        Assert.Equal([ContactPhase.Enter], phases);
        Assert.Equal(-MathF.Sqrt(2 * 9.81f * 1.75f), speed, 0.3f);
    }

    /// A dead character lets stones fall through, and they still know that they met.
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Without_force_the_contact_is_still_seen(bool sends, bool takes)
    {
        var floor = board.Floor();
        var stone = board.Circle(Dynamic, new(0, 0.3f), 0.25f);
        stone.Shapes[0].Layer = 4;
        // The masks hold one bit per layer. Clearing bit 4 on the floor matches the stone's layer
        // 4, and either side alone is enough to let the stone through.
        if (!sends) floor.Shapes[0].SendsForceTo &= ~(1u << 4);
        if (!takes) floor.Shapes[0].TakesForceFrom &= ~(1u << 4);
        var seen = false;
        for (var i = 0; i < 60; i++)
        {
            World.Step(Board.Step);
            foreach (var contact in World.Contacts) seen |= contact is { Phase: ContactPhase.Enter, IsTrigger: false };
        }
        Assert.True(seen);
        // Free fall for one second ends near -4.6, well below the floor, whose underside is at -1.
        Assert.True(stone.Position.Y < -2);
    }

    [Fact]
    public void A_chain_is_one_thing_that_is_met_once()
    {
        board.With(Shape.Chain([new(-3, 0), new(-1, 0), new(0, 0), new(1, 0), new(3, 0)]), Static, default);
        var ball = board.Circle(Dynamic, new(-2, 0.3f), 0.3f);
        ball.Velocity = new(2, 0);
        var enters = 0;
        for (var i = 0; i < 120; i++)
        {
            World.Step(Board.Step);
            // Exits count as well, so a total of 1 proves that the ball did not let go of the
            // chain at a join and meet it again.
            foreach (var contact in World.Contacts) enters += contact.Phase == ContactPhase.Stay ? 0 : 1;
        }
        Assert.Equal(1, enters);
        Assert.True(ball.Position.X > 0.3f, "The ball was to roll over the joins.");
        Assert.Equal(0.3f, ball.Position.Y, 0.01f);
    }

    [Fact]
    public void Reports_between_quiet_layers_are_left_out()
    {
        World.Reported[0, 0] = false;
        board.Floor();
        // The ball reaches 0.05 into the floor, so the pair does touch and the empty list comes
        // from the layers alone.
        board.Circle(Dynamic, new(0, 0.2f), 0.25f);
        World.Step(Board.Step);
        Assert.Equal(0, World.Contacts.Length);
    }
}
