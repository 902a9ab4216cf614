namespace Orvane.Tracking;

/// One question to a service outside, and its answer. Only over a secure connection, and beside the game: the first
/// connection takes longer than a frame. It never goes on to where an answer points: the question may carry a key.
static class SecureRequest
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(15);

    /// What answers in tests.
    [field: PerGame] internal static HttpMessageHandler? Network { get; set; }

    /// Gives the body. An address that can't be used and an answer that tells of an error fail with an
    /// HttpRequestException.
    internal static Task<string> Send(HttpMethod method, string address, Action<HttpRequestMessage> prepare,
        CancellationToken cancel = default)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
            throw new HttpRequestException("the address must begin with https://");
        var network = Network ?? new SocketsHttpHandler();
        if (network is SocketsHttpHandler sockets) sockets.AllowAutoRedirect = false;
        return Task.Run(async () =>
        {
            using var client = new HttpClient(network) { Timeout = patience };
            using var request = new HttpRequestMessage(method, uri);
            prepare(request);
            using var answer = await client.SendAsync(request, cancel);
            answer.EnsureSuccessStatusCode();
            return await answer.Content.ReadAsStringAsync(cancel);
        }, cancel);
    }
}
