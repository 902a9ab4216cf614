/*
 * Measures frames of an engine that has no content, filled either with ticking components or with
 * tweens. Start makes that engine, and each benchmark creates its objects before the measuring
 * begins, so making them isn't counted.
 */
using Lavafall.Engine;

namespace Lavafall.Bench.Engine;

/// What a frame costs before anything is drawn.
public static class HeartBenchmarks
{
    sealed class Ticking : Component
    {
        int frames;
        /// <summary>
        /// Next to no work, so the time measured is that of reaching the components.
        /// </summary>
        protected internal override void Tick() => frames++;
    }

    [Benchmark("components")]
    public static void ThousandTickingComponents()
    {
        using var game = Start();
        for (var i = 0; i < 1000; i++) new SceneObject("o").AddComponent<Ticking>();
        // A fixed step keeps the game's time independent of how fast the machine is.
        Benchmarks.Measure("1,000 ticking components, a frame", 2000, () => game.Frame(1 / 60f));
    }

    [Benchmark("tweens")]
    public static void FiveHundredTweens()
    {
        using var game = Start();
        for (var i = 0; i < 500; i++)
            Tween.LocalPosition(new SceneObject("o").Transform, new(5, 5, 0),
                new(1) { Cycles = -1, CycleMode = CycleMode.Yoyo });
        Benchmarks.Measure("500 tweens, a frame", 2000, () => game.Frame(1 / 60f));
    }

    /// An engine without content: there is no such folder.
    internal static Runtime Start()
    {
        var folder = Path.Combine(Path.GetTempPath(), "lavafall-bench-without-content");
        return new Runtime(new RuntimeOptions { ContentFolder = folder, DataFolder = folder });
    }
}
