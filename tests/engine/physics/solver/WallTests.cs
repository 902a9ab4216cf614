/*
 * Throws fast bullets, a pile of drops and random changes at walls and checks that everything
 * stays on its side. The random test also plays each seed twice and compares a number built from
 * contacts and positions, which shows whether a world repeats exactly. Another test measures that
 * a settled world allocates no memory in its steps. Boards are made inside the tests, because some
 * need more than one.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine.Tests.Solver;

/// Nothing passes a wall, whatever is thrown at it, and equal boards behave equally.
public class WallTests
{
    const float Inside = 5;

    [Fact]
    public void The_fastest_things_stop_at_an_edge_without_thickness()
    {
        for (var shot = 0; shot < 400; shot++)
        {
            var board = new Board();
            board.World.Gravity = default;
            board.With(Shape.Chain([new(-5, 0), new(5, 0)]), BodyType.Static, default);
            var start = new Vector2(shot * 0.005f - 1, 2 + shot * 0.0035f);
            // Even shots are circles and odd ones are boxes. The shot number is also the box's
            // angle in radians, so the boxes arrive with ever different corners first.
            var bullet = shot % 2 == 0
                ? board.Circle(BodyType.Dynamic, start, 0.12f)
                : board.Box(BodyType.Dynamic, start, new(0.2f, 0.2f), shot);
            // At 25 units per second a bullet covers 0.42 per step, more than its own width. It
            // could jump over the edge if only the places after each step were compared.
            bullet.Velocity = new(shot % 7 - 3, shot % 3 == 0 ? -10 : -25);
            board.Run(1);
            Assert.True(bullet.Position.Y > 0, $"Shot {shot} passed and is at {bullet.Position}.");
        }
    }

    [Fact]
    public void A_pin_pulled_under_600_drops_takes_none_of_them_along()
    {
        var board = new Board();
        board.Floor();
        board.Box(BodyType.Static, new(-2.15f, 15), new(0.3f, 30));
        board.Box(BodyType.Static, new(2.15f, 15), new(0.3f, 30));
        var pin = board.Box(BodyType.Kinematic, new(0, 4), new(4.6f, 0.3f));
        var drops = new List<Body>();
        // The 600 drops fill 43 rows, so the lowest ones carry a high pile when the pin is pulled.
        for (var i = 0; i < 600; i++) drops.Add(board.Drop(new(-1.75f + i % 14 * 0.26f, 4.4f + i / 14 * 0.26f)));
        board.Run(3);
        Assert.All(drops, drop => Assert.True(drop.Position.Y > 4.1f, $"A drop leaked to {drop.Position}."));

        for (var i = 1; i <= 60; i++)
        {
            // The pin moves 0.33 per step, or about 20 units per second. Its left end starts at
            // -2.3 and passes the right wall's inner face at x = 2 in step 14.
            pin.MoveTo(new(i * 0.33f, 4));
            board.World.Step(Board.Step);
        }
        board.Run(6);
        // The walls' inner faces are at -2 and 2 and the floor is at 0. A drop beyond them was
        // dragged or pressed through.
        Assert.All(drops, drop =>
            Assert.True(drop.Position is { X: > -2 and < 2, Y: > 0.1f }, $"A drop got out to {drop.Position}."));
    }

    [Fact]
    public void A_settled_step_allocates_nothing()
    {
        var board = new Board();
        board.Floor();
        for (var i = 0; i < 50; i++) board.Circle(BodyType.Dynamic, new(i % 10 * 0.5f, 1 + i / 10), 0.2f);
        board.Rope(10, 5);
        // Ten seconds let the bodies settle and the world's buffers grow before the measurement.
        board.Run(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        board.Run(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(38)]
    public void Random_worlds_stay_sound_and_repeat_exactly(int seed) =>
        Assert.Equal(PlayRandomly(seed), PlayRandomly(seed));

    /// Gives back a number that depends on the place of every body after every step.
    static long PlayRandomly(int seed)
    {
        var chance = new Random(seed);
        var board = new Board();
        var world = board.World;
        // The walls are 0.3 thick and their centres lie 0.15 beyond Inside, which puts the inner
        // faces exactly at 5. A length of 12 closes the corners.
        board.Box(BodyType.Static, new(0, -Inside - 0.15f), new(12, 0.3f));
        board.Box(BodyType.Static, new(0, Inside + 0.15f), new(12, 0.3f));
        board.Box(BodyType.Static, new(-Inside - 0.15f, 0), new(0.3f, 12));
        board.Box(BodyType.Static, new(Inside + 0.15f, 0), new(0.3f, 12));
        var bodies = new List<Body>();
        long trace = 0;
        for (var step = 0; step < 3000; step++)
        {
            if (bodies.Count < 120 && step % 4 == 0)
                bodies.Add(board.With(AnyShape(chance), AnyType(chance), Place(chance)));
            // Runs before the step, so that the solver meets the change at once. Destroying bodies
            // can bring the count down again, so it is checked every time.
            if (bodies.Count > 1) ChangeSomething(world, bodies, chance);
            world.Step(Board.Step);
            foreach (var contact in world.Contacts) trace = trace * 31 + (int)contact.Phase;
            foreach (var body in bodies)
            {
                var place = body.Center;
                var isInside = MathF.Abs(place.X) < Inside && MathF.Abs(place.Y) < Inside;
                Assert.True(isInside, $"Seed {seed}, step {step}: {body} with {body.Velocity} left the room.");
                // Takes the exact bits, so that even the smallest difference between two runs
                // shows. Multiplying by 31 makes the order count, and an overflow simply wraps
                // around.
                trace = trace * 31 + BitConverter.SingleToInt32Bits(place.X) + BitConverter.SingleToInt32Bits(place.Y);
            }
        }
        return trace;
    }

    /// <summary>
    /// Makes one random change to one body. How many numbers are drawn depends on the case, so
    /// adding or removing a draw changes everything that follows for a seed.
    /// </summary>
    static void ChangeSomething(PhysicsWorld world, List<Body> bodies, Random chance)
    {
        var body = bodies[chance.Next(bodies.Count)];
        // This can be the same body. The cases that need two then do not match, and as there is no
        // default, nothing happens in that step.
        var other = bodies[chance.Next(bodies.Count)];
        var shape = body.Shapes[0];
        if (body.Type == BodyType.Kinematic)
            body.MoveTo(Vector2.Lerp(body.Position, Place(chance), 0.1f), chance.Next(7));
        switch (chance.Next(17))
        {
            case 0: body.Simulated = !body.Simulated; break;
            // Dynamic bodies are never made triggers, because a trigger is not held back by walls
            // and would leave the room.
            case 1: shape.IsTrigger = !shape.IsTrigger && body.Type != BodyType.Dynamic; break;
            case 2: shape.Layer = chance.Next(32); break;
            // Up to 40 units per second along each axis, or 0.67 per step, which is more than
            // twice the thickness of a wall. Other types get no speed, since nothing would stop
            // them at a wall.
            case 3: body.Velocity = body.Type == BodyType.Dynamic ? Place(chance) * 10 : default; break;
            case 4 when body.Type == BodyType.Dynamic: body.AddImpulseAt(Place(chance) * 10, Place(chance)); break;
            case 5: body.AngularVelocity = chance.Next(-50, 50); break;
            case 6: body.AddForce(Place(chance) * 100); break;
            case 7: body.Mass = 0.01f + chance.NextSingle() * 5; break;
            case 8: body.Position = Place(chance); break;
            case 9 when body != other:
                world.Add(new Hinge(body, other, body.Position) { Limits = new(0, 1) });
                break;
            case 10 when body != other: world.Add(new Rod(body, other, body.Position, other.Position)); break;
            case 11 when world.Joints.Length > 0: world.Remove(world.Joints[0]); break;
            case 12 when body != other: shape.Ignore(other.Shapes[0], chance.Next(2) == 0); break;
            case 13: body.FixedRotation = !body.FixedRotation; break;
            case 14:
                body.Stop();
                (body.Type, shape.IsTrigger) = (AnyType(chance), false);
                break;
            // The body must leave the list too, or later steps would go on changing and checking a
            // destroyed one.
            case 15 or 16:
                world.Destroy(body);
                bodies.Remove(body);
                break;
        }
    }

    /// <summary>
    /// Of eight equal chances one gives a static body, one a kinematic body and six a dynamic one.
    /// </summary>
    static BodyType AnyType(Random chance) =>
        chance.Next(8) switch { 0 => BodyType.Static, 1 => BodyType.Kinematic, _ => BodyType.Dynamic };

    /// <summary>
    /// Both coordinates lie between -4 and 4, at least one unit from the walls. The largest form
    /// from AnyShape reaches about 0.67 from its origin, so new bodies start clear of them.
    /// </summary>
    static Vector2 Place(Random chance) => new(chance.NextSingle() * 8 - 4, chance.NextSingle() * 8 - 4);

    static Shape AnyShape(Random chance)
    {
        // The size lies between 0.1 and 0.6.
        var size = 0.1f + chance.NextSingle() * 0.5f;
        return chance.Next(5) switch
        {
            0 => Shape.Circle(size / 2),
            1 => Shape.Box(new(size, 0.1f + chance.NextSingle() * 0.5f)),
            2 => Shape.Capsule(new(-size / 2, 0), new(size / 2, 0), 0.05f + size / 8),
            3 => Shape.Polygon([new(0, size), new(-size, -size / 2), new(size, -size / 2)]),
            _ => Shape.Circle(0.12f),
        };
    }
}
