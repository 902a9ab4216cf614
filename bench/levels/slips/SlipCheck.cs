/*
 * Searches in one pass and takes pictures in a second. In the first, SlipWatch plays each level
 * once for each line and returns the slips; Run keeps the largest of each thing and kind in a
 * level. The second plays just the rounds these came from, now with a folder and their frames, and
 * drops slips that the pictures do not bear out. Both go through Play, which shares the rounds out
 * among the player processes.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Linq;

namespace Lavafall.Bench.Levels;

/// Looks for small slips, which people overlook in films: plays each level in random orders, then its recorded mistake and its solution.
/// The largest come first, and each has pictures of the frames before and after it.
///     slips                 all levels
///     slips 101 130 6       these, in six random orders
static class SlipCheck
{
    const int LastLevel = 200, UsualRounds = 2;

    static readonly string folder = Path.Combine(Benchmarks.Repository, ".cache/slips");

    [Command("slips", "[FIRST LAST [ROUNDS]]", "what sticks in walls, is seen beyond them, or comes and goes from one frame to the next")]
    internal static void Run(string[] words)
    {
        var numbers = Array.ConvertAll(words, word => int.Parse(word, CultureInfo.InvariantCulture));
        // Missing words become 0, which stands for the usual choice below.
        var (first, last, rounds) = (numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
        if (first == 0) (first, last) = (1, LastLevel);
        if (rounds == 0) rounds = UsualRounds;
        Directory.CreateDirectory(folder);
        // The luck is the middle of equal slices: two rounds give 0.25 and 0.75. It travels as
        // text, which SlipWatch parses again and which also names the pictures.
        string[] lines = [.. Enumerable.Range(0, rounds).Select(round => string.Create(CultureInfo.InvariantCulture, $"{(round + 0.5f) / rounds:0.00}")), SlipTask.Mistake, SlipTask.Solution];
        var found = Play(lines.SelectMany(line => Enumerable.Range(first, last - first + 1).Select(level => new SlipTask(level, line))));
        var largest = found.SelectMany(end => end.Slips, (end, slip) => (end.Task, Slip: slip))
            .GroupBy(one => (one.Task.Level, one.Slip.Who, one.Slip.Kind)).Select(same => same.MaxBy(one => one.Slip.Pixels));
        // Grouped by task, so a round with several slips is played once for all of them.
        var seen = Play(largest.GroupBy(one => one.Task, one => one.Slip).Select(round => round.Key with { Folder = folder, Slips = [.. round] }));
        foreach (var (task, slip) in seen.SelectMany(end => end.Slips, (end, slip) => (end.Task, slip)).OrderByDescending(one => one.slip.Pixels))
            Console.WriteLine($"level {task.Level,3}  {task.Line,-8}  {slip}  {Path.GetFileName(task.FileOf(slip.Frame))}");
        Console.WriteLine($"Pictures: {folder}");
    }

    static List<SlipEnd> Play(IEnumerable<SlipTask> tasks)
    {
        var (left, ends) = (new ConcurrentQueue<SlipTask>(tasks), new List<SlipEnd>());
        // Each worker has its own player and takes the next round when it is free, until the queue
        // is empty.
        Parallel.For(0, RoundProcesses.Count, _ =>
        {
            using var player = SlipWatch.Start();
            while (left.TryDequeue(out var task))
                if (player.Play(task) is { } end) lock (ends) ends.Add(end);
                else Console.WriteLine($"{task.Level}: the round {task.Line} has crashed");
        });
        return ends;
    }
}
