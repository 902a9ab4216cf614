/*
 * Opens the profile popup, unfolds its country list and times single frames of it at rest, under
 * the wheel and while thrown. The local Measure repeats a movement and the frames that follow it,
 * while Frame appends each duration to the static list that Measure empties and reports.
 */
using System.Diagnostics;
using System.Linq;
using Lavafall.Engine;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Bench;

/// The list of 242 countries, drawn by OpenGL. Each flag is unpacked when its row first comes into sight.
public static class CountryListBenchmarks
{
    [Benchmark("ui/countries")]
    public static void Scroll()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var driver = HomeBenchmarks.OpenHome(data);
        driver.Game.AsGame(() => Content.Asset<Home>("home").Show("UserProfilePopup"));
        driver.Run(3);
        driver.Tap(driver.Find<FoldingList>().SceneObject);
        driver.Run(1);
        var list = driver.Find<RecyclerView>().ScrollView!;
        // The middle of the list in screen coordinates, so that wheel and finger land on it.
        var at = Canvas.ToScreen(((UIRect)list.Transform).TransformPoint(((UIRect)list.Transform).Rect.Center));

        Measure("at rest", 60, () => { }, 10);
        Measure("turned by the wheel", 60, () => driver.Game.InputQueue.Wheel(at, new(0, -3)), 10);
        Measure("thrown", 12, () =>
        {
            // The finger goes from 150 below the centre value to 150 above it in six steps of 50,
            // and lets go where the last move ended. Those six frames are counted too, so 12
            // throws give 12 * (6 + 60) = 792 durations.
            driver.Game.InputQueue.Press(at - new Vector2(0, 150));
            for (var i = 1; i <= 6; i++)
            {
                driver.Game.InputQueue.Move(at + new Vector2(0, 50 * i - 150));
                Frame();
            }
            driver.Game.InputQueue.Release(at + new Vector2(0, 150));
        }, 60);
        Directory.Delete(data, recursive: true);

        void Measure(string how, int times, Action move, int framesAfter)
        {
            // The list is shared by the three measurements; without this, one would report the
            // frames of another.
            frames.Clear();
            for (var i = 0; i < times; i++)
            {
                move();
                for (var frame = 0; frame < framesAfter; frame++) Frame();
            }
            Benchmarks.Report($"ui/countries: a frame, {how}", [.. frames], 0);
            Console.WriteLine($"  longest {frames.Max():0.0} ms; at {list.VerticalNormalizedPosition:0.00} of the list");
        }

        void Frame()
        {
            var start = Stopwatch.GetTimestamp();
            driver.RunFrame();
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    static readonly List<double> frames = [];
}
