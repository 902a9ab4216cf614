/*
 * Runs the network checks against a TCP listener on this machine, so that each test decides what
 * the other side answers. Answer plays the server for one connection, while RunUntilTold starts a
 * check as a coroutine and moves the game on until the callback brings a status. RunUntilTold
 * blocks, so Answer has to be started before it and is not awaited. The address and patience of
 * the checks outlive a test and are put back in Dispose.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Orvane;

namespace Lavafall.Framework.Tests.Helpers;

public class NetworkTests : IDisposable
{
    const string Page = "<BODY>Success</BODY>";
    readonly TestGame game = new();
    /// <summary>
    /// Read by an initializer, so before any test body can change the settings.
    /// </summary>
    readonly (string Address, TimeSpan Patience) usual = (C.Network.StatusCheckAddress, C.Network.Patience);
    /// <summary>
    /// Port 0 lets the system pick a free port, which is known only once the listener has started.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    public NetworkTests() => server.Start();

    public void Dispose()
    {
        (C.Network.StatusCheckAddress, C.Network.Patience) = usual;
        server.Stop();
        game.Dispose();
    }

    /// <summary>
    /// Needs a running listener: after Stop the endpoint is the one it was made with, port 0. A
    /// test that stops the server has to take the address first.
    /// </summary>
    string Address => $"http://{server.LocalEndpoint}/check";

    async Task Answer(string status, string body)
    {
        using var client = await server.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var request = new StreamReader(stream);
        // Reads the request up to the empty line that ends its headers. A client that hangs up
        // gives null, which ends the loop too.
        while (await request.ReadLineAsync() is { Length: > 0 }) { }
        // No decoder is known by the charset "none", so a check has to cope with a name it can't
        // look up. Content-Length counts characters, which equals the bytes sent only while the
        // body is ASCII.
        var text = $"HTTP/1.1 {status}\r\nContent-Type: text/html; charset=none\r\n"
                   + $"Content-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}";
        await stream.WriteAsync(Encoding.ASCII.GetBytes(text));
    }

    ENetworkStatus RunUntilTold(Func<Action<ENetworkStatus>, System.Collections.IEnumerator> check)
    {
        // PendingCheck means "not told yet" here, so a check that reported this very status would
        // keep the wait going.
        var told = ENetworkStatus.PendingCheck;
        App.StartCoroutine(check(status => told = status));
        Elsewhere.Wait(() => told != ENetworkStatus.PendingCheck, () => game.Frames(), "the check has an answer");
        return told;
    }

    /// <summary>
    /// The check asks for 204. A 200 shows that something else answered in its place, and a 404 is
    /// judged like no connection at all.
    /// </summary>
    [Theory]
    [InlineData("204 No Content", ENetworkStatus.Connected)]
    [InlineData("200 OK", ENetworkStatus.WalledGarden)]
    [InlineData("404 Not Found", ENetworkStatus.NoDnsConnection)]
    public void Status_is_judged(string status, ENetworkStatus expected)
    {
        var answer = Answer(status, "");
        Assert.Equal(expected,
            RunUntilTold(done => C.Network.Check_HttpStatusCode(Address, HttpStatusCode.NoContent, done)));
    }

    /// <summary>
    /// Compared as a whole, the page may still end in a line break, but text in front of it makes a
    /// walled garden. Searched for as a part, the same text is accepted.
    /// </summary>
    [Theory]
    [InlineData(Page + "\n", false, ENetworkStatus.Connected)]
    [InlineData("login " + Page, false, ENetworkStatus.WalledGarden)]
    [InlineData("login " + Page, true, ENetworkStatus.Connected)]
    public void Page_is_judged(string page, bool asPart, ENetworkStatus expected)
    {
        var answer = Answer("200 OK", page);
        Assert.Equal(expected, RunUntilTold(done => asPart ? C.Network.Check_ResponseContainContent(Address, Page, done)
            : C.Network.Check_ResponseContain(Address, Page, done)));
    }

    [Fact]
    public void Nobody_there_is_no_connection()
    {
        var address = Address;
        server.Stop();
        Assert.Equal(ENetworkStatus.NoDnsConnection,
            RunUntilTold(done => C.Network.Check_HttpStatusCode(address, HttpStatusCode.NoContent, done)));
    }

    [Fact]
    public void Silence_is_no_connection()
    {
        // Checks the default before shortening it, or the test would last ten seconds. The system
        // accepts the connection for the listener but nobody calls Answer, so only the patience
        // can end this check.
        Assert.Equal(10, C.Network.Patience.TotalSeconds);
        C.Network.Patience = TimeSpan.FromSeconds(0.1);
        Assert.Equal(ENetworkStatus.NoDnsConnection,
            RunUntilTold(done => C.Network.Check_ResponseContain(Address, Page, done)));
    }

    [Fact]
    public void Answer_may_start_the_next_check()
    {
        C.Network.StatusCheckAddress = Address;
        server.Stop();
        var calls = 0;
        // With the server stopped both checks fail, yet each must call back. The second starts
        // inside the callback of the first, so ending the first must not take the second with it.
        C.Network.CheckNetworkAndroid(_ =>
        {
            calls++;
            C.Network.CheckNetworkAndroid(_ => calls++);
        });
        Elsewhere.Wait(() => calls >= 2, () => game.Frames(), "both checks have an answer");
        // Two more frames give a surplus call the chance to show up.
        game.Frames(2);
        Assert.Equal(2, calls);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void New_check_stops_the_one_before()
    {
        C.Network.StatusCheckAddress = Address;
        var calls = "";
        C.Network.CheckNetworkAndroid(_ => calls += "first");
        // Two answers stand ready, so a first check that was not stopped could get one and would
        // leave "first" in calls.
        var answers = Task.WhenAll(Answer("204 No Content", ""), Answer("204 No Content", ""));
        C.Network.CheckNetworkAndroid(_ => calls += "second");
        Elsewhere.Wait(() => calls != "", () => game.Frames(), "a check has an answer");
        game.Frames(5);
        Assert.Equal("second", calls);
    }
}
