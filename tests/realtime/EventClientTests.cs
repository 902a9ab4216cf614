/*
 * Drives an EventClient by hand, with a folder of its own and a network that sends nothing.
 * Requests appear in network.Sent, where the test answers them, and the client goes on when Tick
 * is called. Tests therefore block with Wait or loop in TickUntil, which keeps them on the thread
 * that opened the client. Open replaces the client field but keeps folder and network, so opening
 * again is like a later start of the same game.
 */
namespace Quenbys.Analytics.Tests;

/// Without awaiting: the client belongs to the thread that makes it.
public sealed class EventClientTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly TestTransport network = new();
    EventClient? client;

    public void Dispose()
    {
        client?.Dispose();
        // The folder may go only when the client has finished. The empty continuation keeps Wait
        // from throwing when the client has failed, as one test intends.
        client?.Completion.ContinueWith(_ => { }).Wait();
        folder.Dispose();
    }

    EventClient Open() => client = new(
        new() { Endpoint = "https://events.example/push", StorageDirectory = folder.Path, ApiKey = "any" },
        new("game", "1.2", folder.Path + ".data"), nativeTransport: network);

    /// <summary>
    /// Wait wraps the failure in an AggregateException; this takes it out again.
    /// </summary>
    static Exception Failure(Task task) => Assert.Throws<AggregateException>(task.Wait).InnerException!;

    /// <summary>
    /// SpinUntil calls this on the current thread, as Tick demands. It gives up, and fails the
    /// test, after 30 seconds.
    /// </summary>
    void TickUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        client!.Tick();
        return condition();
    }, TimeSpan.FromSeconds(30)));

    [Fact]
    public void Events_go_out_and_are_forgotten()
    {
        Open().Track("coin", ("amount", 5));
        var sent = "";
        TickUntil(() =>
        {
            // Answers the newest request once, and collects its body first. The third request is
            // answered in the same round that ends the loop.
            if (network.Sent.Count > 0 && !network.Sent[^1].IsDone)
            {
                sent = network.Sent[^1].Body + sent;
                network.Sent[^1].Answer(200, "VN");
            }
            return network.Sent.Count == 3;
        });
        // Lets queued work finish, so that the files of sent events are gone before the folder is
        // looked at.
        client!.PersistAsync().Wait();
        var names = TestProcessor.Names(sent).Split(' ');
        Array.Sort(names);
        Assert.Equal(["coin", "first_open", "session_start"], names);
        Assert.Equal("VN", client.GetCountry());
        Assert.StartsWith("qn-", client.GetUserPseudoId());
        Assert.Empty(Directory.GetFiles(folder.Path, "*.ndjson"));
    }

    [Fact]
    public void Client_that_is_no_longer_wanted_stays_silent_at_every_later_start()
    {
        Open();
        TickUntil(() => network.Sent.Count > 0);
        // The status 410 tells the client to stop for good, which it notes in the file
        // sdk-disabled for later starts.
        network.Sent[^1].StatusCode = 410;
        TickUntil(() => File.Exists(folder["sdk-disabled"]));
        client!.TrackAsync("coin").Wait();
        client.Dispose();
        client.Completion.Wait();
        var files = folder.Names;

        Open().Ready.Wait();
        client.TrackAsync("coin").Wait();
        client.Tick();
        Assert.Equal((true, "SDK disabled after HTTP 410."), (client.IsSuspended, client.LastError));
        // The same names as before: the event tracked after the new start has left no file.
        Assert.Equal(files, folder.Names);
    }

    [Fact]
    public void Client_that_cannot_start_closes_itself_and_tells_why()
    {
        var first = Open();
        // The first must hold the folder before the second tries, or it would be open which of
        // them fails.
        first.Ready.Wait();
        var failure = Failure(Open().Ready);
        Assert.IsType<IOException>(failure);
        Assert.Same(failure, Failure(client!.Completion).InnerException);
        // Nobody has disposed the second client; it closed itself. LastError can still be read.
        Assert.Throws<ObjectDisposedException>(client!.Tick);
        Assert.NotNull(client.LastError);
        first.Dispose();
        first.Completion.Wait();
        Open().Ready.Wait();                                // the folder is free again
    }

    [Fact]
    public void Barrier_tells_of_a_failure_once()
    {
        Open().SetUserProperties(("realtime_segments", 5));
        // A number stands where the segments belong, so adding one fails. The call itself doesn't
        // throw: the failure turns up at the next PersistAsync, and the one after that succeeds.
        client!.AddSegment("a");
        Assert.Equal("An earlier queued operation failed.", Failure(client.PersistAsync()).Message);
        client.PersistAsync().Wait();
        Assert.Null(client.LastError);
    }

    [Fact]
    public void Other_threads_may_report_but_not_steer()
    {
        Open().Ready.Wait();
        var other = new Thread(() =>
        {
            client!.TrackAsync("elsewhere").Wait();
            Assert.Throws<InvalidOperationException>(client.Tick);
        });
        other.Start();
        other.Join();
        // The event is on the disk once TrackAsync has ended, without any Tick.
        Assert.Contains(Directory.GetFiles(folder.Path, "pending-*"), file => File.ReadAllText(file).Contains("elsewhere"));
    }

    [Fact]
    public void Events_without_a_proper_name_are_refused()
    {
        Open();
        // A bad name is thrown back at the call, not later through the queue. Throws wants the
        // exact type, so null and blank are told apart.
        Assert.Throws<ArgumentNullException>(() => client!.Track(null!, ("a", 1)));
        Assert.Throws<ArgumentException>(() => client!.Track(" "));
        Assert.Throws<ArgumentException>(() => client!.Track(new string('x', 262145)));
        client!.Dispose();
        Assert.Throws<ObjectDisposedException>(() => client.Track("late"));
    }

    [Fact]
    public void Suspended_client_keeps_everything_on_the_disk()
    {
        Open().Ready.Wait();
        client!.Track("a");
        client.SetSuspended(true);
        client.TrackAsync("b").Wait();
        // Neither the event from before the pause nor the one during it is left in memory only.
        Assert.Equal(0, client.BufferedEventCount);
        client.SetSuspended(false);
        TickUntil(() => network.Sent.Count > 0);
    }
}
