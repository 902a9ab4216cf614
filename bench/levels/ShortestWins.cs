/*
 * Searches breadth-first for the fewest moves that win a board, replaying each order from the
 * start in a worker process and dropping boards whose picture was already seen. The recorded proof
 * limits the depth, and its length is the answer when the search finds no win. A range of levels
 * is searched in parallel, and the table is written once all are done.
 */
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// With how few moves a board can be won, and which of its things nobody has to touch for that. A board of several halls has
/// more orders than anybody waits for: there the recorded solution has to do.
sealed record ShortestWins(int Moves, string[] Unused, bool IsProven = true)
{
    const int MostMoves = 6;
    const float Pause = 4.5f;
    const int Seeds = 3;

    public override string ToString() => $"{(IsProven ? "" : "≤ ")}{Moves} | {string.Join(", ", Unused)}";

    internal static void Tabulate(int first, int last)
    {
        var figures = new Dictionary<int, string>();
        Parallel.For(first, last + 1, new() { MaxDegreeOfParallelism = RoundProcesses.Count }, level =>
        {
            var shortest = Find($"{level}")?.ToString() ?? LevelTable.Unmeasured;
            lock (figures) figures[level] = shortest;
            Console.WriteLine($"level {level,3}   {shortest}");
        });
        LevelTable.Write(wins: figures);
    }

    /// Nothing where nobody pulls pins.
    internal static ShortestWins? Find(string board)
    {
        using var worker = OrderWorker.Start(board);
        if (Play([]) is not { Next.Length: > 0 } start) return null;
        var proof = worker.Play(new(1, Pause, [], Line: ProofLine.Win))!;
        if (proof.Moves.Length > MostMoves) return new(proof.Moves.Length, proof.Untouched, IsProven: false);
        var seen = new HashSet<string> { start.Picture };
        var open = new List<OrderResult> { start };
        for (var moves = 1; moves <= proof.Moves.Length && open.Count > 0; moves++)
        {
            // Each open order is played anew with one more move; `OfType` drops the null of a
            // crashed round.
            var ends = open.SelectMany(end => end.Next.Select(next => Play([.. end.Moves, next]))).OfType<OrderResult>().ToList();
            var wins = ends.FindAll(IsNoLuck);
            if (wins.Count > 0) return new(moves, CommonOf(wins));
            open = ends.FindAll(end => end.State == ELevelState.LEVEL_PLAY && seen.Add(end.Picture));
        }
        return new(proof.Moves.Length, proof.Untouched);

        OrderResult? Play(string[] moves, int seed = 1) => worker.Play(new(seed, Pause, moves));

        // Seeds 2 and 3 must win with the same moves, too. A win by luck isn't extended either, as
        // it has left LEVEL_PLAY.
        bool IsNoLuck(OrderResult end) => end.State == ELevelState.LEVEL_WIN
            && Enumerable.Range(2, Seeds - 1).All(seed => Play(end.Moves, seed)?.State == ELevelState.LEVEL_WIN);
    }

    /// <summary>
    /// Keeps what stayed untouched in all these wins: [a, b] and [b, c] leave b. `Aggregate` throws
    /// on an empty list, so there must be a win.
    /// </summary>
    static string[] CommonOf(List<OrderResult> wins) =>
        [.. wins.Select(win => win.Untouched.AsEnumerable()).Aggregate((common, next) => common.Intersect(next))];
}
