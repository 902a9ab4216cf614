/*
 * Collects event lines with their total size until they are due. Add checks no limit, so Fits is
 * to be asked first; ToBatch leaves the lines in place until Clear.
 */
namespace Quenbys.Analytics;

/// The events that wait in memory to become a batch.
sealed class EventBuffer(EventOptions options)
{
    readonly List<string> lines = [];
    int bytes;
    double flushAt;
    bool flushRequested;

    internal int Count => lines.Count;

    internal bool Fits(int size) => lines.Count < options.MaxBatchEvents && bytes + size <= options.MaxBatchBytes;

    /// Time to send: full, old enough, or asked for.
    internal bool IsDue(double now) => lines.Count > 0
        && (flushRequested || now >= flushAt || lines.Count >= options.MaxBatchEvents
            || bytes >= options.MaxBatchBytes);

    internal void Add(string line, int size, double now)
    {
        // Only the first line sets the time, so later ones can't put it off: with an interval of
        // 10, lines added at 100 and 109 are both due at 110.
        if (lines.Count == 0) flushAt = now + options.FlushIntervalSeconds;
        lines.Add(line);
        bytes += size;
    }

    /// <summary>
    /// Asked of an empty buffer, this does nothing; otherwise the next event would be due at once,
    /// alone.
    /// </summary>
    internal void RequestFlush() => flushRequested = lines.Count > 0;

    internal string ToBatch() => string.Concat(lines);

    internal void Clear()
    {
        lines.Clear();
        bytes = 0;
        flushRequested = false;
    }
}
