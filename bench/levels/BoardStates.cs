using System.Diagnostics;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// All that can become of a board, or of one hall, when somebody lets it come to rest after each move. Where two ways lead to the same
/// picture they go on as one: a board with seven pins is known after a hundred rounds and not after five thousand. Then somebody tries the
/// winning orders again, for chance may have helped, and in haste, which makes mistakes of its own.
sealed class BoardStates(string board, int? hall, TimeSpan limit)
{
    /// Whatever is on its way has arrived by then.
    internal const float Pause = 7;

    const int MostPlayedAgain = 8;

    readonly Dictionary<string, BoardSight> sights = [];
    readonly List<(string From, string To)> ways = [];
    readonly HashSet<string> known = [], hopeful = [];
    readonly Queue<Way> waiting = new([new([], "")]);
    int playing;

    internal int Rounds { get; private set; }
    internal List<OrderResult> Wins { get; } = [];
    internal bool IsComplete => waiting.Count == 0;

    record struct Way(string[] Moves, string From, int Seed = 1, bool IsHasty = false);

    /// What is left when nothing wins any more, and its dead end doesn't know that. In doubt, a board has hope.
    internal IEnumerable<string> Explore()
    {
        var watch = Stopwatch.StartNew();
        PlayAll(watch);
        foreach (var win in Wins.OrderBy(win => win.Moves.Length).Take(MostPlayedAgain).ToList())
        {
            waiting.Enqueue(new(win.Moves, "", Seed: 2));
            for (var hasty = win.Moves.Length; hasty > 1; hasty--) waiting.Enqueue(new(win.Moves[..hasty], "", IsHasty: true));
        }
        PlayAll(watch);
        if (Wins.Count == 0) return [];                                    // it wants something that nobody has tried

        hopeful.UnionWith(waiting.Select(way => way.From));
        while (ways.Count(way => hopeful.Contains(way.To) && hopeful.Add(way.From)) > 0) { }
        return sights.Values.Where(sight => !sight.IsTold).Select(sight => sight.Left)
            .Except(sights.Values.Where(sight => hopeful.Contains(sight.Picture)).Select(sight => sight.Left))
            .Except(Wins.SelectMany(win => win.Rested));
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
        while (watch.Elapsed < limit && Take() is { } way)
        {
            HashSet<string> seen;
            lock (ways) seen = way.From == "" ? [] : [.. known];
            var result = worker.Play(new(way.Seed, Pause, way.Moves, GoesOn: true) { Hall = hall, Known = seen, IsHasty = way.IsHasty });
            lock (ways)
            {
                if (result != null) Note(result, way);
                else hopeful.Add(way.From);                                // it has crashed
                playing--;
                Monitor.PulseAll(ways);
            }
        }
    }

    /// Waits while others may still bring more.
    Way? Take()
    {
        lock (ways)
        {
            while (waiting.Count == 0 && playing > 0) Monitor.Wait(ways);
            if (waiting.Count == 0) return null;
            playing++;
            return waiting.Dequeue();
        }
    }

    void Note(OrderResult result, Way way)
    {
        Rounds++;
        // What a decided board looks like says nothing about others.
        var isOpen = result.State == ELevelState.LEVEL_PLAY;
        var states = isOpen ? result.Sights : result.Sights[..^1];
        for (var i = 0; i < states.Length; i++)
        {
            var picture = states[i].Picture;
            sights.TryAdd(picture, states[i] with { IsTold = states[i].IsTold || way.IsHasty });     // in haste much is still on its way
            if (i > 0) ways.Add((states[i - 1].Picture, picture));
            if (i == result.Moves.Length || !known.Add(picture)) continue;
            foreach (var choice in result.Choices[i])
                if (choice != result.Moves[i]) waiting.Enqueue(way with { Moves = [.. result.Moves[..i], choice], From = picture });
        }
        if (!result.IsWon || states.Length == 0) return;
        Wins.Add(result);
        hopeful.Add(states[^1].Picture);
    }
}
