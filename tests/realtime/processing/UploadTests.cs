/*
 * Follows events from the memory buffer to the disk and on to the transport, with the clock and
 * the answers in the test's hand. Track fills the buffer, Tick does what is due by now, and Flush
 * sends without waiting for the age of the events. An answer given to a request takes effect at
 * the next Tick or Flush, so the tests call one of them before they look at the result.
 */
namespace Quenbys.Analytics.Tests;

public sealed class UploadTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the processor is open when the
    /// constructor delivers the start events.
    /// </summary>
    readonly TestProcessor test = new TestProcessor().Open();

    public UploadTests() => test.Deliver();               // first open and session start are out of the way

    public void Dispose() => test.Dispose();

    [Fact]
    public void Buffered_events_go_out_together_when_they_are_old_enough()
    {
        test.Track("a");
        test.Track("b");
        test.Processor.Tick();
        // Sent already holds the requests of the start, so the test counts from here and not from
        // zero.
        var before = test.Transport.Sent.Count;
        test.Seconds += 0.9;
        test.Processor.Tick();
        Assert.Equal(before, test.Transport.Sent.Count);
        // The events are now exactly one second old, which is enough; 0.9 seconds were not.
        test.Seconds += 0.1;
        test.Processor.Tick();
        Assert.Equal("a b", TestProcessor.Names(test.Transport.Sent[before].Body));
    }

    [Fact]
    public void Full_buffer_goes_to_the_disk_before_the_next_event()
    {
        // The buffer takes 100 events. The 101st, named "100", first drives those to the disk and
        // then stays in memory alone, hence the count of 1.
        for (var i = 0; i < 101; i++) test.Track($"{i}");
        Assert.Equal(1, test.Processor.BufferedEventCount);
        test.Track("now", durable: true);                  // behind what came before it
        Assert.Equal(0, test.Processor.BufferedEventCount);
        var events = test.Deliver();
        Assert.Equal((102, "100", "now"),
            (events.Count, events[100].GetString("event_name"), events[101].GetString("event_name")));
    }

    [Fact]
    public void Too_large_event_changes_nothing()
    {
        // After an hour the next accepted event would open a new session. The size must therefore
        // be checked before that happens, or a session_start would be left behind by an event that
        // was refused.
        test.Seconds += 3600;                              // the session is over
        var large = JsonFields.Of(("event_name", "large"), ("text", new string('x', test.Options.MaxBatchBytes)));
        Assert.Throws<ArgumentException>(() => test.Processor.Track(large, test.Utc, false));
        Assert.Empty(test.Deliver().FindAll(@event => @event.GetString("event_name") == "session_start"));
    }

    [Fact]
    public void Batch_that_the_server_puts_off_is_sent_again_ever_later()
    {
        test.Track("a");
        test.Processor.Flush();
        // The wait doubles from 2 to 32 seconds and then stops at 60, where doubling would give
        // 64. The second 60 shows that it stays there.
        foreach (var wait in (double[])[2, 4, 8, 16, 32, 60, 60])
        {
            var sent = test.Transport.Sent.Count;
            test.Transport.Sent[^1].Answer(503);
            // This Tick takes in the 503 and starts the wait from the present second. Without it
            // the time added below would not count.
            test.Processor.Tick();
            test.Seconds += wait - 0.01;
            test.Processor.Tick();
            Assert.Equal(sent, test.Transport.Sent.Count);
            test.Seconds += 0.01;
            test.Processor.Tick();
            Assert.Equal("a", TestProcessor.Names(test.Transport.Sent[sent].Body));
        }
        test.Transport.Sent[^1].Answer(200);
        test.Processor.Tick();
        Assert.Null(test.Processor.LastError);
        Assert.Empty(test.Deliver());
    }

    /// <summary>
    /// Anything but success or 503 drops the batch for good, even status 0. LastError still tells
    /// of it, and the empty delivery shows that nothing was left on the disk.
    /// </summary>
    [Theory]
    [InlineData(500)]
    [InlineData(302)]
    [InlineData(0)]
    public void Refused_batch_counts_as_delivered(long status)
    {
        test.Track("a");
        test.Processor.Flush();
        test.Transport.Sent[^1].Answer(status);
        test.Processor.Tick();
        Assert.Equal($"HTTP {status}: ", test.Processor.LastError);
        Assert.Empty(test.Deliver());
    }

    [Fact]
    public void Newest_batch_goes_first()
    {
        foreach (var name in (string[])["a", "b", "c"]) test.Track(name, durable: true);
        Assert.Equal("a b c", TestProcessor.Names(test.Deliver()));          // given back in the order of the disk
        // Each durable event makes a batch of its own, so the last three requests are c, b and a,
        // and the third from the end is c.
        Assert.Equal("c", TestProcessor.Names(test.Transport.Sent[^3].Body));
    }

    [Fact]
    public void Request_that_never_began_is_repeated_and_any_other_failure_is_not()
    {
        // This exception promises that nothing was sent, so batch a stays. A plain IOException
        // leaves open whether b arrived, and b is given up rather than sent twice.
        test.Transport.Failure = new RequestNotStartedException(new IOException("later"));
        test.Track("a");
        test.Processor.Flush();
        test.Transport.Failure = new IOException("perhaps");
        test.Track("b");
        // Two seconds take the clock past the first wait, so that this Flush really tries to send.
        // The newer b goes first and meets the second failure.
        test.Seconds += 2;
        test.Processor.Flush();
        test.Transport.Failure = null;
        test.Seconds += 60;
        Assert.Equal("a", TestProcessor.Names(test.Deliver()));
    }

    [Fact]
    public void Disk_that_fails_loses_nothing_that_memory_can_hold()
    {
        test.Folder.Fails = true;
        // A hundred events fit in memory without the disk. The next one needs the buffer emptied
        // first, which fails, so it is refused and the others stay.
        for (var i = 0; i < 100; i++) test.Track($"{i}");
        Assert.ThrowsAny<IOException>(() => test.Track("too many"));
        test.Transport.Failure = new RequestNotStartedException(new IOException("no network"));
        // Disk and network both fail during this Tick, and the hundred events must outlive it.
        test.Processor.Tick();
        test.Folder.Fails = false;
        test.Transport.Failure = null;
        test.Seconds += 60;
        // The count is 100 and not 101: the event that threw was not kept in secret.
        Assert.Equal(100, test.Deliver().Count);
        Assert.Null(test.Processor.LastError);
    }

    [Fact]
    public void First_country_that_the_server_tells_is_kept()
    {
        Assert.Equal("__", test.Processor.GetCountry());
        // "vn" is not taken because it is in small letters, "VN" is stored, and "DE" comes too
        // late to replace it.
        foreach (var country in (string[])["vn", "VN", "DE"])
        {
            test.Track("a");
            test.Processor.Flush();
            test.Transport.Sent[^1].Answer(200, country);
            test.Processor.Tick();
        }
        Assert.Equal(("VN", "VN"), (test.Processor.GetCountry(), File.ReadAllText(test.Folder["country-code.txt"])));
        test.Track("a");
        Assert.Equal("VN", test.Deliver()[0].GetString("geo.country"));
    }
}
