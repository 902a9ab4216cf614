/*
 * Times a recycling list in a sample scene at rest, pulled at two speeds and thrown from end to
 * end. Each measured step moves the list at most once and runs one frame of fixed length.
 */
using Lavafall.Engine;
using Orvane.UI;

namespace Lavafall.Bench;

/// The gallery's list of ten thousand rows: a frame of it must cost no more than one of a short list.
public static class LongListBenchmarks
{
    [Benchmark("ui/long list")]
    public static void Scroll()
    {
        var data = Directory.CreateTempSubdirectory("lavafall-bench-").FullName;
        using var game = GameStart.Start(new()
        {
            ContentFolder = Benchmarks.Content, DataFolder = data,
        }, scene: "samples/long_list");
        game.Frame(Time.FixedDelta);
        var list = game.Scenes.FindFirst<RecyclerView>()!;
        var content = list.ScrollView!.Content;

        Benchmarks.Measure("ui/long list: a frame at rest", 600, () => game.Frame(Time.FixedDelta));
        MeasurePull("slowly, 12 units", 12);
        MeasurePull("fast, 120 units", 120);
        var end = 0;
        Benchmarks.Measure("ui/long list: a jump from end to end", 100, () =>
        {
            // The assignment flips end first and passes on its new value: 1, 0, 1 and so on.
            list.SetNormalizedPosition(end = 1 - end);
            game.Frame(Time.FixedDelta);
        });

        // Moves the content directly, without a finger. The offset adds up, so the fast pull
        // starts where the slow one stopped.
        void MeasurePull(string speed, float way) => Benchmarks.Measure($"ui/long list: pulled {speed} a frame", 600, () =>
        {
            content.AnchoredPosition += new Vector2(0, way);
            game.Frame(Time.FixedDelta);
        });
    }
}
