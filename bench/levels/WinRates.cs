using System.Diagnostics;
using System.Globalization;
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// How often a level is won by its solution, and how often by pulling the pins in any order. A good level wants to be
/// understood: the first should be always and the second, from level 4 on, one time in three at most. Between them stands
/// the shortest time between two pulls at which the solution still always wins: 1.5 s or less.
/// `levels` plays all boards, `levels 4 50` the fourth, 50 times.
public static class WinRates
{
    const string Name = "levels", Child = "levels/child";
    const int Boards = 20, UsualRounds = 30;

    /// Seconds between two pulls, the slowest first.
    static readonly float[] paces = [4, 3, 2.5f, 2, 1.5f, 1.2f, 1];

    internal static bool Answers(string[] words)
    {
        if (words is [Child, var level, var rounds]) Play(Number(level), Number(rounds));
        else if (words is [Name, ..])
            Compare(words.Length > 1 ? Number(words[1]) : null, words.Length > 2 ? Number(words[2]) : UsualRounds);
        else return false;
        return true;
    }

    /// Each level is played in a process of its own, because a process has one game at a time.
    static void Compare(int? only, int rounds)
    {
        var (first, last) = (only ?? 1, only ?? Boards);
        var rates = new string[last + 1];
        Parallel.For(first, last + 1, new() { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 }, level =>
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!, [Child, $"{level}", $"{rounds}"]) { RedirectStandardOutput = true };
            using var child = Process.Start(start)!;
            rates[level] = child.StandardOutput.ReadToEnd().TrimEnd();
            child.WaitForExit();
            if (child.ExitCode != 0) rates[level] = "failed";
        });
        Console.WriteLine($"{rounds} rounds  solution      pace    random");
        for (var level = first; level <= last; level++) Console.WriteLine($"level {level,3} {rates[level]}");
    }

    static void Play(int level, int rounds)
    {
        var solved = Rate(() => Solve(null));
        var pace = FastestPace();
        var random = Rate(ProofPlayer.PlayAtRandom);
        Console.WriteLine($"{solved,8} % {pace,7} s {random,7} %");

        string FastestPace()
        {
            var fastest = "slower";
            foreach (var pace in paces)
            {
                if (Rate(() => Solve(pace)) < 100) break;
                fastest = pace.ToString(CultureInfo.InvariantCulture);
            }
            return fastest;
        }

        int Rate(Func<Task> pull)
        {
            var wins = 0;
            for (var seed = 1; seed <= rounds; seed++)
                if (BoardRounds.Play($"{level}", seed, pull) == ELevelState.LEVEL_WIN) wins++;
            return wins * 100 / rounds;
        }
    }

    static Task Solve(float? pace) => ProofPlayer.Play(Runtime.Current.Scenes.FindFirst<LevelProof>()!.Win, pace);

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
