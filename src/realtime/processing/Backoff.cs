namespace Quenbys.Analytics;

/// When a step that has failed is tried again: soon at first, then ever later.
sealed class Backoff(EventOptions options)
{
    double delay = options.InitialRetrySeconds;
    double retryAt;

    internal string? Error { get; private set; }

    internal bool Waits(double now) => now < retryAt;

    /// Gives the time of the next attempt.
    internal double Fail(double now, string? error = null)
    {
        Error = error;
        retryAt = now + delay;
        delay = Math.Min(options.MaxRetrySeconds, 2 * delay);
        return retryAt;
    }

    internal void RetryNow() => retryAt = 0;

    internal void Reset()
    {
        Error = null;
        retryAt = 0;
        delay = options.InitialRetrySeconds;
    }
}
