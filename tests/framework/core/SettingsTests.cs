/*
 * Checks that HeartSettings reads its values from the content of the running game, names itself
 * when its asset is missing, and that Device opens only some kinds of link.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class SettingsTests
{
    [Fact]
    public void The_one_asset_is_found_in_each_game_anew()
    {
        // Two games with opposite values in one process: an instance kept from the first would
        // still say true in the second.
        foreach (var on in (bool[])[true, false])
        {
            using var game = new TestGame(("settings/HeartSettings",
                $$"""{ "HeartSettings": { "enableAdministrator": {{(on ? "true" : "false")}}, "appstoreAppId": "Hi" } }"""));
            Assert.Equal((on, "Hi"), (HeartSettings.EnableAdministrator, HeartSettings.AppstoreAppId));
            Assert.Same(HeartSettings.Instance, HeartSettings.Instance);
        }
    }

    [Fact]
    public void Missing_asset_is_named()
    {
        using var game = new TestGame();
        Assert.Contains("Orvane.HeartSettings", Assert.Throws<Exception>(() => HeartSettings.PrivacyUrl).Message);
    }

    [Theory, InlineData("market://details?id=a", true), InlineData("https://example.org", true),
     InlineData("/bin/sh", false), InlineData("file:///bin/sh", false), InlineData("", false)]
    public void Only_links_are_opened(string link, bool opened)
    {
        using var game = new TestGame();
        Device.OpenLink(link);
        // A refused link shows itself only by an error in the log.
        Assert.Equal(opened, game.Errors.Count == 0);
    }
}
