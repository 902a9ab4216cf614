/*
 * Starts the request in the constructor and lets other threads ask for the outcome without
 * waiting. Run goes from the headers to the body and leaves its result in the volatile status and
 * error. The properties weigh these against the task's end and the content's Started flag.
 */
namespace Quenbys.Analytics;

/// One HTTP request, which runs on the network's threads and may be asked about at any time.
sealed class WebRequest : IEventRequest, IAbortableEventRequest
{
    readonly UploadContent content;
    readonly CountryResponse answer = new();
    readonly CancellationTokenSource abort = new();
    readonly Task task;
    volatile int status;
    volatile string? error;

    internal WebRequest(HttpRequestMessage request, UploadContent content, WebRequestTransport.Starter start)
    {
        this.content = content;
        task = Task.Run(() => Run(request, start));
    }

    public bool IsDone => task.IsCompleted;
    public bool Succeeded => IsDone && error == null && status is >= 200 and <= 299;
    /// <summary>
    /// A 503 counts at once. Status 0 means that no headers came: then the request must have ended
    /// with the body never begun, so a timeout halfway through the upload gives false.
    /// </summary>
    public bool CanRetry => status == 503 || IsDone && status == 0 && !content.Started;
    public long StatusCode => status;
    public string? Error => $"HTTP {status}: {error}";
    public string? CountryCode => Succeeded ? answer.CountryCode : null;

    public void Abort() => _ = abort.CancelAsync();
    public void Dispose() => Abort();

    async Task Run(HttpRequestMessage request, WebRequestTransport.Starter start)
    {
        using (request)
            try
            {
                using var response = await start(request, abort.Token);
                // Set before status, so that whoever sees a 404 finds its reason too.
                if (!response.IsSuccessStatusCode) error = response.ReasonPhrase ?? "";
                status = (int)response.StatusCode;       // seen at once, while the body may still be coming
                if (error == null)
                    await answer.Receive(await response.Content.ReadAsStreamAsync(abort.Token), abort.Token);
            }
            catch (Exception failure) { error = failure.Message; }
    }
}
