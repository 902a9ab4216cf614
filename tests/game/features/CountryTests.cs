namespace Lavafall.Game.Tests;

public sealed class CountryTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("US", "us"), InlineData("FR", "fr"), InlineData("ZW", "zw")]
    [InlineData("", "ad"), InlineData("fr", "ad"), InlineData("72", "ad"), InlineData("nowhere", "ad")]
    public void A_country_is_found_by_its_code(string code, string flag) =>
        Assert.Equal("flags/" + flag, Content.Asset<CountryCollection>("countries").Get(code).icon.Name);
}
