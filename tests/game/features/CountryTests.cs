/*
 * Checks the list of countries: looking one up by its code and searching by name. Both tests read
 * the same content asset, for which a game must be running.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

public sealed class CountryTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Codes must match in upper case: "fr" finds nothing and gets the flag "ad", like an empty or
    /// unknown code.
    /// </summary>
    [Theory]
    [InlineData("US", "us"), InlineData("FR", "fr"), InlineData("ZW", "zw")]
    [InlineData("", "ad"), InlineData("fr", "ad"), InlineData("72", "ad"), InlineData("nowhere", "ad")]
    public void A_country_is_found_by_its_code(string code, string flag) =>
        Assert.Equal("flags/" + flag, Content.Asset<CountryCollection>("countries").Get(code).icon.Name);

    /// <summary>
    /// Spaces around the text, case and accents don't matter: " COTE" finds Côte d'Ivoire. The
    /// player's own country leads only if it matches, as France does for "an".
    /// </summary>
    [Theory]
    [InlineData("", 242, "France, Afghanistan, Aland Islands, Albania")]
    [InlineData(" COTE", 1, "Côte d'Ivoire")]
    [InlineData("an", 79, "France, Afghanistan, Aland Islands, Albania")]
    [InlineData("xyz", 0, "")]
    public void Countries_stand_by_name_with_the_players_own_first(string typed, int count, string first)
    {
        var countries = Content.Asset<CountryCollection>("countries");
        var found = countries.Find(typed, countries.Get("FR"));
        Assert.Equal((count, first), (found.Count, string.Join(", ", found.ConvertAll(one => one.name).Take(4))));
    }
}
