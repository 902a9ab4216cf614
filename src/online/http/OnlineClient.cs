/*
 * Turns each call of the service into one HTTP request and its answer back into a record. Ask, for
 * calls with a result, goes through Tell, and Tell through Send; saved files go to Send directly,
 * because their bytes aren't JSON and their version and date stand in headers. Send sets the token
 * and the time limit and turns failures of the connection or the server into an OnlineException.
 * The instances share nothing that changes between calls but the HttpClient, which lives until
 * Dispose.
 */
using System.Globalization;
using System.Net;
using System.Net.Http.Headers;
using System.Net.Http.Json;
using System.Text.Json;

namespace Lavafall.Online;

/// The service of a server, over HTTP.
public sealed class OnlineClient : IOnlineService, IAccounts, IScores, IFiles
{
    /// <summary>
    /// A file of the full 4 MiB needs about 70 kB a second to arrive within its minute; ten seconds
    /// would shut out slow connections.
    /// </summary>
    static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(10), longestFile = TimeSpan.FromMinutes(1);

    readonly HttpClient http;

    public IAccounts Accounts => this;
    public IScores Scores => this;
    public IFiles Files => this;

    /// Tokens and keys travel in requests, so anything but this computer is asked through https.
    public OnlineClient(string address)
    {
        if (!Uri.TryCreate(address.TrimEnd('/') + "/", UriKind.Absolute, out var uri)
            || uri.Scheme != Uri.UriSchemeHttps && !(uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback))
            throw new OnlineException(OnlineFailure.Refused,
                $"\"{address}\" can't be the server's address. It begins with https://, or with http://localhost.");
        // A redirect isn't followed but ends in Send as a failed answer, so a token or key goes
        // only to the address checked above.
        http = new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false })
        {
            // Send measures the time of each request, so the client's own clock is off. An answer
            // with more than 4,194,305 bytes breaks off with an HttpRequestException, which Send
            // reports as Unreachable.
            BaseAddress = uri, Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = SavedFile.LongestContent + 1,
        };
    }

    public void Dispose() => http.Dispose();

    Task<SignedIn> IAccounts.Create() => Ask<SignedIn>(HttpMethod.Post, "accounts", null);

    Task<Player> IAccounts.Find(string token) => Ask<Player>(HttpMethod.Get, "account", token);

    async Task<string> IAccounts.RequestCode(string playerKey) =>
        (await Ask<CodeMessage>(HttpMethod.Post, "codes", null, new KeyMessage(playerKey))).Code;

    /// <summary>
    /// The token of the account being left goes where a caller's token stands otherwise; with null
    /// the header is left out.
    /// </summary>
    Task<SignedIn> IAccounts.SignIn(string code, string? tokenLeft, bool createAccount) =>
        Ask<SignedIn>(HttpMethod.Post, "sign-ins", tokenLeft, new SignInMessage(code, createAccount));

    Task IAccounts.Link(string token, string code) =>
        Tell(HttpMethod.Post, "account/links", token, new CodeMessage(code));

    Task IAccounts.ReplaceKey(string token, string playerKey) =>
        Tell(HttpMethod.Put, "account/key", token, new KeyMessage(playerKey));

    Task IAccounts.SetName(string token, string name) =>
        Tell(HttpMethod.Put, "account/name", token, new NameMessage(name));

    /// <summary>
    /// Escaping keeps a table's name within one segment of the path: a "?" in it becomes "%3F" and
    /// can't begin a query.
    /// </summary>
    Task<Entry> IScores.Submit(string token, string table, int score, DateTimeOffset? seasonEnd) =>
        Ask<Entry>(HttpMethod.Put, $"scores/{Uri.EscapeDataString(table)}/own", token, new ScoreMessage(score, seasonEnd));

    Task<Entry> IScores.Own(string token, string table) =>
        Ask<Entry>(HttpMethod.Get, $"scores/{Uri.EscapeDataString(table)}/own", token);

    Task<List<Entry>> IScores.Page(string token, string table, int offset, int limit) =>
        Ask<List<Entry>>(HttpMethod.Get, $"scores/{Uri.EscapeDataString(table)}?offset={offset}&limit={limit}", token);

    async Task<long> IFiles.Save(string token, string name, byte[] content, long versionSeen)
    {
        SavedFile.RequireRoom(content);     // a server hangs up in the middle of what is too long
        // The version goes along as a header, since the body is nothing but the file. The server
        // compares it with what it has and answers with the new version in the same header.
        var file = new ByteArrayContent(content) { Headers = { { Headers.Version, $"{versionSeen}" } } };
        var answer = await Send(HttpMethod.Put, $"files/{Uri.EscapeDataString(name)}", token, file, longestFile);
        return Number(answer, Headers.Version);
    }

    async Task<SavedFile> IFiles.Load(string token, string name)
    {
        var answer = await Send(HttpMethod.Get, $"files/{Uri.EscapeDataString(name)}", token, null, longestFile);
        return new SavedFile(answer.Content, Number(answer, Headers.Version),
            DateTimeOffset.FromUnixTimeMilliseconds(Number(answer, Headers.Saved)));
    }

    /// <summary>
    /// A successful answer that can't be read as T, or says null, fails as Broken, so callers never
    /// get null.
    /// </summary>
    async Task<T> Ask<T>(HttpMethod method, string path, string? token, object? message = null)
        where T : class => Read<T>((await Tell(method, path, token, message)).Content) ?? throw Strange();

    /// <summary>
    /// Link, ReplaceKey and SetName end here: they need no content, yet a failure still reaches
    /// whoever awaits them.
    /// </summary>
    Task<Answer> Tell(HttpMethod method, string path, string? token, object? message) =>
        Send(method, path, token, message == null ? null : JsonContent.Create(message));

    async Task<Answer> Send(HttpMethod method, string path, string? token, HttpContent? content, TimeSpan? longest = null)
    {
        using var request = new HttpRequestMessage(method, path) { Content = content };
        if (token != null) request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var patience = new CancellationTokenSource(longest ?? longestAnswer);
        try
        {
            // SendAsync returns only when the body has arrived too, so one limit covers the whole
            // exchange.
            using var response = await http.SendAsync(request, patience.Token);
            var body = await response.Content.ReadAsByteArrayAsync(patience.Token);
            if (response.IsSuccessStatusCode) return new Answer(body, response.Headers);
            // The status 429 comes first, because the rate limiter refuses without a
            // FailureMessage. Otherwise the body decides, not the status: 409 stands for both
            // AlreadyLinked and Outdated. Failures travel as numbers, Missing as 6, so a game and
            // a server must agree on the order of OnlineFailure.
            throw response.StatusCode == HttpStatusCode.TooManyRequests
                ? new OnlineException(OnlineFailure.TooMany, "The server was asked too often; it answers again in a minute.")
                : Read<FailureMessage>(body) is { } failure
                    ? new OnlineException(failure.Failure, failure.Message)
                    : Strange(response.StatusCode);
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            // Running out of patience arrives here as an OperationCanceledException. The
            // OnlineExceptions thrown above don't match the filter and pass unchanged.
            throw new OnlineException(OnlineFailure.Unreachable,
                $"The server {http.BaseAddress!.Host} doesn't answer: {failure.Message}", failure);
        }
    }

    /// <summary>
    /// Null stands for an empty body, a web page or JSON that lacks something; the callers decide
    /// what that means.
    /// </summary>
    static T? Read<T>(byte[] json) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(json, Messages.Json); }
        catch (JsonException) { return null; }
    }

    /// <summary>
    /// A header that is missing or no whole number makes the answer Broken, instead of passing for
    /// version 0, which means that nothing was saved.
    /// </summary>
    long Number(Answer answer, string header) =>
        answer.Headers.TryGetValues(header, out var values)
        && long.TryParse(values.First(), CultureInfo.InvariantCulture, out var number) ? number : throw Strange();

    /// <summary>
    /// The status is named only for a failed answer, as "(BadGateway)"; without one, the server
    /// reported success with content that can't be read.
    /// </summary>
    OnlineException Strange(HttpStatusCode? status = null) => new(OnlineFailure.Broken,
        $"The answer of {http.BaseAddress!.Host} isn't that of a game server{(status == null ? "" : $" ({status})")}.");

    record Answer(byte[] Content, HttpResponseHeaders Headers);
}
