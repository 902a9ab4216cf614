/*
 * Measures a thousand game components in one engine, first as they tick, then as 300 of them are
 * switched off and on. App.Init runs before the first component is made, and the second
 * measurement uses the objects of the first.
 */
using Lavafall.Bench.Engine;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Bench.Framework;

/// What the loop hub costs with a full board.
public static class HubBenchmarks
{
    const int Components = 1000, Fluid = 300;

    sealed class Ticking : GameComponent
    {
        int frames;
        protected internal override void Tick() => frames++;
    }

    [Benchmark("hub")]
    public static void ThousandTickingComponents()
    {
        using var game = HeartBenchmarks.Start();
        App.Init();
        var all = new Ticking[Components];
        for (var i = 0; i < Components; i++) all[i] = new SceneObject("o").AddComponent<Ticking>();
        Benchmarks.Measure("1,000 game components, a frame", 2000, () => game.Frame(1 / 60f));
        Benchmarks.Measure("300 of them switched off and on", 200, () =>
        {
            // All go off before the first comes back, and each run ends with the thousand active
            // again, as the next one expects.
            for (var i = 0; i < Fluid; i++) all[i].SceneObject.SetActive(false);
            for (var i = 0; i < Fluid; i++) all[i].SceneObject.SetActive(true);
        });
    }
}
