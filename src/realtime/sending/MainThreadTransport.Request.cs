namespace Quenbys.Analytics;

partial class MainThreadTransport
{
    /// What became of a request. Published as a whole, so that the worker never sees half of it.
    sealed record Outcome(bool Done = false, bool Success = false, bool Retry = false, long StatusCode = 0,
        string? Error = null, string? Country = null);

    /// A batch that the worker has handed over.
    sealed class Request(string body) : IEventRequest
    {
        volatile Outcome result = new();
        volatile bool disposed;

        internal string Body => body;
        internal bool Started { get; set; }
        internal bool Disposed => disposed;
        internal Outcome Result { get => result; set => result = value; }

        public bool IsDone => result.Done;
        public bool Succeeded => result.Success;
        public bool CanRetry => result.Retry;
        public long StatusCode => result.StatusCode;
        public string? Error => result.Error;
        public string? CountryCode => result.Country;

        public void Dispose() => disposed = true;
        internal void Cancel() => result = new(Done: true, Retry: true, Error: "Request canceled before sending.");
    }
}
