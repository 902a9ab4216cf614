namespace Quenbys.Analytics;

/// How long the game was in the foreground since the last event, in milliseconds.
sealed class EngagementClock(Func<double> clock)
{
    long? countedTo;
    bool suspended;

    internal bool HasStarted => countedTo != null;

    /// Never behind what has been counted.
    internal long Now => Math.Max(countedTo ?? long.MinValue, (long)Math.Floor(clock() * 1000));

    internal long Since(long now) => suspended || countedTo == null ? 0 : Math.Max(0, now - countedTo.Value);

    internal void Count(long now) => countedTo = now;

    internal void Count(long now, bool suspended) => (countedTo, this.suspended) = (now, suspended);
}
