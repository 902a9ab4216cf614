/*
 * Collects the paths between backticks on each guide page and checks that they exist below the
 * folder that holds content.
 */
using System.Text.RegularExpressions;

namespace Lavafall.Game.Tests;

/// The pages that tell where things are name only places that exist.
public sealed partial class GuideTests
{
    [Theory]
    [InlineData("README.md")]
    [InlineData("content/README.md")]
    [InlineData("docs/how-to.md")]
    [InlineData("docs/services.md")]
    public void Every_place_exists(string page)
    {
        var top = Path.GetDirectoryName(Checkout.Content)!;
        var places = Place().Matches(File.ReadAllText(Path.Combine(top, page)));
        // Without this, a page on which the pattern finds nothing would pass.
        Assert.NotEmpty(places);
        Assert.DoesNotContain(places, place => !Path.Exists(Path.Combine(top, place.Groups[1].Value)));
    }

    /// <summary>
    /// Group 1 is the path without its backticks; text with a blank in it is no match.
    /// </summary>
    [GeneratedRegex("`((?:src|content|tests|bench|docs)/[^` ]+)`")]
    private static partial Regex Place();
}
