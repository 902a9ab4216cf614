namespace Lavafall.Game.Tests.Levels;

public sealed class RoadTests
{
    [Fact]
    public void The_king_walks_from_fence_to_fence_and_the_camera_goes_with_him()
    {
        using var game = new TestGame(scene: "samples/storm_road");
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(game.Driver, () => ProofPlayer.Play(game.Driver.Find<LevelProof>().Win)));
        Assert.InRange(Camera.Main!.Transform.Position.X, 13, 20);
    }

    [Fact]
    public void The_storm_kills_who_is_too_slow()
    {
        using var game = new TestGame(scene: "samples/storm_road");
        Assert.Equal(ELevelState.LEVEL_LOSE, ProofRound.Play(game.Driver, () => Task.CompletedTask));
    }
}
