namespace Quenbys.Analytics;

/// In a rush of events, one batch after the other is full. A flush takes milliseconds, but several at once take hardly
/// longer than one: so the next batch is written while those before it are still being flushed. Until then a batch has
/// neither its final name nor is it sent, and its bytes stay in memory.
partial class DiskQueue
{
    const int MostFlushes = 4;

    readonly record struct Flush(string Id, byte[] Bytes, Task<bool> Done);

    readonly Queue<Flush> flushes = [];                   // the oldest first

    public bool IsSettled => flushes.Count == 0;

    public void BeginAppend(string ndjson)
    {
        while (flushes.Count >= MostFlushes) SettleOldest();
        var bytes = Admit(ndjson, null);
        var id = ReserveId();
        var path = Writing(id);
        var file = Create(path);
        try { file.Write(bytes); }
        catch
        {
            file.Dispose();
            File.Delete(path);
            throw;
        }
        flushes.Enqueue(new(id, bytes, Task.Run(() => Finish(file, Pending(id)))));
        Index(id, bytes.Length);
    }

    /// Runs beside the worker. Why it fails is told by the next attempt.
    static bool Finish(FileStream file, string destination)
    {
        try
        {
            using (file) file.Flush(flushToDisk: true);
            File.Move(file.Name, destination);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { return false; }
    }

    public void Settle()
    {
        while (!IsSettled) SettleOldest();
    }

    /// What the disk didn't take is written again. If that fails too, it stays for the next time.
    void SettleOldest()
    {
        var (id, bytes, done) = flushes.Peek();
        if (!done.Result) WriteNew(bytes, id, Pending(id));
        flushes.Dequeue();
    }

    bool IsFlushing(string id)
    {
        foreach (var flush in flushes)
            if (flush.Id == id) return true;
        return false;
    }

    /// Nothing is written any more when another queue may open the folder.
    void WaitForFlushes()
    {
        foreach (var flush in flushes) _ = flush.Done.Result;
    }
}
