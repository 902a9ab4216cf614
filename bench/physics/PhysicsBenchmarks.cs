using Lavafall.Engine;
using Lavafall.Engine.Solver;

namespace Lavafall.Bench;

/// Steps of 1/60 s while a board of drops falls over ramps into a tank, and after it has settled.
public static class PhysicsBenchmarks
{
    const float Step = 1 / 60f;
    const int Water = 1, Lava = 2, Thing = 3, Zone = 4, Rope = 5;

    [Benchmark("physics 600 mixed")]
    public static void Mixed() => Run("physics 600 mixed, reports", () => MixedBoard(250, 250));

    /// What running level adds to the step.
    [Benchmark("physics 600 drops")]
    public static void Drops()
    {
        Run("physics 600 drops", () => CircleBoard(600));
        Run("physics 600 drops that flow", () => Flowing(CircleBoard(600)));
    }

    [Benchmark("physics 1500 circles")]
    public static void Circles1500() => Run("physics 1500 circles", () => CircleBoard(1500));

    [Benchmark("physics 3000 circles")]
    public static void Circles3000() => Run("physics 3000 circles", () => CircleBoard(3000));

    static void Run(string name, Func<PhysicsWorld> build)
    {
        var rehearsal = build();
        for (var i = 0; i < 2000; i++) rehearsal.Step(Step);
        var world = build();
        Benchmarks.Measure($"{name}, falling", 370, () => world.Step(Step), warmUp: 30);
        Benchmarks.Measure($"{name}, settled", 300, () => world.Step(Step), warmUp: 800);
    }

    static PhysicsWorld CircleBoard(int count)
    {
        var world = Tank();
        for (var i = 0; i < count; i++) Drop(world, i, Water);
        return world;
    }

    static PhysicsWorld Flowing(PhysicsWorld world)
    {
        foreach (var body in world.Bodies) body.Flows = body.Type == BodyType.Dynamic;
        return world;
    }

    /// Two fluids that react to each other, coins, boxes, ropes with a weight, and a zone that counts.
    static PhysicsWorld MixedBoard(int water, int lava)
    {
        var world = Tank();
        world.Reported[Water, Water] = world.Reported[Lava, Lava] = false;
        world.Touching[Rope, Rope] = false;
        for (var i = 0; i < water + lava; i++) Drop(world, i, i % 30 < 15 ? Water : Lava);
        for (var i = 0; i < 60; i++)
        {
            var body = world.CreateBody(BodyType.Dynamic, new(-3.5f + i % 10 * 0.75f, 15 + i / 10 * 0.7f), i * 0.3f);
            var shape = i % 3 == 0 ? Shape.Box(new(0.5f, 0.5f)) : Shape.Circle(0.2f);
            shape.Layer = Thing;
            body.Add(shape);
        }
        HangRope(world, new(-2, 9.5f));
        HangRope(world, new(1, 9.5f));
        var zone = Shape.Box(new(8, 1));
        zone.IsTrigger = true;
        zone.Layer = Zone;
        world.CreateBody(BodyType.Kinematic, new(0, 2)).Add(zone);
        return world;
    }

    static void HangRope(PhysicsWorld world, Vector2 top)
    {
        var last = world.Ground;
        for (var i = 0; i < 16; i++)
        {
            var link = world.CreateBody(BodyType.Dynamic, top + new Vector2(0.1f + i * 0.2f, 0));
            var shape = i < 15 ? Shape.Capsule(new(-0.08f, 0), new(0.08f, 0), 0.04f) : Shape.Box(new(0.2f, 0.5f));
            shape.Layer = Rope;
            link.Add(shape);
            world.Add(new Hinge(last, link, top + new Vector2(i * 0.2f, 0)));
            last = link;
        }
    }

    static void Drop(PhysicsWorld world, int i, int layer)
    {
        var jitter = i * 7919 % 100 * 0.0001f;
        var body = world.CreateBody(BodyType.Dynamic, new(-3.7f + i % 30 * 0.255f + jitter, 10 + i / 30 * 0.25f));
        body.FixedRotation = true;
        var shape = Shape.Circle(0.12f);
        shape.Friction = 0;
        shape.Layer = layer;
        body.Add(shape);
    }

    static PhysicsWorld Tank()
    {
        var world = new PhysicsWorld { Edge = 200 };
        Wall(world, new(0, -0.5f), new(10, 1), 0);
        Wall(world, new(-4.5f, 30), new(1, 62), 0);
        Wall(world, new(4.5f, 30), new(1, 62), 0);
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var middle = new Vector2(-2.6f + column * 2.6f + row % 2 * 0.6f, 4 + row * 2);
                Wall(world, middle, new(1.2f, 0.2f), row % 2 == 0 ? 0.4f : -0.4f);
            }
        return world;
    }

    static void Wall(PhysicsWorld world, Vector2 middle, Vector2 size, float angle) =>
        world.CreateBody(BodyType.Static, middle, angle).Add(Shape.Box(size));
}
