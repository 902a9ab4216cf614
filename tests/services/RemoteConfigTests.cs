/*
 * Checks how values from a server replace those that designers set in the content. Fetch writes
 * the server's answer to a file in the data folder, makes the remote_config content, lets the game
 * run briefly and returns whether the fetch was completed. Tests then read the variables.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Services.Tests;

public sealed class RemoteConfigTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();

    static StringVariable MaxLife => Content.Asset<StringVariable>("remote_config_max_life");

    public void Dispose() => game.EndCleanly();

    bool Fetch(string? answer)
    {
        if (answer != null) File.WriteAllText(Path.Combine(game.DataFolder, "remote-values.json"), answer);
        Content.Make("remote_config");
        game.Run(0.1f);
        return Content.Asset<BoolVariable>("remote_config_is_fetch_completed").Value;
    }

    /// <summary>
    /// An empty text doesn't replace the designers' "true", and an unknown name does no harm.
    /// Without a file the fetch still completes, and 5 stays.
    /// </summary>
    [Theory, InlineData("""{ "max_life": 7, "is_use_life": "", "unknown": "x" }""", "7"), InlineData(null, "5")]
    public void Values_of_the_server_go_before_those_of_designers(string? answer, string maxLife)
    {
        Assert.True(Fetch(answer));
        Assert.Equal(maxLife, MaxLife.Value);
        Assert.Equal("true", Content.Asset<StringVariable>("remote_config_is_use_life").Value);
        Assert.NotEqual("", Content.Asset<StringVariable>("user_pseudo_id").Value);
    }

    [Fact]
    public void A_damaged_answer_changes_nothing()
    {
        Assert.False(Fetch("{ \"max_life\": "));
        Assert.Equal(["FetchComplete was unsuccessful\nLastFetchStatus: Failure"], game.Errors);
        // The error was expected, so it is taken off the list before Dispose ends the game.
        game.Errors.Clear();
        Assert.Equal("5", MaxLife.Value);
    }

    [Fact]
    public void A_text_that_cant_be_read_falls_back_to_that_of_designers()
    {
        MaxLife.Value = "many";
        // Reading "many" as a number gives the designers' 5 and also writes "5" back to the
        // variable. Blanks around a number are accepted.
        Assert.Equal(5, MaxLife.As<int>());
        Assert.Equal("5", MaxLife.Value);
        MaxLife.Value = " 8 ";
        Assert.Equal(8, MaxLife.As<int>());
    }
}
