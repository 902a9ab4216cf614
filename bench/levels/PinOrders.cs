using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Plays a board's proof, and then all that a player can do there, in all orders. It tells which orders win, which lose
/// soonest, and which are dead ends: nothing is left to do, and nothing happens any more.
///     orders 24             the 24th; a template's name, such as level_024, does for a draft
///     orders 24 5 2 10      with 5 seeds, 2 seconds between two pulls, and for 10 minutes at most
///     orders 101-130        only the shortest win of each, and what nobody touches in it, for `docs/levels.md` too
public static class PinOrders
{
    const int SeedsOfWinner = 3, Shown = 8;
    const float UsualPause = 4.5f, HurriedPause = 1.5f, UsualMinutes = 5;

    [Command("orders", "BOARD [SEEDS] [PAUSE] [MINUTES] | FIRST-LAST", "plays a board in all orders; or the shortest wins of several")]
    internal static void Run(string[] words)
    {
        if (words[0].Split('-') is [var first, var last])
        {
            ShortestWins.Tabulate(Whole(first), Whole(last));
            return;
        }
        var seeds = words.Length > 1 ? Whole(words[1]) : 1;
        var pause = Number(2, UsualPause);
        var limit = TimeSpan.FromMinutes(Number(3, UsualMinutes));
        Report(words[0], seeds, pause, limit);

        static int Whole(string word) => int.Parse(word, CultureInfo.InvariantCulture);

        float Number(int place, float usual) =>
            words.Length > place ? float.Parse(words[place], CultureInfo.InvariantCulture) : usual;
    }

    static void Report(string board, int seeds, float pause, TimeSpan limit)
    {
        var watch = Stopwatch.StartNew();
        Console.WriteLine($"board {board}");
        if (ShortestWins.Find(board) is { } shortest) Console.WriteLine($"  shortest   {shortest}");
        PlayProofs(board, limit);
        var tree = new OrderTree(board, limit - watch.Elapsed);
        for (var seed = 1; seed <= seeds; seed++) tree.Add(new(seed, pause, [], GoesOn: true), 1.0 / seeds);
        tree.Play();

        var wins = Orders(tree.Ends, ELevelState.LEVEL_WIN);
        PlayAgain(board, [.. wins.Take(Shown)], seeds, pause, limit);
        if (wins.Count > Shown) Console.WriteLine($"        and {wins.Count - Shown} that are as long or longer");
        Tell("loses", Orders(tree.Ends, ELevelState.LEVEL_LOSE).Take(Shown));
        Tell("dead", Orders(tree.Ends, ELevelState.LEVEL_PLAY));
        Tell("crash", Orders(tree.Ends, null));
        double won = Share(ELevelState.LEVEL_WIN), lost = Share(ELevelState.LEVEL_LOSE);
        var dead = Share(ELevelState.LEVEL_PLAY);
        var undecided = Math.Max(0, 100 - won - lost - dead);
        Console.WriteLine($"  won {won:0.0} %, lost {lost:0.0} %, dead ends {dead:0.0} %, undecided {undecided:0.0} %, "
            + $"{tree.Ends.Count} orders in {watch.Elapsed.TotalSeconds:0} s");

        double Share(ELevelState state) => 100 * tree.Ends.Where(end => end.State == state).Sum(end => end.Share);
    }

    static void PlayProofs(string board, TimeSpan limit)
    {
        ProofLine[] lines = [ProofLine.Win, ProofLine.HurriedWin, ProofLine.Lose];
        var proofs = new OrderTree(board, limit);
        foreach (var line in lines)
            for (var seed = 1; seed <= SeedsOfWinner; seed++) proofs.Add(new(seed, HurriedPause, [], Line: line), 1);
        proofs.Play();
        foreach (var line in lines)
        {
            var ends = proofs.Ends.Where(end => end.Task.Line == line).Select(end => NameOf(end.State));
            Console.WriteLine($"  proof {line,-10} {string.Join(' ', ends)}");
        }
    }

    /// With other seeds: chance may have helped.
    static void PlayAgain(string board, List<OrderEnd> wins, int seeds, float pause, TimeSpan limit)
    {
        var again = new OrderTree(board, limit);
        foreach (var win in wins)
            for (var seed = 1; seed < SeedsOfWinner; seed++) again.Add(new(seeds + seed, pause, win.Moves), 1);
        again.Play();
        foreach (var win in wins)
        {
            var others = again.Ends.FindAll(end => end.Task.Moves.SequenceEqual(win.Moves));
            var same = others.Count(end => end.State == ELevelState.LEVEL_WIN);
            var luck = same < others.Count ? $"   (only sometimes: {same} of {others.Count} other seeds)" : "";
            Console.WriteLine($"  wins  {win}{luck}");
        }
    }

    static void Tell(string what, IEnumerable<OrderEnd> ends)
    {
        foreach (var end in ends)
            Console.WriteLine($"  {what,-5} {end}{(end.State == ELevelState.LEVEL_LOSE ? $"   ({end.Result!.Loss})" : "")}");
    }

    /// The orders that have ended so, each once, whatever its seed, and the shortest first.
    static List<OrderEnd> Orders(IEnumerable<OrderEnd> ends, ELevelState? state) =>
        [.. ends.Where(end => end.State == state).DistinctBy(end => end.ToString())
            .OrderBy(end => end.Moves.Length).ThenBy(end => end.ToString())];

    static string NameOf(ELevelState? state) => state switch
    {
        ELevelState.LEVEL_WIN => "won",
        ELevelState.LEVEL_LOSE => "lost",
        null => "crashed",
        _ => "open",
    };
}
