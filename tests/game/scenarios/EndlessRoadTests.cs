namespace Lavafall.Game.Tests.Scenarios;

public sealed class EndlessRoadTests
{
    /// The road moves and they don't, so their feet have to. Two killers and their hound rest now and then, and so does the road.
    [Theory, InlineData(51), InlineData(85)]
    public void Nobody_stands_still_on_a_road_that_passes_below_him(int level)
    {
        using var game = new TestGame(level);
        var player = game.Driver;
        ProofRound.Begin(player);
        TestGame.Raise("hide_tutorial");
        player.Run(1);
        var tile = player.Find("ground").GetComponentInChildren<SpriteRenderer>()!.Transform;
        var (way, glided) = (0f, 0);
        for (var frame = 0; frame < 600; frame++)
        {
            var before = tile.Position.X;
            player.RunFrame();
            way += MathF.Max(before - tile.Position.X, 0);
            var stands = player.Game.Scenes.FindAll<FigureState>().Find(static one => !one.SceneObject.GetComponentInChildren<SkeletalAnimation>()!.AnimationName.Contains("walk"));
            glided = stands != null && tile.Position.X < before ? glided + 1 : 0;
            Assert.True(glided < 3, $"{stands?.Name} glides after {frame} frames.");
        }
        Assert.True(way > 10, $"The road has only moved by {way}.");
    }
}
