using Lavafall.Bench.Engine;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Bench.Framework;

/// What it costs to fill a board from a pool and to take everything back at the end of a level.
public static class PoolBenchmarks
{
    const int Members = 1000;

    sealed class Drop : GameComponent;
    sealed class DropPool : ComponentPool<Drop>;

    sealed class DropFactory : IFactory<Drop>
    {
        public Drop Create() => new SceneObject("drop").AddComponent<Drop>();
    }

    [Benchmark("pool")]
    public static void ThousandMembers()
    {
        using var game = HeartBenchmarks.Start();
        App.Init();
        var pool = new DropPool { Factory = new DropFactory() };
        Benchmarks.Measure("1,000 pooled objects out and back", 100, () =>
        {
            for (var i = 0; i < Members; i++) pool.Request();
            pool.ReturnAll();
        });
    }
}
