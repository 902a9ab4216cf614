using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Drawing;

/// Shows one level after the other and tells which take longer to draw than the slowest of the first twenty, or 100 ms
/// from the press of the button to their first picture: `frames` with all 200, `frames 43,90-99` with these and the first
/// twenty. Those that come near the limit are shown again and again in turn, so that other work on the machine hits all
/// of them alike. On a busy one the processor time, on all cores, tells more than the clock.
static class LevelFrames
{
    const int Yardsticks = 20, Levels = 200;
    const int FramesToSettle = 180, Frames = 30, MoreRounds = 4;
    const double LongestLoad = 100;

    /// One noisy round may show a level so much faster than it is.
    const double Near = 0.8;

    [Command("frames", "[LEVELS]", "which levels take longer to draw or to load than the first twenty")]
    internal static void Run(string[] words)
    {
        var wanted = words.Length > 0 ? words[0].Split(',').SelectMany(Range) : Enumerable.Range(1, Levels);
        Compare([.. Enumerable.Range(1, Yardsticks).Union(wanted).Order().Select(static number => new Level(number))]);

        static IEnumerable<int> Range(string text)
        {
            var ends = text.Split('-').Select(static end => int.Parse(end, CultureInfo.InvariantCulture)).ToArray();
            return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
        }
    }

    static void Compare(Level[] levels)
    {
        using var game = FrameBenchmarks.StartLevel(Yardsticks);
        foreach (var level in levels) level.Show(game);
        var (clock, processor) = (Limit(ByClock), Limit(ByProcessor));
        var close = Array.FindAll(levels, level => level.Clock > clock * Near || level.Processor > processor * Near);
        for (var round = 0; round < MoreRounds; round++)
            foreach (var level in close) level.Show(game);

        Console.WriteLine($"{"",-12}{"a frame",12}{"processor",12}{"allocated",12}{"loading",12}");
        foreach (var level in levels.OrderByDescending(ByClock)) Console.WriteLine(level);
        Judge("by the clock", ByClock);
        Judge("in processor time", ByProcessor);
        Console.WriteLine($"{LongestLoad} ms or more to load: {Names(static level => level.Loading >= LongestLoad)}");

        static double ByClock(Level level) => level.Clock;
        static double ByProcessor(Level level) => level.Processor;
        double Limit(Func<Level, double> time) => levels.Where(static level => level.Number <= Yardsticks).Max(time);

        void Judge(string how, Func<Level, double> time)
        {
            var limit = Limit(time);
            Console.WriteLine($"Longer to draw than the slowest of the first {Yardsticks}, {limit:0.00} ms {how}: "
                + Names(level => time(level) > limit));
        }

        string Names(Func<Level, bool> isMeant) =>
            string.Join(", ", levels.Where(isMeant).Select(static level => $"{level.Number}").DefaultIfEmpty("none"));
    }

    sealed class Level(int number)
    {
        readonly List<double> times = [], processorTimes = [];
        long allocated;

        internal int Number => number;
        internal double Clock => FrameBenchmarks.Median(times);
        internal double Processor => FrameBenchmarks.Median(processorTimes);

        /// From the press of the button to the first picture, when the player came from the level before it.
        internal double Loading { get; private set; }

        internal void Show(Runtime game)
        {
            var isNext = Content.Asset<IntVariable>("current_level_index").Value == number - 2;
            var loading = Load(game);
            if (isNext && times.Count == 0) Loading = loading;
            for (var i = 0; i < FramesToSettle; i++) FrameBenchmarks.Frame(game);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Frames; i++)
            {
                var processor = Environment.CpuUsage.TotalTime;
                times.Add(FrameBenchmarks.Frame(game));
                processorTimes.Add((Environment.CpuUsage.TotalTime - processor).TotalMilliseconds);
            }
            allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        }

        double Load(Runtime game)
        {
            var index = Content.Asset<IntVariable>("current_level_index");
            index.Value = number - 2;
            var start = Stopwatch.GetTimestamp();
            game.AsGame(game.Scenes.FindFirst<GameplayController>()!.OnButtonSkipByAdClicked);
            do FrameBenchmarks.Frame(game); while (index.Value != number - 1);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        public override string ToString() =>
            $"level {number,-6}{Clock,9:0.00} ms{Processor,9:0.00} ms{allocated,10:N0} B{Loading,9:0} ms";
    }
}
