/*
 * Opens and closes the shop popup again and again on a bare canvas and reports the slowest frame
 * of each opening, plus the memory allocated. Report runs once before Preload and once after it,
 * on the same container, so the two calls must keep their places around it.
 */
using System.Diagnostics;
using Lavafall.Engine;
using Orvane;
using Orvane.UI;

namespace Lavafall.Bench;

/// The longest frame while a popup opens. The player sees it as a stumble.
public static class PopupBenchmarks
{
    [Benchmark("ui/popup")]
    public static void OpenAPopup()
    {
        using var game = new Runtime(new()
        {
            ContentFolder = Benchmarks.Content,
            DataFolder = Directory.CreateTempSubdirectory("lavafall-").FullName,
        });
        App.Init();
        var canvas = new SceneObject("canvas", isInterface: true);
        canvas.AddComponent<Canvas>();
        var popups = new SceneObject("popups", canvas.Transform).AddComponent<PopupContainer>();
        Report("ui/popup: the longest frame while a popup opens");
        popups.Preload("shop_popup", loadAsync: false);
        Report("ui/popup: the same, preloaded");

        void Report(string name)
        {
            var longest = new double[50];
            var before = GC.GetAllocatedBytesForCurrentThread();
            // The 20 rounds below zero are a warm-up: their times are dropped, and the allocation
            // count starts afresh at round 0.
            for (var i = -20; i < longest.Length; i++)
            {
                if (i == 0) before = GC.GetAllocatedBytesForCurrentThread();
                popups.Push("shop_popup", true);
                // One figure for each opening: frames of 3, 9 and 4 ms would give 9.
                var worst = 0.0;
                for (var frame = 0; frame < 20; frame++)
                {
                    var start = Stopwatch.GetTimestamp();
                    game.Frame(1 / 60f);
                    worst = double.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                }
                popups.Pop(false);
                // Lets the closing pass before the next opening. These frames are not timed, but
                // what they allocate is counted.
                for (var frame = 0; frame < 3; frame++) game.Frame(1 / 60f);
                if (i >= 0) longest[i] = worst;
            }
            // Bytes for one of the 50 openings, from Push to the last frame after Pop, on this
            // thread only.
            Benchmarks.Report(name, longest, (GC.GetAllocatedBytesForCurrentThread() - before) / longest.Length);
        }
    }
}
