using System.Diagnostics;
using Lavafall.Engine.Drawing;

namespace Lavafall.Bench.Drawing;

/// How long the first start bakes and how long later starts load: everything that a level and the menu need.
public static class ArtBenchmarks
{
    static readonly string[] needed =
        ["pieces", "ui", "rigs", "backdrops/home", "backdrops/castle-wall", "backdrops/cave", "avatars"];

    [Benchmark("drawing/art")]
    public static void FirstAndLaterStarts()
    {
        var cache = Directory.CreateTempSubdirectory("lavafall-art").FullName;
        foreach (var start in (string[])["first", "second", "third"])
        {
            var time = Stopwatch.StartNew();
            var before = GC.GetTotalAllocatedBytes();
            using var art = new ArtLibrary(Samples.ArtFolder, cache);
            art.Prepare(needed);
            Benchmarks.Report($"drawing/art: {start} start, {art.BakedBooks} baked",
                [time.Elapsed.TotalMilliseconds], GC.GetTotalAllocatedBytes() - before);
        }
        Directory.Delete(cache, recursive: true);
    }
}
