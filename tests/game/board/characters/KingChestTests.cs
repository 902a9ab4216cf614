/*
 * Checks where the king and his goal end up when one comes down on the other. Both tests use the
 * stage of KingStage, where he stands ready in a level that has begun, and measure places after
 * running time.
 */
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
    [Fact]
    public void He_who_comes_down_on_the_princess_stands_beside_her_and_her_ropes_fall_first()
    {
        var princess = Put("princess", new(5, 0));
        var look = King.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;
        King.Transform.Position2D = new(5.3f, 3.5f);
        // Going frame by frame stops at the first one that shows the rescue, so the ropes must
        // already be gone at that moment. After 60 frames the next check fails instead.
        for (var frame = 0; frame < 60 && look.AnimationName != "rescue"; frame++) Run(1 / 60f);

        Assert.Equal("rescue", look.AnimationName);
        Assert.False(princess.Transform.Find("bonds")!.SceneObject.ActiveSelf);
        Assert.InRange(King.Transform.Position.Y, -0.1f, 0.1f);
        Assert.InRange(King.Transform.Position.X - princess.Transform.Position.X, 0.9f, 1.3f);
    }
}
