/*
 * Checks how clients and stores start: which addresses OnlineClient takes, that several stores can
 * open one new database together, and what a call reports when no server answers.
 */
using System.Linq;

namespace Lavafall.Online.Tests;

[Collection("services")]
public class ServerTests(Services services)
{
    [Theory]
    [InlineData("https://players.example", true)]
    [InlineData("http://localhost:5000/", true)]
    [InlineData("http://127.0.0.1:5000", true)]
    [InlineData("http://players.example", false)]
    [InlineData("players.example", false)]
    [InlineData("file:///etc/passwd", false)]
    public void OnlyThisComputerIsAskedInTheClear(string address, bool isGood)
    {
        // The constructor alone decides, so no server is needed. Plain HTTP is for this computer
        // only, and the message must name the refused address.
        var open = Record.Exception(() => new OnlineClient(address).Dispose());
        Assert.Equal(isGood, open == null);
        if (!isGood) Assert.Contains(address, Assert.IsType<OnlineException>(open).Message);
    }

    [Theory, OnPostgres]
    public async Task ServersMayOpenANewDatabaseTogether(Place place)
    {
        // Opened just to move the count on, which gives the PostgreSQL database a new name.
        // Database then creates it without tables, so that all eight stores find them missing.
        await services.Open(Place.Sqlite);
        (await services.Database(place)).Dispose();
        var stores = await Task.WhenAll(
            Enumerable.Range(0, 8).Select(_ => Task.Run(() => OnlineStore.Open(services.SameDatabase(place)))));
        foreach (var store in stores) store.Dispose();
    }

    [Fact]
    public async Task AServerThatIsGoneCannotBeReached()
    {
        using var client = new OnlineClient("http://127.0.0.1:1");
        // The network's own exception mustn't come through: With accepts an OnlineException only.
        await Failing.With(OnlineFailure.Unreachable, client.Accounts.Create);
    }
}
