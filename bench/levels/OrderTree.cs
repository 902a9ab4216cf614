using System.Diagnostics;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// How a round has ended; no state means that it has crashed. The share is how often somebody who pulls at random comes
/// here.
sealed record OrderEnd(OrderTask Task, string[] Moves, ELevelState? State, double Share, OrderResult? Result = null)
{
    public override string ToString() => Moves.Length == 0 ? "doing nothing" : string.Join(", ", Moves);
}

/// Rounds of a board that several processes share evenly: each takes the next one when it has finished. A round that
/// goes on by itself leaves the ways that it didn't take as further rounds; the likely ones come first, so that little
/// is left undecided when the time is up.
sealed class OrderTree(string board, TimeSpan limit)
{
    readonly PriorityQueue<(OrderTask Task, double Share), double> waiting = new();
    int playing;

    internal List<OrderEnd> Ends { get; } = [];

    internal void Add(OrderTask task, double share) => waiting.Enqueue((task, share), -share);

    internal void Play()
    {
        var watch = Stopwatch.StartNew();
        var threads = Enumerable.Range(0, RoundProcesses.Count)
            .Select(_ => new Thread(() => Work(watch))).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
    }

    void Work(Stopwatch watch)
    {
        using var worker = OrderWorker.Start(board);
        while (watch.Elapsed < limit && Take() is var (task, share))
        {
            var result = worker.Play(task);
            lock (waiting)
            {
                if (result == null) Ends.Add(new(task, task.Moves, null, share));
                else
                {
                    for (var i = task.Moves.Length; i < result.Choices.Length; i++)
                    {
                        share /= result.Choices[i].Length;
                        foreach (var other in result.Choices[i])
                            if (other != result.Moves[i])
                                Add(task with { Moves = [.. result.Moves[..i], other] }, share);
                    }
                    Ends.Add(new(task, result.Moves, result.State, share, result));
                }
                playing--;
                Monitor.PulseAll(waiting);
            }
        }
    }

    /// Waits while others may still bring more.
    (OrderTask, double)? Take()
    {
        lock (waiting)
        {
            while (waiting.Count == 0 && playing > 0) Monitor.Wait(waiting);
            if (waiting.Count == 0) return null;
            playing++;
            return waiting.Dequeue();
        }
    }
}
