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
        player.Find("coins").GetComponentsInChildren<Ball>()[0].SceneObject.SetActive(false);
        var other = player.Find("coins").GetComponentsInChildren<Ball>()[0].Rig;
        player.Game.AsGame(() => (other.GravityScale, other.Velocity) = (0, new(0, -2.5f)));
        player.RunUntil(() => story != "", "it is decided", 5);
        player.Run(2.5f);

        Assert.Equal(end, $"count {bar.Value.Split('/')[0]}{story}");
    }
}
