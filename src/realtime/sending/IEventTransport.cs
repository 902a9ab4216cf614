namespace Quenbys.Analytics;

interface IEventTransport
{
    IEventRequest Send(string body);
}

/// A batch on its way. Disposing it gives it up.
interface IEventRequest : IDisposable
{
    bool IsDone { get; }
    bool Succeeded { get; }
    /// Nothing has been delivered, for sure: the batch may be sent once more.
    bool CanRetry { get; }
    /// 0 while none is known.
    long StatusCode { get; }
    string? Error { get; }
    string? CountryCode { get; }
}

/// A request that can be cut short when its time is up.
interface IAbortableEventRequest
{
    void Abort();
}

/// The request has never reached the network.
sealed class RequestNotStartedException(Exception cause) : Exception(cause.Message, cause);
