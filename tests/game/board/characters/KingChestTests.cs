namespace Lavafall.Game.Tests.Characters;

public sealed class KingChestTests : KingStage
{
    /// It would hang beside his face while he cheers.
    [Fact]
    public void A_chest_that_falls_on_his_head_ends_on_the_floor_beside_him()
    {
        var chest = Put("chest", new(0.2f, 5));
        Run(3);

        Assert.Equal(1, Wins);
        Assert.InRange(chest.Transform.Position.Y, -0.1f, 0.1f);
        Assert.InRange(MathF.Abs(chest.Transform.Position.X - King.Transform.Position.X), 1.2f, 2);
    }
}
