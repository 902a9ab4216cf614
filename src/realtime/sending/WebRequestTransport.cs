namespace Quenbys.Analytics;

/// Sends a batch with one HTTP request. Only hands it over to the network's own threads, so that a frame never waits.
sealed class WebRequestTransport : IEventTransport
{
    internal delegate Task<HttpResponseMessage> Starter(HttpRequestMessage request, CancellationToken abort);

    readonly Uri endpoint;
    readonly string? apiKey;
    readonly Starter startRequest;

    internal WebRequestTransport(string endpoint, int timeout, Starter? startRequest = null, string? apiKey = null)
    {
        this.endpoint = AskForCountry(new(endpoint));
        this.apiKey = apiKey;
        this.startRequest = startRequest ?? DefaultStarter(new SocketsHttpHandler(), timeout);
    }

    /// Without redirects: the address is the one that was agreed to.
    internal static Starter DefaultStarter(SocketsHttpHandler handler, int timeout)
    {
        handler.AllowAutoRedirect = false;
        handler.UseCookies = false;
        // Made with the first request, by the network's threads: it takes too long for a frame.
        var client = new Lazy<HttpClient>(() => new(handler) { Timeout = TimeSpan.FromSeconds(timeout) });
        return (request, abort) => client.Value.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, abort);
    }

    public IEventRequest Send(string body)
    {
        UploadContent content;
        HttpRequestMessage request;
        try
        {
            content = new(DiskQueue.Utf8.GetBytes(body));
            request = new(HttpMethod.Post, endpoint) { Content = content };
            content.Headers.ContentType = new("application/x-ndjson", "utf-8");
            if (apiKey != null) request.Headers.TryAddWithoutValidation("X-API-Key", apiKey);
        }
        catch (Exception failure) { throw new RequestNotStartedException(failure); }
        return new WebRequest(request, content, startRequest);
    }

    /// The address with "resolve_country=true" at the end of its query, in place of any other such wish.
    static Uri AskForCountry(Uri endpoint)
    {
        var pieces = new List<string>();
        foreach (var piece in endpoint.Query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var name = Uri.UnescapeDataString(piece.Split('=')[0]);
            if (!name.Equals("resolve_country", StringComparison.OrdinalIgnoreCase)) pieces.Add(piece);
        }
        pieces.Add("resolve_country=true");
        return new UriBuilder(endpoint) { Query = string.Join('&', pieces) }.Uri;
    }
}
