using System.Globalization;
using System.Text;

namespace Quenbys.Analytics;

/// The batches that wait for delivery, a file each, and the client's state files beside them, in one folder. The
/// process may die at any moment: whatever is written is flushed to the disk under another name and then moved into
/// place.
///
/// A batch is "pending-" and its id; while it is being sent, "sending-". The first-open event has names of its own, as
/// it stays when it has been delivered.
sealed partial class DiskQueue : IEventStore
{
    internal const string FirstOpenId = "00000000000000000000.ndjson";
    const int MaxBatchBytes = JsonFields.MaximumBytes;
    const int MaxSessionBytes = SessionState.MaxBytes;

    /// Strict in both directions: nothing that a receiver couldn't read gets in.
    internal static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    readonly string directory;
    readonly long maxBytes;
    readonly int maxFiles, maxPropertiesBytes;
    readonly FileStream lease;
    readonly SortedList<string, long> files = new(StringComparer.Ordinal);      // id and length, the oldest first
    long usedBytes, nextId;

    internal DiskQueue(string directory, long maxBytes, int maxFiles, int maxPropertiesBytes)
    {
        this.directory = Path.GetFullPath(directory);
        (this.maxBytes, this.maxFiles, this.maxPropertiesBytes) = (maxBytes, maxFiles, maxPropertiesBytes);
        Directory.CreateDirectory(this.directory);
        // Keeps a second game out of the folder. The system lets go of it when the process dies.
        lease = new FileStream(InFolder("queue.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        try { Recover(); }
        catch
        {
            Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        WaitForFlushes();
        lease.Dispose();
    }

    public string ReserveId() => Id(nextId = checked(nextId + 1));

    public string Append(string ndjson, string? id = null)
    {
        var bytes = Admit(ndjson, id);
        id ??= ReserveId();
        WriteNew(bytes, id, Pending(id));
        Index(id, bytes.Length);
        return id;
    }

    /// What is written to the disk, which has room for it.
    byte[] Admit(string ndjson, string? id)
    {
        var bytes = Utf8.GetBytes(ndjson);
        if (bytes.Length > maxBytes || id != null && files.ContainsKey(id))
            throw new IOException("Batch exceeds the disk quota or already exists.");
        MakeRoom(bytes.Length, id);
        return bytes;
    }

    /// Removes the oldest batches that are not being sent. One with a reserved id only pushes out those before it.
    void MakeRoom(int needed, string? id)
    {
        var before = id == FirstOpenId ? null : id;
        var (count, used) = (files.Count, usedBytes);
        var victims = new List<string>();
        for (var i = 0; count >= maxFiles || maxBytes - used < needed; i++)
        {
            if (i == files.Count || before != null && string.CompareOrdinal(files.Keys[i], before) >= 0)
                throw new IOException("Event disk queue is full. No older pending batch can be removed.");
            if (File.Exists(Sending(files.Keys[i]))) continue;
            if (IsFlushing(files.Keys[i])) Settle();
            victims.Add(files.Keys[i]);
            count--;
            used -= files.Values[i];
        }
        foreach (var victim in victims) Delete(victim);
    }

    public string? Peek(string? excludedId)
    {
        var last = files.Count - 1;
        while (last >= 0 && (files.Keys[last] == excludedId || IsFlushing(files.Keys[last]))) last--;
        return last >= 0 ? files.Keys[last] : null;
    }

    public string Read(string id) => ReadBounded(Pending(id), MaxBatchBytes);

    public void BeginAttempt(string id) => File.Move(Pending(id), Sending(id));
    public void Retry(string id) => File.Move(Sending(id), Pending(id));

    public void Delete(string id)
    {
        if (id == FirstOpenId)
        {
            var source = File.Exists(Sending(id)) ? Sending(id) : Pending(id);
            if (File.Exists(source)) File.Move(source, FirstOpenPath);
        }
        else
        {
            File.Delete(Sending(id));
            File.Delete(Pending(id));
        }
        if (files.Remove(id, out var length)) usedBytes -= length;
    }

    public void EnsureSessionEvent(string line, string id)
    {
        nextId = Math.Max(nextId, ParseBatchId(id));
        if (!files.ContainsKey(id)) Append(line, id);
        else if (Read(id) != line) throw new InvalidDataException("Session event conflicts with a queued batch.");
    }

    /// The number in the id of a batch.
    internal static long ParseBatchId(string id) =>
        long.TryParse(id.Replace(".ndjson", ""), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        && number > 0 && Id(number) == id ? number : throw new IOException("Invalid cached event batch ID.");

    static string Id(long number) => number.ToString("D20", CultureInfo.InvariantCulture) + ".ndjson";

    void Index(string id, long length)
    {
        files.Add(id, length);
        usedBytes += length;
    }

    string InFolder(string name) => Path.Combine(directory, name);
    string Pending(string id) => InFolder(id == FirstOpenId ? "first-open-pending.json" : PendingPrefix + id);
    string Sending(string id) => InFolder(id == FirstOpenId ? "first-open-sending.json" : SendingPrefix + id);
    string Writing(string id) => InFolder(WritingPrefix + id);
    string FirstOpenPath => InFolder("first-open.json");

    void WriteNew(ReadOnlySpan<byte> bytes, string id, string destination)
    {
        var path = Writing(id);
        try { WriteThrough(path, bytes); }
        catch
        {
            File.Delete(path);
            throw;
        }
        File.Move(path, destination);
    }

    static void WriteThrough(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = Create(path);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }

    static FileStream Create(string path) =>
        new(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);

    static string ReadBounded(string path, int limit)
    {
        using var file = File.OpenRead(path);
        if (file.Length > limit) throw new IOException("Cached record exceeds the configured size limit.");
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return Utf8.GetString(bytes);
    }
}
