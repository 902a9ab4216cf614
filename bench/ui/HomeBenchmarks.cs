/*
 * Times frames of the home screen, first at rest and then while a finger swipes between its pages.
 * OpenHome is also the way in for other benchmarks: it writes the saved state, starts the game on
 * an offscreen OpenGL picture and returns once loading is over.
 */
using System.Diagnostics;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// Home's row of pages under a finger, drawn by OpenGL: whoever swipes must not see it stumble.
public static class HomeBenchmarks
{
    [Benchmark("ui/home")]
    public static void Swipe()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var driver = OpenHome(data);
        Benchmarks.Measure("ui/home: a frame at rest", 300, driver.RunFrame);

        var frames = new List<double>();
        for (var i = 0; i < 12; i++)
        {
            // Two swipes one way, two back, so each group of four ends on the page where it began.
            var way = i % 4 < 2 ? 0.6f : -0.6f;             // to the rooms and back
            var from = new Vector2(540, 700);
            driver.Game.InputQueue.Press(from);
            for (var frame = 0; frame < 40; frame++)
            {
                // Reaches the full way, 0.6 of the screen's width, in frame 14. Frame 15 releases
                // at that same point, and the other 24 frames show the page settling.
                var at = from + new Vector2(way * Screen.Width * int.Min(frame + 1, 15) / 15, 0);
                if (frame < 15) driver.Game.InputQueue.Move(at);
                if (frame == 15) driver.Game.InputQueue.Release(at);
                var start = Stopwatch.GetTimestamp();
                driver.RunFrame();
                // The first four swipes, one full round, only warm up. The other eight give 320
                // durations.
                if (i >= 4) frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        Benchmarks.Report("ui/home: a frame of a swipe", [.. frames], 0);
        Directory.Delete(data, recursive: true);
    }

    /// <summary>
    /// The folder must exist, and the file must be written before the game starts. The level is
    /// stored counting from zero: 12 is written as "11". The caller disposes the driver.
    /// </summary>
    internal static GameDriver OpenHome(string data, int level = 12)
    {
        // Nothing opens by itself.
        File.WriteAllText(Path.Combine(data, "masterdata_0.json"), $$"""
            { "current_level_index": "{{level - 1}}", "user_agree_privacy": "true", "chess_towerkeyIsFirstOpen": "true",
              "daily_show_time": "\"{{DateTime.Now:s}}\"", "IS_SHOW_TUTORIAL_DECOR": "true", "IS_SHOW_TUTORIAL_KINGDOM": "true" }
            """);
        var driver = new GameDriver(GameStart.Start(new()
        {
            ContentFolder = Benchmarks.Content, DataFolder = data, Picture = PictureMode.OffscreenGl,
        }));
        // Pictures are unpacked beside the game, in real time.
        while (!GameStart.Ready.IsCompleted)
        {
            // Frames go on while waiting, and the sleep gives the unpacking real time.
            driver.RunFrame();
            Thread.Sleep(5);
        }
        driver.Run(2);
        return driver;
    }
}
