namespace Lavafall.Game.Tests;

/// What is left on a board when something has happened there.
public sealed class TraceTests : IDisposable
{
    readonly TestBoard board = new();

    /// While lava lies there nothing shows; then a crust, which goes by itself.
    [Fact]
    public void Lava_leaves_a_crust_for_two_seconds()
    {
        TestGame.Build(new(0, -1), new(6, 1));
        var crust = board.Put("liquid_remains").Transform.Find("crust")!.GetComponent<ParticleSystem>()!;
        var drops = new List<SceneObject>();
        for (var x = -1f; x <= 1; x += 0.3f) drops.Add(board.Put("lava", x, 3));
        board.Driver.Run(1.5f);
        Assert.Equal(0, crust.ParticleCount);
        foreach (var drop in drops) drop.SetActive(false);
        board.Driver.Run(0.3f);
        Assert.InRange(crust.ParticleCount, 3, 20);
        board.Driver.Run(2.6f);
        Assert.Equal(0, crust.ParticleCount);
    }

    /// They lie on the floor beside it, also those that stood in it, and then they are gone.
    [Fact]
    public void The_stones_of_a_broken_wall_fly_and_fall_to_dust()
    {
        TestGame.Build(new(0, -2), new(20, 1));
        var wall = board.Put<WallBreak>("breakable_wall");
        wall.Explode(board.Put("rubble_piece", 1, 0));
        Assert.False(wall.SceneObject.ActiveSelf);
        board.Driver.Run(1.8f);
        var stones = board.Driver.Find<Rubble>().SceneObject.GetComponentsInChildren<RigidBody>();
        Assert.Equal(9, stones.Count);
        Assert.All(stones, static stone => Assert.InRange(stone.Transform.Position.Y, -1.6f, 0));
        board.Driver.Run(2);
        Assert.Empty(board.Driver.Find<Rubble>().SceneObject.GetComponentsInChildren<RigidBody>());
    }

    public void Dispose() => board.Dispose();
}
