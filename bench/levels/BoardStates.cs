using System.Diagnostics;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// All that can become of a board, or of one hall, when somebody lets it come to rest after each move. Where two ways lead to the same
/// picture they go on as one: a board with seven pins is known after a hundred rounds and not after five thousand. Then somebody tries the
/// winning orders in haste, which makes mistakes of its own.
sealed class BoardStates(string board, int? hall, TimeSpan limit)
{
    /// Whatever is on its way has arrived by then.
    const float Pause = 7;

    const int MostHasty = 8;

    readonly Dictionary<string, BoardSight> sights = [];
    readonly List<(string From, string To)> ways = [];
    readonly HashSet<string> known = [], hopeful = [];
    readonly Queue<(string[] Moves, string From, bool IsHasty)> waiting = new([([], "", false)]);
    int playing;

    internal int Rounds { get; private set; }
    internal List<OrderResult> Wins { get; } = [];
    internal bool IsComplete => waiting.Count == 0;

    internal List<BoardState> Explore()
    {
        var watch = Stopwatch.StartNew();
        PlayAll(watch);
        foreach (var win in Wins.OrderBy(win => win.Moves.Length).Take(MostHasty).ToList())
            for (var hasty = win.Moves.Length; hasty > 1; hasty--) waiting.Enqueue((win.Moves[..hasty], "", true));
        PlayAll(watch);

        hopeful.UnionWith(waiting.Select(way => way.From));
        while (ways.Count(way => hopeful.Contains(way.To) && hopeful.Add(way.From)) > 0) { }
        return [.. sights.Values.Select(sight => new BoardState([.. sight.Left], hopeful.Contains(sight.Picture), sight.IsAtRest)),
            .. Wins.SelectMany(win => win.Seen).Select(left => new BoardState([.. left], HasHope: true, IsAtRest: false))];
    }

    void PlayAll(Stopwatch watch)
    {
        var threads = Enumerable.Range(0, RoundProcesses.Count).Select(_ => new Thread(() => Work(watch))).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
    }

    void Work(Stopwatch watch)
    {
        using var worker = OrderWorker.Start(board);
        while (watch.Elapsed < limit && Take() is var (moves, _, isHasty))
        {
            HashSet<string> seen;
            lock (ways) seen = [.. known];
            var result = worker.Play(new(1, Pause, moves, GoesOn: true) { Hall = hall, Known = seen, IsHasty = isHasty });
            lock (ways)
            {
                if (result != null) Note(result, isHasty);
                playing--;
                Monitor.PulseAll(ways);
            }
        }
    }

    /// Waits while others may still bring more.
    (string[], string, bool)? Take()
    {
        lock (ways)
        {
            while (waiting.Count == 0 && playing > 0) Monitor.Wait(ways);
            if (waiting.Count == 0) return null;
            playing++;
            return waiting.Dequeue();
        }
    }

    void Note(OrderResult result, bool isHasty)
    {
        Rounds++;
        // What a decided board looks like says nothing about others.
        var isOpen = result.State == ELevelState.LEVEL_PLAY;
        var states = isOpen ? result.Sights : result.Sights[..^1];
        for (var i = 0; i < states.Length; i++)
        {
            var picture = states[i].Picture;
            if (!sights.TryGetValue(picture, out var before) || !before.IsAtRest) sights[picture] = states[i];
            if (i > 0) ways.Add((states[i - 1].Picture, picture));
            if (i == result.Moves.Length || !known.Add(picture)) continue;
            foreach (var choice in result.Choices[i])
                if (choice != result.Moves[i]) waiting.Enqueue(([.. result.Moves[..i], choice], picture, isHasty));
        }
        if (result.State != ELevelState.LEVEL_WIN || states.Length == 0) return;
        Wins.Add(result);
        hopeful.Add(states[^1].Picture);
    }
}

/// What was left at some time, and whether the board could still be won then. In doubt, it could. Not at rest, something was still under way.
sealed record BoardState(HashSet<string> Left, bool HasHope, bool IsAtRest);
