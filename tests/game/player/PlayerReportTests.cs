/*
 * Checks when the player is reported to analytics. Make copies the "reports" object from the
 * persistent scene as a start of the game would, and Told picks the lines about the player from
 * the event log.
 */
namespace Lavafall.Game.Tests;

public sealed class PlayerReportTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/lives");

    public void Dispose() => game.Dispose();

    /// What product analytics has been told of the player.
    string[] Told() => Array.FindAll(File.ReadAllLines(Path.Combine(game.Folder, "events.log")),
        line => line.Contains("player_id") || line.Contains("balance_bomb_n"));

    void Make() => game.Driver.Game.AsGame(() =>
        Content.Template("scenes/persistent").Transform.Find("reports")!.SceneObject.Copy());

    [Fact]
    public void Player_becomes_known_once_he_has_agreed_and_not_before()
    {
        Make();
        // Longer than the five seconds that the id takes below, so the wait is shown to count from
        // the consent.
        game.Driver.Run(6);
        Assert.False(Data.HasKey("created_timestamp"));
        game.Driver.Game.AsGame(TrackingConsent.Give);
        Assert.Equal(2, Told().Length);
        game.Driver.Run(4.9f);
        Assert.False(Data.HasKey("adjust_id"));
        game.Driver.Run(0.2f);
        Assert.NotEqual("", Data.Load("adjust_id", ""));

        UserData.AddBomb(1);
        Make();                                            // as at the next start
        // The second start adds one line to the two, not both again.
        Assert.Equal(3, Told().Length);
    }
}
