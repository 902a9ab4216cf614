using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Plays a board's proof, and then all that a player can do there, in all orders. It tells which orders win, which lose
/// soonest, and which are dead ends: nothing is left to do, and nothing happens any more.
///     orders                all boards from 2 on
///     orders 24             the 24th; a template's name, such as level_024, does for a draft
///     orders 24 5 2 10      with 5 seeds, 2 seconds between two pulls, and for 10 minutes at most
public static class PinOrders
{
    const string Name = "orders";
    const int FirstBoard = 2, LastBoard = 20;
    const int SeedsOfWinner = 3, Shown = 8;
    const float UsualPause = 4.5f, HurriedPause = 1.5f, UsualMinutes = 5;

    internal static bool Answers(string[] words)
    {
        if (OrderWorker.Answers(words)) return true;
        if (words is not [Name, ..]) return false;
        var seeds = words.Length > 2 ? int.Parse(words[2], CultureInfo.InvariantCulture) : 1;
        var pause = Number(3, UsualPause);
        var limit = TimeSpan.FromMinutes(Number(4, UsualMinutes));
        string[] boards = words.Length > 1 ? [words[1]]
            : [.. Enumerable.Range(FirstBoard, LastBoard - FirstBoard + 1).Select(number => $"{number}")];
        foreach (var board in boards) Report(board, seeds, pause, limit);
        return true;

        float Number(int place, float usual) =>
            words.Length > place ? float.Parse(words[place], CultureInfo.InvariantCulture) : usual;
    }

    static void Report(string board, int seeds, float pause, TimeSpan limit)
    {
        var watch = Stopwatch.StartNew();
        Console.WriteLine($"board {board}");
        ProofLine[] lines = [ProofLine.Win, ProofLine.HurriedWin, ProofLine.Lose];
        var proofs = new OrderTree(board, limit);
        foreach (var line in lines)
            for (var seed = 1; seed <= SeedsOfWinner; seed++) proofs.Add(new(seed, HurriedPause, [], Line: line), 1);
        proofs.Play();
        foreach (var line in lines)
            Console.WriteLine($"  proof {line,-10} {string.Join(' ', proofs.Ends.Where(end => end.Task.Line == line).Select(end => Tell(end.State)))}");

        var tree = new OrderTree(board, limit - watch.Elapsed);
        for (var seed = 1; seed <= seeds; seed++) tree.Add(new(seed, pause, [], GoesOn: true), 1.0 / seeds);
        tree.Play();

        var wins = Orders(tree.Ends, ELevelState.LEVEL_WIN);
        var again = new OrderTree(board, limit);
        foreach (var win in wins)
            for (var seed = seeds + 1; seed <= seeds + SeedsOfWinner - 1; seed++) again.Add(new(seed, pause, win.Moves), 1);
        again.Play();
        foreach (var win in wins.OrderBy(win => win.Moves.Length).Take(Shown))
        {
            var others = again.Ends.Where(end => end.Task.Moves.SequenceEqual(win.Moves)).ToList();
            var same = others.Count(end => end.State == ELevelState.LEVEL_WIN);
            Console.WriteLine($"  wins  {win}{(same < others.Count ? $"   (only sometimes: {same} of {others.Count} other seeds)" : "")}");
        }
        if (wins.Count > Shown) Console.WriteLine($"        and {wins.Count - Shown} that are as long or longer");
        foreach (var loss in Orders(tree.Ends, ELevelState.LEVEL_LOSE).OrderBy(loss => loss.Moves.Length).Take(Shown))
            Console.WriteLine($"  loses {loss}");
        foreach (var end in Orders(tree.Ends, ELevelState.LEVEL_PLAY)) Console.WriteLine($"  dead  {end}");
        foreach (var end in Orders(tree.Ends, null)) Console.WriteLine($"  crash {end}");
        double won = Share(ELevelState.LEVEL_WIN), lost = Share(ELevelState.LEVEL_LOSE), dead = Share(ELevelState.LEVEL_PLAY);
        Console.WriteLine(FormattableString.Invariant(
            $"  won {won:0.0} %, lost {lost:0.0} %, dead ends {dead:0.0} %, undecided {Math.Max(0, 100 - won - lost - dead):0.0} %, {tree.Ends.Count} orders in {watch.Elapsed.TotalSeconds:0} s"));

        double Share(ELevelState state) => 100 * tree.Ends.Where(end => end.State == state).Sum(end => end.Share);
    }

    /// The orders that have ended so, each once, whatever its seed.
    static List<OrderEnd> Orders(IEnumerable<OrderEnd> ends, ELevelState? state) =>
        [.. ends.Where(end => end.State == state).DistinctBy(end => end.ToString()).OrderBy(end => end.ToString())];

    static string Tell(ELevelState? state) => state switch
    {
        ELevelState.LEVEL_WIN => "won",
        ELevelState.LEVEL_LOSE => "lost",
        null => "crashed",
        _ => "open",
    };
}
