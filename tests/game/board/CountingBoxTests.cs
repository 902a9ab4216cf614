/*
 * Plays a level with a counting box on a board written in the test, and listens to the channels
 * for win and loss. The coins and the water are moved by the real physics, so each test waits for
 * an event with a time limit instead of counting frames.
 */
namespace Lavafall.Game.Tests.Board;

public sealed class CountingBoxTests
{
    /// One of two coins is lost at once, while the other one still falls, for three seconds.
    [Theory]
    [InlineData(2, "count 1, lost")]
    [InlineData(1, "count 1, won")]
    public void What_still_comes_is_counted_before_the_level_is_lost(int wanted, string end)
    {
        using var game = new TestGame(1, board: $$"""
            { "use": "level", "DeadEnd": null, "children": {
              "box": { "use": "counting_box", "at": [0, -5], "BoxCheckWin": { "numberToWin": {{wanted}} } },
              "coins": { "use": "coins", "at": [0, 3], "children": { "coin": { "copies": { "count": 2, "area": [0.6, 0.1] } } } } } }
            """);
        var player = game.Driver;
        var story = "";
        Content.Asset<ScriptableEventNoParam>("lose_level").OnRaised += () => story += ", lost";
        Content.Asset<ScriptableEventNoParam>("win_level").OnRaised += () => story += ", won";
        var bar = player.Find("box").GetComponentsInChildren<Text>()[0];

        player.Game.AsGame(player.Find("coins").GetComponentsInChildren<Ball>()[0].BallOutSide);
        // The search skips inactive objects, so index 0 means the other coin from here on.
        player.Find("coins").GetComponentsInChildren<Ball>()[0].SceneObject.SetActive(false);
        var other = player.Find("coins").GetComponentsInChildren<Ball>()[0].Rig;
        // Without gravity it sinks evenly: about 8 units at 2.5 a second take some 3.2 seconds,
        // within the 5 allowed below.
        player.Game.AsGame(() => (other.GravityScale, other.Velocity) = (0, new(0, -2.5f)));
        player.RunUntil(() => story != "", "it is decided", 5);
        // The game runs on after the decision, so that a second one, such as a win after a loss,
        // would show up in the story.
        player.Run(2.5f);

        // The bar reads like "1/2"; the part before the slash is what was counted.
        Assert.Equal(end, $"count {bar.Value.Split('/')[0]}{story}");
    }

    /// It would float on top otherwise, and nothing would ever come of it.
    [Fact]
    public void Gold_finds_room_in_a_box_into_which_much_water_has_run()
    {
        using var game = new TestGame(1, board: """
            { "use": "level", "DeadEnd": null, "children": {
              "box": { "use": "counting_box", "at": [0, -5], "BoxCheckWin": { "numberToWin": 1 } },
              "water": { "use": "water", "at": [0, -3], "copies": { "count": 60, "area": [1.6, 2] } },
              "floor": { "layer": "Ground", "at": [0, -5.2], "BoxCollider": { "size": [8, 0.4] } },
              "coins": { "use": "coins", "at": [0, 5], "children": { "coin": {} } } } }
            """);
        // The 60 drops start above the box and the coin higher still, so the water is in before
        // the gold arrives.
        var hasWon = false;
        Content.Asset<ScriptableEventNoParam>("win_level").OnRaised += () => hasWon = true;
        game.Driver.RunUntil(() => hasWon, "the coin is counted", 6);
    }
}
