/*
 * Shows the same rewarded advertisement eight times, timing each showing up to the end of its
 * first frame, and follows how much memory the art sheets hold. Each round closes the
 * advertisement and lets the game settle, so that the next starts from a quiet home again.
 */
using System.Diagnostics;
using Lavafall.Engine;
using Orvane.Monetization;

namespace Lavafall.Bench;

/// From a press on an offer until the advertisement's picture is on the screen, and what pictures hold afterwards.
public static class AdBenchmarks
{
    [Benchmark("ui/ad")]
    public static void WatchAds()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var driver = HomeBenchmarks.OpenHome(data);
        var unit = Content.Asset<RewardVariable>("reward_ad");
        var times = new double[8];
        Benchmarks.Measure("ui/ad: a frame of home", 60, driver.RunFrame, warmUp: 5);
        var (before, most) = (PictureMegabytes(), 0.0);
        for (var i = 0; i < times.Length; i++)
        {
            // The clock covers both the call to Show and the frame after it.
            var start = Stopwatch.GetTimestamp();
            driver.Game.AsGame(() => unit.Context().Show());
            driver.RunFrame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            driver.Run(0.2f);
            // Read while the advertisement is still open; after Escape its pictures may be gone.
            most = double.Max(most, PictureMegabytes());
            driver.Game.InputQueue.Key(Key.Escape);
            driver.Run(2);                              // unused pictures go when the screen has settled
        }
        Benchmarks.Report("ui/ad: until its picture is seen", times, 0);
        Console.WriteLine($"pictures: {before:0.0} MB before, {most:0.0} MB at most, {PictureMegabytes():0.0} MB afterwards");
        Directory.Delete(data, recursive: true);
    }

    static double PictureMegabytes()
    {
        var bytes = 0L;
        foreach (var sheet in Runtime.Current.Art.Sheets) bytes += sheet.Bytes;
        // Decimal megabytes: 2,500,000 bytes give 2.5.
        return bytes / 1e6;
    }
}
