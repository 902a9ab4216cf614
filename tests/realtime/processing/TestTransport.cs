/*
 * Plays the network for the tests without sending anything. Send records the body as an unfinished
 * Request, and the test finishes it later through Answer or by setting single properties. While
 * Failure is set, Send throws it and records nothing.
 */
namespace Quenbys.Analytics.Tests;

/// Takes batches and answers as the test says.
sealed class TestTransport : IEventTransport
{
    internal sealed class Request(string body) : IEventRequest, IAbortableEventRequest
    {
        internal string Body => body;
        public bool IsDone { get; set; }
        public bool Succeeded { get; set; }
        public bool CanRetry { get; set; }
        public long StatusCode { get; set; }
        public string? Error { get; set; }
        public string? CountryCode { get; set; }
        /// <summary>
        /// Abort and Dispose are merely noted. An aborted request stays unfinished until the test
        /// answers it, so a test can play a network that ignores the abort.
        /// </summary>
        internal bool Aborted { get; private set; }
        internal bool Released { get; private set; }

        public void Abort() => Aborted = true;
        public void Dispose() => Released = true;

        /// <summary>
        /// Success is 200 alone and a retry is allowed for 503 alone: 500 gives a finished request
        /// with neither, and the error "HTTP 500: ".
        /// </summary>
        internal void Answer(long status, string? country = null)
        {
            (IsDone, Succeeded, CanRetry) = (true, status == 200, status == 503);
            (StatusCode, Error, CountryCode) = (status, status == 200 ? null : $"HTTP {status}: ", country);
        }
    }

    internal List<Request> Sent { get; } = [];
    internal Exception? Failure { get; set; }

    public IEventRequest Send(string body)
    {
        if (Failure != null) throw Failure;
        Sent.Add(new(body));
        return Sent[^1];
    }
}
