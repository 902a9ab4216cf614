/*
 * Tests the queue that keeps batches as files, mostly by looking at the names in its folder. The
 * prefix of a name tells the state of a batch: BeginAttempt turns pending into sending, Retry
 * turns it back, and Delete removes the file. The number gives the order, and the newest batch is
 * offered first. Tests of damage and crashes lay out files with Leave before they call Open,
 * because the constructor is what sorts them. The first open has a record of its own that outlives
 * its delivery.
 */
using System.Linq;
using System.Text;

namespace Quenbys.Analytics.Tests;

public sealed class DiskQueueTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// Twenty digits with leading zeros make the order of the names the same as the order of the
    /// numbers: 9 comes before 10.
    /// </summary>
    static string Id(long number) => $"{number:D20}.ndjson";

    DiskQueue Open(long maxBytes = 1000, int maxFiles = 10) => new(folder.Path, maxBytes, maxFiles, 1000);

    void Leave(string name, string content) => Leave(name, Encoding.UTF8.GetBytes(content));

    void Leave(string name, byte[] content)
    {
        // Most tests call this before a queue has been opened, so the folder may not exist yet.
        Directory.CreateDirectory(folder.Path);
        File.WriteAllBytes(folder[name], content);
    }

    [Fact]
    public void Start_after_a_crash_keeps_whole_lines_and_sends_nothing_twice()
    {
        // Batch 3 loses its torn last line, and batch 4 has no whole line and goes. Batch 5 may
        // have arrived and batch 6 was never finished, so both go. A first open on its way counts
        // as delivered, the old file moves to the legacy folder, and the foreign note stays.
        Leave("pending-" + Id(3), "{}\n{}\n{\"torn\":");
        Leave("pending-" + Id(4), "torn");
        Leave("sending-" + Id(5), "{}\n");
        Leave("writing-" + Id(6), "{}\n");
        Leave("first-open-sending.json", "{}\n");
        Leave("old.ndjson", "{}\n");
        Leave("notes.txt", "mine");
        using var queue = Open();
        Assert.Equal(["first-open.json", "notes.txt", "pending-" + Id(3), "queue.lock"], folder.Names);
        Assert.Equal("{}\n{}\n", queue.Read(queue.Peek(null)!));
        Assert.EndsWith("-old.ndjson", Assert.Single(Directory.GetFiles(folder["legacy"])));
        // The file of 4 is gone but its number is not given out again. The numbers of the removed
        // sending and writing files do not count, so 5 is free.
        Assert.Equal(Id(5), queue.ReserveId());           // 4 has been seen
    }

    /// <summary>
    /// The text names the case in a failure message. The rows are an id without its twenty digits,
    /// one id in two states, two states of the first open, and three files where two are allowed.
    /// </summary>
    public static TheoryData<string, string[]> Damaged => new()
    {
        { "a bad id", ["pending-7.ndjson"] },
        { "two records of one batch", ["pending-" + Id(1), "sending-" + Id(1)] },
        { "two first opens", ["first-open-pending.json", "first-open.json"] },
        { "too many files", ["pending-" + Id(1), "pending-" + Id(2), "pending-" + Id(3)] },
    };

    [Theory, MemberData(nameof(Damaged))]
    public void What_cannot_be_explained_stops_the_queue_and_stays(string reason, string[] names)
    {
        foreach (var name in names) Leave(name, "{}\n");
        Assert.True(Record.Exception(() => Open(maxFiles: 2)) is IOException or InvalidDataException, reason);
        // Nothing was deleted or renamed away: the files are all there, and the lock file has
        // joined them.
        Assert.Equal(names.Length + 1, folder.Names.Length);
        File.Open(folder["queue.lock"], FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose();   // let go of
    }

    [Fact]
    public void Damaged_text_stops_the_queue_and_stays()
    {
        // 0xC3 begins a character of two bytes, but "}" cannot be its second. The strict decoder
        // throws, where a lenient one would quietly change the text.
        Leave("pending-" + Id(1), [(byte)'{', 0xC3, (byte)'}', (byte)'\n']);
        Assert.Throws<DecoderFallbackException>(() => Open());
        // One byte above the limit stops the queue, and the unchanged length shows that the file
        // was not cut to fit.
        Leave("pending-" + Id(1), new byte[JsonFields.MaximumBytes + 1]);
        Assert.Throws<IOException>(() => Open());
        Assert.Equal(JsonFields.MaximumBytes + 1, new FileInfo(folder["pending-" + Id(1)]).Length);
    }

    [Fact]
    public void Second_queue_on_the_same_folder_is_refused()
    {
        using (Open()) Assert.Throws<IOException>(() => Open());
        // The lock file stays behind after the first queue is closed. What refuses a second queue
        // is the open handle, not the presence of the file.
        Open().Dispose();
    }

    [Fact]
    public void Oldest_batches_make_room_but_none_on_its_way()
    {
        // Each batch here has 3 bytes, so three of them make 9 of the 10 allowed and also reach
        // the limit of files.
        using var queue = Open(maxBytes: 10, maxFiles: 3);
        for (var i = 0; i < 3; i++) queue.Append($"{i}{i}\n");
        queue.BeginAttempt(Id(1));
        Assert.Equal(Id(4), queue.Append("44\n"));         // one too many: 2 goes, as 1 is being sent
        // With 13 bytes this batch would not fit even into an empty queue. It is refused before
        // anything is removed for it, as the names below show.
        Assert.Throws<IOException>(() => queue.Append("far too long\n"));
        Assert.Equal(["pending-" + Id(3), "pending-" + Id(4), "queue.lock", "sending-" + Id(1)], folder.Names);

        // This reserves 5, and the next batch becomes 6. With 1 and 4 being sent, 6 is all that
        // could make room for 5, but it is newer, so the late batch is refused.
        var early = queue.ReserveId();
        queue.Append("66\n");                              // 3 goes
        queue.BeginAttempt(Id(4));
        var failure = Assert.Throws<IOException>(() => queue.Append("55\n", early));
        Assert.Equal("Event disk queue is full. No older pending batch can be removed.", failure.Message);
        Assert.Equal(Id(6), queue.Peek(null));
        // Looking past 6 gives 4, although 4 is being sent.
        Assert.Equal(Id(4), queue.Peek(Id(6)));
    }

    [Fact]
    public void Batch_goes_back_or_away_after_an_attempt()
    {
        using var queue = Open();
        var id = queue.Append("{}\n");
        queue.BeginAttempt(id);
        queue.Retry(id);
        // The batch comes back under the same id with the same text, so its place in the order is
        // kept.
        Assert.Equal("{}\n", queue.Read(id));
        queue.BeginAttempt(id);
        queue.Delete(id);
        Assert.Equal(["queue.lock"], folder.Names);
        Assert.Null(queue.Peek(null));
    }

    [Fact]
    public void Batches_of_a_rush_are_safe_once_settled_and_none_is_lost_when_the_disk_refuses_one()
    {
        using var queue = Open(maxFiles: 8);
        // A folder with the name that batch 2 needs makes the disk refuse just this one.
        Directory.CreateDirectory(folder["pending-" + Id(2)]);        // in the way
        for (var i = 1; i <= 3; i++) queue.BeginAppend($"{i}\n");
        // BeginAppend does not report the failure itself; Settle does. The batch is still waiting
        // for the disk, so the queue is not settled, and Peek must not offer what has no file yet.
        Assert.ThrowsAny<IOException>(queue.Settle);
        Assert.False(queue.IsSettled);
        Assert.NotEqual(Id(2), queue.Peek(Id(3)));

        Directory.Delete(folder["pending-" + Id(2)]);
        for (var i = 4; i <= 10; i++) queue.BeginAppend($"{i}\n");     // 1 and 2 make room
        // With the way free, Settle now succeeds for the batch that failed as well. Ten batches
        // against a limit of 8 leave 3 to 10.
        queue.Settle();
        Assert.Equal([.. Enumerable.Range(3, 8).Select(i => $"pending-{Id(i)}"), "queue.lock"], folder.Names);
        Assert.Equal("10\n", queue.Read(queue.Peek(null)!));
    }

    [Fact]
    public void Session_event_is_stored_once()
    {
        using var queue = Open();
        // The same text under the same id is accepted as already stored, so a start can be
        // repeated. Other text under that id is an error and does not overwrite. Storing 7 also
        // moves the counter on, so the next id is 8.
        queue.EnsureSessionEvent("a\n", Id(7));
        queue.EnsureSessionEvent("a\n", Id(7));
        Assert.Throws<InvalidDataException>(() => queue.EnsureSessionEvent("b\n", Id(7)));
        Assert.Equal(Id(8), queue.ReserveId());
    }

    [Fact]
    public void First_open_stays_on_record_when_it_has_been_delivered()
    {
        const string line = "{\"event_name\":\"first_open\",\"first_open_timestamp\":5,\"_ts\":5}\n";
        using (var queue = Open())
        {
            Assert.Null(queue.ReadFirstOpenTimestamp());
            queue.WriteFirstOpen(line);
            Assert.Equal(5, queue.ReadFirstOpenTimestamp());
            // Delete after an attempt ends the sending of the first open but keeps its time. The
            // -1 that follows does not replace the 5, as the next queue shows.
            queue.BeginAttempt(DiskQueue.FirstOpenId);
            queue.Delete(DiskQueue.FirstOpenId);
            queue.WriteFirstOpenTimestamp(-1);
        }
        using (var queue = Open()) Assert.Equal(5, queue.ReadFirstOpenTimestamp());

        // The two times in the record now differ, 5 and 6. Reading throws instead of choosing one.
        File.WriteAllText(folder["first-open.json"], line.Replace("_ts\":5", "_ts\":6"));
        using (var queue = Open()) Assert.Throws<IOException>(() => { queue.ReadFirstOpenTimestamp(); });
        File.Delete(folder["first-open.json"]);
        using (var queue = Open())
        {
            // Without a record, -1 is stored and read back. It differs from null, which means that
            // nothing has been recorded.
            queue.WriteFirstOpenTimestamp(-1);
            Assert.Equal(-1, queue.ReadFirstOpenTimestamp());
        }
    }

    /// <summary>
    /// A null file means that none is written. A single line break after the letters already makes
    /// the content invalid, and invalid content reads as null, not as an error.
    /// </summary>
    [Theory]
    [InlineData("VN", "VN")]
    [InlineData("vn", null)]
    [InlineData("VN\n", null)]
    [InlineData(null, null)]
    public void Country_is_two_capital_letters(string? file, string? country)
    {
        if (file != null) Leave("country-code.txt", file);
        using var queue = Open();
        Assert.Equal(country, queue.ReadCountryCode());
    }
}
