/*
 * Checks what the server does with requests that are unfinished, malformed, too many or sent for
 * others, over real connections to a server of each test's own. A test first calls services.Open,
 * which moves on to a new database file, and then services.Serve, which starts a server on that
 * file with the limits under test as settings. OnlineClient sends the proper requests. Begin and
 * Answer work on the bare connection instead, since a usual client wouldn't stop after the head of
 * a request.
 */
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lavafall.Online.Tests;

/// How a server stays there for its players, whatever others send.
[Collection("services")]
public class LimitTests(Services services)
{
    [Theory]
    [InlineData("PUT", "files/masterdata"), InlineData("PUT", "scores/WEEKLY_RANK/own")]
    [InlineData("PUT", "account/name"), InlineData("PUT", "account/key"), InlineData("POST", "account/links")]
    public async Task NobodyIsListenedToBeforeHeIsKnown(string method, string path)
    {
        await services.Open(Place.Sqlite);
        // Begin announces 4000 bytes and sends none. An answer can therefore only come if the
        // token is judged before the body is read; a server that waited for the body would run
        // into the 20 seconds.
        using var connection = await Begin(await services.Serve(), method, path, new string('0', 64));
        Assert.StartsWith("HTTP/1.1 401 ", await Answer(connection).WaitAsync(TimeSpan.FromSeconds(20)));
    }

    /// Ever a little more, so that it isn't silence that ends it.
    [Fact]
    public async Task AnUploadThatTakesTooLongEnds()
    {
        await services.Open(Place.Sqlite);
        var address = await services.Serve("--UploadSeconds=1");
        using var client = new OnlineClient(address);
        var (token, _) = await client.Accounts.Create();
        // The loop below sends at most 400 × 100 = 40,000 bytes of the million announced, over at
        // least 20 seconds. The upload can't end by being complete, only by the server's limit of
        // one second.
        using var connection = await Begin(address, "PUT", "files/masterdata", token, length: 1_000_000);
        var upload = connection.GetStream();                // not to be had any more when the server has hung up
        // Reading starts before the writing, so that the loop notices by IsCompleted when the
        // server ends the connection.
        var answer = Answer(connection);
        for (var i = 0; i < 400 && !answer.IsCompleted; i++)
        {
            // Writing may fail before the reading has told of the end; both mean that the server
            // has hung up.
            try { await upload.WriteAsync(new byte[100]); }
            catch (IOException) { break; }
            await Task.Delay(50);
        }
        // Empty stands for a connection closed or reset without an answer. Any status line would
        // fail here.
        Assert.Equal("", await answer.WaitAsync(TimeSpan.FromSeconds(20)));
        // The account isn't shut out by its broken upload: a refused save would throw.
        await client.Files.Save(token, SavedFile.Name, [1], 0);
    }

    [Fact]
    public async Task AnAddressSendsOnlyAFewFilesAtOnce()
    {
        await services.Open(Place.Sqlite);
        var address = await services.Serve();
        using var client = new OnlineClient(address);
        var (token, _) = await client.Accounts.Create();
        var stalled = new List<TcpClient>();
        // Each of these eight has sent its head and still owes its body, so it keeps its place.
        // They come from the same address as the client below.
        for (var i = 0; i < 8; i++) stalled.Add(await Begin(address, "PUT", "files/masterdata", token));
        // Gives the server time to take up all eight, or the save could get in before them.
        await Task.Delay(500);
        var saving = client.Files.Save(token, SavedFile.Name, [1], 0);
        // Long enough for a save that nothing holds back, so that the next line means something.
        await Task.Delay(500);
        Assert.False(saving.IsCompleted);

        // The others are answered meanwhile.
        await client.Accounts.Find(token);
        // Hanging up frees the places, and the waiting save goes through without being sent again.
        foreach (var connection in stalled) connection.Dispose();
        Assert.Equal(1, await saving);
    }

    [Theory]
    [InlineData("codes"), InlineData("sign-ins"), InlineData("account/links"), InlineData("account/name", "PUT")]
    [InlineData("account/key", "PUT"), InlineData("scores/WEEKLY_RANK/own", "PUT")]
    public async Task NonsenseIsRefused(string path, string method = "POST")
    {
        await services.Open(Place.Sqlite);
        var address = await services.Serve();
        using var client = new OnlineClient(address);
        using var http = new HttpClient { BaseAddress = new(address) };
        // With a good token, a refusal can only be due to the body and not to a missing sign-in.
        http.DefaultRequestHeaders.Authorization = new("Bearer", (await client.Accounts.Create()).Token);
        foreach (var body in new[]
        {
            "", "null", "[]", "{", "{}", """{ "code": null, "playerKey": null, "name": null, "score": null }""",
            """{ "code": "\ud800", "playerKey": "\ud800", "name": "\ud800", "score": "\ud800" }""",
        })
        {
            using var request = new HttpRequestMessage(new HttpMethod(method), path)
                { Content = new StringContent(body, Encoding.UTF8, "application/json") };
            using var answer = await http.SendAsync(request);
            Assert.True(answer.StatusCode == HttpStatusCode.BadRequest, $"{body}: {answer.StatusCode}");
        }
    }

    /// The last address is that of who has asked the server, and the one before it that of whom he speaks for. The test
    /// itself stands in for a proxy on the same machine.
    [Fact]
    public async Task OnlyABelievedProxySpeaksForOthers()
    {
        await services.Open(Place.Sqlite);
        var address = await services.Serve("--SignInsPerMinute=1", "--Proxies=10.9.9.9, 10.7.0.0/16");
        using var http = new HttpClient { BaseAddress = new(address) };
        foreach (var (senders, status) in new[]
        {
            ("203.0.113.1, 10.9.9.9", HttpStatusCode.OK), ("203.0.113.2, 10.7.1.2", HttpStatusCode.OK),
            ("203.0.113.1, 10.7.3.4", HttpStatusCode.TooManyRequests),
            ("203.0.113.3, 198.51.100.1", HttpStatusCode.OK), ("203.0.113.4, 198.51.100.1", HttpStatusCode.TooManyRequests),
            // One household, one network
            ("2001:db8:1:1::1", HttpStatusCode.OK), ("2001:db8:1:1::2", HttpStatusCode.TooManyRequests),
            ("2001:db8:1:2::1", HttpStatusCode.OK),
        })
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "accounts");
            request.Headers.Add("X-Forwarded-For", senders);
            using var answer = await http.SendAsync(request);
            Assert.True(status == answer.StatusCode, $"{senders}: {answer.StatusCode}");
        }
        // A proxy that can't be read as an address stops the start, and the message quotes it.
        var wrong = await Assert.ThrowsAsync<ArgumentException>(() => services.Serve("--Proxies=my-proxy"));
        Assert.Contains("\"my-proxy\"", wrong.Message);
    }

    [Fact]
    public async Task WhoAsksTooOftenWaits()
    {
        await services.Open(Place.Sqlite);
        using var client = new OnlineClient(await services.Serve("--SignInsPerMinute=2", "--ChangesPerMinute=3"));
        var (token, _) = await client.Accounts.Create();
        var (other, _) = await client.Accounts.Create();
        // Both accounts above came from this address and used up its two sign-ins.
        await Failing.With(OnlineFailure.TooMany, client.Accounts.Create);

        for (var i = 0; i < 3; i++) await client.Scores.Submit(token, "WEEKLY_RANK", i);
        await Failing.With(OnlineFailure.TooMany, () => client.Scores.Submit(token, "WEEKLY_RANK", 9));
        // Changes count for each account: the other one may still send, though from the same
        // address.
        await client.Scores.Submit(other, "WEEKLY_RANK", 9);
        // The loop sent 0, 1 and 2. A weekly score is replaced by the latest, so 2 shows that the
        // refused 9 wasn't stored. Reading is still answered.
        Assert.Equal(2, (await client.Scores.Own(token, "WEEKLY_RANK")).Score);
    }

    [Fact]
    public async Task MadeUpTokensCountForTheirAddress()
    {
        await services.Open(Place.Sqlite);
        using var client = new OnlineClient(await services.Serve("--RequestsPerMinute=3"));
        // The format d64 pads the number to 64 digits, so each request brings a different token.
        // The fourth is as new as the others and yet refused as too many, so the count can't go by
        // token.
        for (var i = 0; i < 3; i++)
            await Failing.With(OnlineFailure.SignedOut, () => client.Files.Save($"{i:d64}", SavedFile.Name, [1], 0));
        await Failing.With(OnlineFailure.TooMany, () => client.Files.Save($"{3:d64}", SavedFile.Name, [1], 0));
    }

    /// Sends the head of a request, and none of what it announces.
    static async Task<TcpClient> Begin(string address, string method, string path, string token, int length = 4000)
    {
        var host = new Uri(address);
        var connection = new TcpClient(host.Host, host.Port);
        // The empty line ends the head, so the server can act on it, while Content-Length makes it
        // expect a body. The caller disposes the connection.
        await connection.GetStream().WriteAsync(Encoding.ASCII.GetBytes(
            $"{method} /{path} HTTP/1.1\r\nHost: {host.Authority}\r\nAuthorization: Bearer {token}\r\nFile-Version: 0\r\n"
            + $"Content-Type: application/json\r\nContent-Length: {length}\r\n\r\n"));
        return connection;
    }

    /// Its first part, or nothing when the connection has ended.
    static async Task<string> Answer(TcpClient connection)
    {
        var answer = new byte[100];
        // One read is enough, as callers look at no more than the start of the status line. It
        // gives 0 bytes, and so an empty text, when the other side has closed properly; a reset
        // throws instead and is made to look the same.
        try { return Encoding.ASCII.GetString(answer, 0, await connection.GetStream().ReadAsync(answer)); }
        catch (IOException) { return ""; }
    }
}
