/*
 * Plays the rounds in two passes, spread over several player processes. The first pass takes no
 * photos and yields how each round ended; the lost ones are grouped by level and text into told
 * lines. The second plays one round of each group again with a photo, which works because level
 * and number alone settle how a player chooses. Then Tell prints a level, has LossSheet draw its
 * photos and deletes them, so the second pass must be over before.
 */
using System.Globalization;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// What players read when they lose: plays the recorded mistake of each level, and then forty people who pull whatever tempts them, a
/// quarter of them in haste. For each level it writes each line with all orders that led to it, and a picture shows the photos beside them.
///     losses 26-50          these levels; the pictures go to .cache/losses
///     losses 26 12          only twelve people
static class LossSheets
{
    /// <summary>
    /// The number of random players for a level when the command names none.
    /// </summary>
    const int UsualCrowd = 40;
    /// <summary>
    /// In seconds from the last move to the loss; exactly 6 is not yet late.
    /// </summary>
    const float Late = 6;

    /// These come when they come, and one sees them coming.
    static readonly ELossReason[] clocks = [ELossReason.OutOfTime, ELossReason.Storm, ELossReason.Poisoned, ELossReason.Cold, ELossReason.Snake];

    static string Folder { get; } = Path.Combine(Benchmarks.Repository, ".cache/losses");

    [Command("losses", "FIRST-LAST [PEOPLE]", "what players are told when they lose, a picture for each level in .cache/losses")]
    internal static void Run(string[] words)
    {
        var range = words[0].Split('-');
        var people = words.Length > 1 ? Number(words[1]) : UsualCrowd;
        // Without a dash both ends are the same word: "26" gives one level, "26-50" gives 25.
        var levels = Enumerable.Range(Number(range[0]), Number(range[^1]) - Number(range[0]) + 1).ToList();
        Directory.CreateDirectory(Folder);
        // One more than the people, as number 0 plays the recorded mistake: 12 people make 13
        // rounds a level.
        var ends = Play(levels.SelectMany(level => Enumerable.Range(0, people + 1).Select(number => new CrowdTask(level, number))));
        // The lowest number stands for the group, so the recorded mistake does if it led to this
        // text. Times leaves the mistake out and is 0 when nobody else was told this; Seconds
        // takes it in.
        var told = ends.Where(end => end.State == ELevelState.LEVEL_LOSE).GroupBy(end => (end.Level, end.Text))
            .Select(same => new ToldLine(same.OrderBy(end => end.Number).First(), same.Count(end => end.Number > 0), same.Max(end => end.Seconds))).ToList();
        // The ends are dropped here, since this pass is for the photos.
        Play(told.Select(line => new CrowdTask(line.End.Level, line.End.Number, PictureOf(line))));
        Console.WriteLine("level   won  lost  for the mistake  for the level  own words  general  silent  late");
        foreach (var level in levels) Tell(level, ends.FindAll(end => end.Level == level), told.FindAll(line => line.End.Level == level));
        if (levels.Count > 1) Tally("all", ends);
        Console.WriteLine($"Pictures: {Folder}");

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }

    static List<CrowdEnd> Play(IEnumerable<CrowdTask> tasks)
    {
        var ends = new List<CrowdEnd>();
        // Without buffering a worker takes one round at a time, so none holds back a batch while
        // others idle. Each worker's player is handed on from round to round and disposed at the
        // end.
        Parallel.ForEach(System.Collections.Concurrent.Partitioner.Create(tasks, System.Collections.Concurrent.EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = RoundProcesses.Count }, Crowd.Start, (task, _, player) =>
            {
                // Rounds finish in any order, hence the sorting later on; a crashed one is missing
                // from all counts.
                if (player.Play(task) is { } end) lock (ends) ends.Add(end);
                else Console.WriteLine($"{task.Level}: round {task.Number} has crashed");
                return player;
            }, player => player.Dispose());
        return ends;
    }

    static void Tell(int level, List<CrowdEnd> ends, List<ToldLine> told)
    {
        Tally($"{level}", ends);
        foreach (var line in told.OrderByDescending(line => line.Times))
        {
            // Below each text come the different ways to it, the most frequent first: same reason,
            // same cause and same moves in the same order are one way.
            Console.WriteLine($"        {line.Times,2} {line.End.Speaker}: {OneLine(line.End.Text)}");
            foreach (var same in ends.FindAll(end => end.State == ELevelState.LEVEL_LOSE && end.Text == line.End.Text)
                .GroupBy(end => $"{end.Reason} by {(end.By == "" ? "nobody" : end.By)} after {string.Join(", ", end.Moves)}").OrderByDescending(same => same.Count()))
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"            {same.Count(),2} {same.Key} ({same.Max(end => end.Seconds)} s)"));
        }
        foreach (var line in told)
            foreach (var thing in line.End.Absent)
                Console.WriteLine($"        untrue? There is no {thing} here: {OneLine(line.End.Text)}");
        // Sorted moves make "a, b" and "b, a" one case, so the order printed is that of the first
        // round found.
        foreach (var end in ends.Where(IsSilent).DistinctBy(end => string.Join(' ', end.Moves.Order())))
            Console.WriteLine($"        silent after {string.Join(", ", end.Moves)}");
        foreach (var end in ends.Where(IsLate).DistinctBy(end => string.Join(' ', end.Moves.Order())))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"        {end.Seconds} s after {string.Join(", ", end.Moves)}: {OneLine(end.Text)}"));
        if (told.Count > 0) LossSheet.Draw(Path.Combine(Folder, $"{level:000}.png"), level, [.. told.OrderByDescending(line => line.Times)], PictureOf);
        // The sheet holds what is needed of them by now.
        told.ForEach(line => File.Delete(PictureOf(line)));
    }

    /// <summary>
    /// Counts the crowd without the recorded mistake. Won and lost may add up to less than the
    /// crowd, as a round can end undecided. The columns for speakers share out the lost rounds, and
    /// a zero is left blank.
    /// </summary>
    static void Tally(string what, List<CrowdEnd> ends)
    {
        var crowd = ends.FindAll(end => end.Number > 0);
        var lost = crowd.FindAll(end => end.State == ELevelState.LEVEL_LOSE);
        Console.WriteLine($"{what,5} {crowd.Count(end => end.State == ELevelState.LEVEL_WIN),5} {lost.Count,5} {By(LossSpeaker.Mistake),16} "
            + $"{By(LossSpeaker.Level),14} {By(LossSpeaker.Thing),10} {By(LossSpeaker.Reason),8} {Some(crowd.Count(IsSilent)),7} {Some(crowd.Count(IsLate)),5}");

        string By(LossSpeaker speaker) => Some(lost.Count(end => end.Speaker == speaker));
        static string Some(int count) => count == 0 ? "" : $"{count}";
    }

    /// <summary>
    /// Somebody has moved, and the round was still open when the player stopped waiting.
    /// </summary>
    static bool IsSilent(CrowdEnd end) => end.State == ELevelState.LEVEL_PLAY && end.Moves.Length > 0;
    static bool IsLate(CrowdEnd end) => end.State == ELevelState.LEVEL_LOSE && end.Seconds > Late && end.Moves.Length > 0 && !clocks.Contains(end.Reason);
    static string OneLine(string text) => text.Replace('\n', ' ');
    /// <summary>
    /// Level 26 and number 3 give 026-03.png. A round ends with one text, so no two told lines
    /// share a name.
    /// </summary>
    static string PictureOf(ToldLine line) => Path.Combine(Folder, $"{line.End.Level:000}-{line.End.Number:00}.png");
}

/// What somebody was told, how many of the crowd were, and the longest time from the last move to the loss.
sealed record ToldLine(CrowdEnd End, int Times, float Seconds);
