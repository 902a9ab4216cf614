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
        var open = Record.Exception(() => new OnlineClient(address).Dispose());
        Assert.Equal(isGood, open == null);
        if (!isGood) Assert.Contains(address, Assert.IsType<OnlineException>(open).Message);
    }

    [Fact]
    public async Task WhoAsksTooOftenWaits()
    {
        await services.Open(Place.Sqlite);
        using var client = new OnlineClient(await services.Serve("--SignInsPerMinute=2", "--ChangesPerMinute=3"));
        var (token, _) = await client.Accounts.Create();
        var (other, _) = await client.Accounts.Create();
        await Failing.With(OnlineFailure.TooMany, client.Accounts.Create);

        for (var i = 0; i < 3; i++) await client.Scores.Submit(token, "WEEKLY_RANK", i);
        await Failing.With(OnlineFailure.TooMany, () => client.Scores.Submit(token, "WEEKLY_RANK", 9));
        await client.Scores.Submit(other, "WEEKLY_RANK", 9);
        Assert.Equal(2, (await client.Scores.Own(token, "WEEKLY_RANK")).Score);
    }

    [Theory, OnPostgres]
    public async Task ServersMayOpenANewDatabaseTogether(Place place)
    {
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
        await Failing.With(OnlineFailure.Unreachable, client.Accounts.Create);
    }
}
