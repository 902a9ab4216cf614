using Lavafall.Engine;

namespace Lavafall.Bench;

/// The same board as scene objects: what the way from transforms to bodies and back adds, and telling of contacts.
public static class SceneBenchmarks
{
    /// Listens as the fluids of a level do.
    sealed class Ear : Component
    {
        internal static int Heard;
        protected internal override void OnContactEnter(Contact contact) => Heard++;
    }

    [Benchmark("physics scene")]
    public static void Mixed()
    {
        Run("physics scene, 600 mixed, all listen, falling", warmUp: 30, steps: 370);
        Run("physics scene, 600 mixed, all listen, settled", warmUp: 1200, steps: 300);
        Run("physics scene, 600 mixed, nobody listens, settled", warmUp: 1200, steps: 300, listen: false);
        Run("physics scene, frames of the whole game, settled", warmUp: 1200, steps: 300, wholeFrames: true);
    }

    [Benchmark("physics rays")]
    public static void Rays()
    {
        using var game = Board(listen: false);
        game.Frame(Clock.FixedStep);
        var hits = new List<RayHit>();
        Benchmarks.Measure("50 rays through 600 objects", 500, () =>
        {
            for (var i = 0; i < 50; i++)
                Physics.RaycastAll(new(-4, 10 + i * 0.1f), Vector2.UnitX, 8, LayerMask.Everything, hits);
        });
    }

    static void Run(string name, int warmUp, int steps, bool listen = true, bool wholeFrames = false)
    {
        using var game = Board(listen);
        game.Frame(Clock.FixedStep);
        Benchmarks.Measure(name, steps, wholeFrames ? () => game.Frame(Clock.FixedStep) : game.Physics.Step, warmUp);
    }

    static Runtime Board(bool listen)
    {
        var game = Engine.HeartBenchmarks.Start();
        Wall(new(0, -0.5f), new(10, 1), 0);
        Wall(new(-4.5f, 30), new(1, 62), 0);
        Wall(new(4.5f, 30), new(1, 62), 0);
        for (var i = 0; i < 9; i++)
            Wall(new(-2.6f + i % 3 * 2.6f + i / 3 % 2 * 0.6f, 4 + i / 3 * 2), new(1.2f, 0.2f), i / 3 % 2 == 0 ? 23 : -23);
        var slippery = new PhysicsMaterial(0, 0);
        for (var i = 0; i < 540; i++)
        {
            var drop = Thing(new(-3.7f + i % 30 * 0.255f + i * 7919 % 100 * 0.0001f, 10 + i / 30 * 0.25f), 0.12f, listen);
            drop.GetComponent<RigidBody>()!.FixedRotation = true;
            drop.GetComponent<Collider>()!.Material = slippery;
        }
        for (var i = 0; i < 60; i++) Thing(new(-3.5f + i % 10 * 0.75f, 15 + i / 10 * 0.7f), 0.2f, listen);
        return game;
    }

    static SceneObject Thing(Vector2 at, float radius, bool listen)
    {
        var thing = new SceneObject("thing");
        thing.Transform.Position = new(at, 0);
        thing.AddComponent<RigidBody>();
        thing.AddComponent<CircleCollider>().Radius = radius;
        if (listen) thing.AddComponent<Ear>();
        return thing;
    }

    static void Wall(Vector2 middle, Vector2 size, float turn)
    {
        var wall = new SceneObject("wall");
        wall.Transform.Position = new(middle, 0);
        wall.Transform.Turn = turn;
        wall.AddComponent<BoxCollider>().Size = size;
    }
}
