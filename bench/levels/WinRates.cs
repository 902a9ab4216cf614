using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// How often a level is won by its solution, and how often by pulling the pins in any order. A good level wants to be
/// understood: the first should be always and the second, from level 4 on, one time in three at most. Between them stands
/// the shortest time between two pulls at which the solution still always wins: 1.5 s or less.
/// `levels 4` plays the fourth, `levels 4 50` does so 50 times; `levels 97-114` plays several, and puts what comes of it into
/// the table of all levels. `levels` alone only writes that table anew.
public static class WinRates
{
    const string Child = "levels/child";
    const int UsualRounds = 30, DiceSides = 1000;

    /// Seconds between two pulls, the fastest first: most levels need no other.
    static readonly float[] paces = [1, 1.2f, 1.5f, 2, 2.5f, 3, 4];

    [Command("levels", "[FIRST-LAST] [ROUNDS]", "how often levels are won by their solution, and without thought")]
    internal static void Run(string[] words)
    {
        if (words is not [var range, ..])
        {
            LevelTable.Write();
            return;
        }
        var ends = range.Split('-');
        var rates = Measure(Number(ends[0]), Number(ends[^1]), words.Length > 1 ? Number(words[1]) : UsualRounds);
        if (ends.Length > 1) LevelTable.Write(rates.ToDictionary(rate => rate.Key, rate => $"{rate.Value.Random} | {rate.Value.Pace}"));
    }

    [Command(Child)]
    internal static void PlayOne(string[] words) => Play(Number(words[0]), Number(words[1]));

    /// Each level is played in a process of its own, because a process has one game at a time.
    static Dictionary<int, WinRate> Measure(int first, int last, int rounds)
    {
        var rates = new Dictionary<int, WinRate>();
        Console.WriteLine($"{rounds} rounds  solution      pace    random");
        Parallel.For(first, last + 1, new() { MaxDegreeOfParallelism = RoundProcesses.Count }, level =>
        {
            var start = new ProcessStartInfo(Benchmarks.Program, [Child, $"{level}", $"{rounds}"]) { RedirectStandardOutput = true };
            using var child = Process.Start(start)!;
            var answer = child.StandardOutput.ReadToEnd().Trim().Split('|');
            child.WaitForExit();
            lock (rates)
            {
                if (child.ExitCode == 0) rates[level] = new(answer[0], answer[1], answer[2]);
                Console.WriteLine(rates.TryGetValue(level, out var rate)
                    ? $"level {level,3} {rate.Solution,10} {rate.Pace,9} {rate.Random,9}" : $"level {level,3} failed");
            }
        });
        return rates;
    }

    static void Play(int level, int rounds)
    {
        var hasPins = false;
        var solved = Rate(_ => Solve(null));
        var pace = hasPins ? FastestPace() : "";
        var random = hasPins ? $"{Rate(PullBlindly)} %" : "";
        Console.WriteLine($"{solved} %|{pace}|{random}");

        Task Solve(float? pace)
        {
            hasPins |= Runtime.Current.Scenes.FindAll<IMove>(includeInactive: true).Count > 0;
            return ProofPlayer.Play(Runtime.Current.Scenes.FindFirst<LevelProof>()!.Win, pace);
        }

        // Luck is spread evenly over the rounds: thirty of them tell more than a hundred throws of dice.
        Task PullBlindly(int round) =>
            ProofPlayer.PlayAtRandom((round - 1 + Dice.Range(0, DiceSides) / (double)DiceSides) / rounds);

        string FastestPace()
        {
            foreach (var pace in paces)
                if (AlwaysWins(() => Solve(pace))) return string.Create(CultureInfo.InvariantCulture, $"{pace} s");
            return "slower";
        }

        bool AlwaysWins(Func<Task> pull)
        {
            for (var seed = 1; seed <= rounds; seed++)
                if (!Wins(pull, seed)) return false;
            return true;
        }

        int Rate(Func<int, Task> pull)
        {
            var wins = 0;
            for (var seed = 1; seed <= rounds; seed++)
                if (Wins(() => pull(seed), seed)) wins++;
            return wins * 100 / rounds;
        }

        bool Wins(Func<Task> pull, int seed) => BoardRounds.Play($"{level}", seed, pull) == ELevelState.LEVEL_WIN;
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}

/// As it stands in the table; only the solution counts where a level has no pins.
readonly record struct WinRate(string Solution, string Pace, string Random);
