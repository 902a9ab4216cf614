/*
 * Checks that ServiceSettings finds texts in services.json and in environment variables, and that
 * tokens found there stay out of the event log.
 */
using Orvane;
using Orvane.Services;

namespace Lavafall.Services.Tests;

public sealed class ServiceSettingsTests
{
    [Fact]
    public void Secrets_come_from_the_settings_and_are_never_written_down()
    {
        using var game = TestGame.OnGameContent();
        File.WriteAllText(Path.Combine(game.DataFolder, "services.json"),
            """{ "adjust_token_app_open": "hidden", "ad_outcome": "nonsense", "simulate_mobile": false }""");
        // The variable's name is the setting's name in capitals after LAVAFALL_.
        Environment.SetEnvironmentVariable("LAVAFALL_ADJUST_TOKEN_LEVEL_1", "secret");
        try
        {
            // One text from the file, one from the environment, and an empty one for a setting
            // found in neither.
            Assert.Equal(("hidden", "secret", ""), (ServiceSettings.Text("adjust_token_app_open"),
                ServiceSettings.Text("adjust_token_level_1"), ServiceSettings.Text("adjust_app_token")));
            Assert.False(ServiceSettings.SimulateMobile);
            // "nonsense" is no outcome, so Completed is used.
            Assert.Equal(AdOutcome.Completed, new UnseenAds().Outcome);

            TrackingUtil.TrackingAppOpen();
            TrackingUtil.TrackingLevelCompleteAdjust(1);
        }
        finally { Environment.SetEnvironmentVariable("LAVAFALL_ADJUST_TOKEN_LEVEL_1", null); }
        var log = File.ReadAllText(Path.Combine(game.DataFolder, "events.log"));
        // Shows that the level was logged at all; without this the two checks below could pass on
        // an empty log.
        Assert.Contains("level_1", log);
        Assert.DoesNotContain("hidden", log);
        Assert.DoesNotContain("secret", log);
    }
}
