/*
 * Tests a worker that runs posted actions one after another and gives each a task for its result.
 * It limits both the number of actions and the sum of their costs, and refuses at once what goes
 * beyond. Close adds a last action, after which Completion ends.
 */
namespace Quenbys.Analytics.Tests;

public class SerialWorkerTests
{
    [Fact]
    public async Task Work_runs_in_order_whatever_fails_and_the_last_action_ends_it()
    {
        var worker = new SerialWorker(10, 100);
        var done = new List<int>();
        var first = worker.Post(() => done.Add(1), 0);
        var failing = worker.Post(() => throw new IOException("no disk"), 0);
        var second = worker.Post(() => done.Add(2), 0);
        // The first Close wins: its action runs behind the work already posted, and the 4 of the
        // second never appears. Later posts throw at once.
        worker.Close(() => done.Add(3));
        worker.Close(() => done.Add(4));
        Assert.Throws<ObjectDisposedException>(() => PostIdle(worker, 0));
        await worker.Completion;
        Assert.Equal([1, 2, 3], done);
        // The failure comes out of its own task alone; the action behind it still ran.
        Assert.Equal("no disk", (await Assert.ThrowsAsync<IOException>(() => failing)).Message);
        await Task.WhenAll(first, second);
    }

    [Fact]
    public async Task Too_much_waiting_work_is_refused_and_taken_again_later()
    {
        var worker = new SerialWorker(2, 100);
        using var gate = new ManualResetEventSlim();
        var running = worker.Post(gate.Wait, 60);
        // The running action still counts: 60 + 41 is over 100, while 60 + 40 fits exactly. Those
        // two also fill the limit of two actions, so even a cost of 0 is refused.
        Assert.Throws<IOException>(() => PostIdle(worker, 41));
        var waiting = worker.Post(() => { }, 40);
        Assert.Throws<IOException>(() => PostIdle(worker, 0));
        Assert.False(worker.TryPost(() => { }));
        gate.Set();
        await Task.WhenAll(running, waiting);
        await worker.Post(() => { }, 100);
        worker.Close(() => { });
    }

    /// <summary>
    /// Being void, this lets Assert.Throws see an exception thrown by Post itself and not one
    /// stored in the returned task.
    /// </summary>
    static void PostIdle(SerialWorker worker, int cost) => worker.Post(() => { }, cost);
}
