using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Orvane.Match3;

namespace Lavafall.Bench.Gems;

/// Plays each level of gems many times by its rules alone, as four players do: one takes any swap, one what clears most
/// before his eyes, every three seconds, one the best, and one thinks two swaps ahead. The second should win eight games of
/// ten. A wall is cleared by its solution, which is printed.
///     gems              all levels, 200 games each
///     gems 63 1000      one of them, so many games
///     gems roll 63      rolls the first colours of a level anew and writes them into its file
public static class GemGames
{
    const string Child = "gems/child", RollWord = "roll";
    const int UsualGames = 200;

    static readonly int[] levels =
    [
        27, 37, 45, 55, 63, 71, 79, 93, 102, 108, 115, 122, 128, 135, 145, 155, 162, 168, 175, 182, 188, 198,
    ];

    [Command("gems", "[LEVEL] [GAMES] | roll LEVEL", "how often four kinds of players win boards of gems; or new first gems")]
    internal static void Run(string[] words)
    {
        if (words is [RollWord, var rolled]) GemRoll.Write(Number(rolled));
        else Compare(words);
    }

    [Command(Child)]
    internal static void PlayOne(string[] words) => Play(Number(words[0]), Number(words[1]));

    /// A process has one game at a time, so each level is read in one of its own.
    static void Compare(string[] words)
    {
        int[] chosen = words.Length > 0 ? [Number(words[0])] : levels;
        var games = words.Length > 1 ? Number(words[1]) : UsualGames;
        Console.WriteLine("level  player      wins   swaps  9 in 10   without a move   longest fall");
        foreach (var level in chosen)
        {
            using var child = Process.Start(new ProcessStartInfo(Benchmarks.Program, [Child, $"{level}", $"{games}"]))!;
            child.WaitForExit();
            if (child.ExitCode != 0) Console.WriteLine($"{level,5}  failed");
        }
    }

    static void Play(int number, int games)
    {
        var level = GemLevel.Read(number);
        foreach (var wall in level.Boards.Where(static plan => plan.IsWall))
            Console.WriteLine($"{number,5}  wall cleared by {Solution(new(wall, static _ => 0))}");
        foreach (var foresight in Enum.GetValues<Foresight>())
        {
            var rounds = new GemRound[games];
            Parallel.For(0, games, new() { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 },
                game => rounds[game] = GemRound.Play(level, foresight, seed: game));
            var swaps = rounds.Select(static round => round.Swaps).Order().ToArray();
            var wins = 100.0 * rounds.Count(static round => round.IsWon) / games;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{number,5}  {foresight,-9}{wins,6:0.0} %"
                + $"{swaps[games / 2],6}{swaps[games * 9 / 10],9}{rounds.Sum(static round => round.Stuck),12} of {swaps.Sum(),-6}"
                + $"{rounds.Max(static round => round.LongestFall),8:0.0} s"));
        }
    }

    static string Solution(GemBoard wall) => GemSolver.Solve(wall) is { } way
        ? string.Join(", ", way.Select(static swap => $"{swap.X},{swap.Y} {(swap.IsDown ? "down" : "right")}"))
        : "nobody: there is no solution";

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
