namespace Lavafall.Game.Tests.Characters;

/// How far somebody steps aside between a wall at -2 and one at 2, who needs room for his head first and then for his arms.
public sealed class LeewayTests
{
    [Theory]
    [InlineData(-1, 1, -1.5f, 1.5f, 0)]
    [InlineData(-2.5f, -0.5f, -2.5f, -0.5f, 0.5f)]
    [InlineData(-1, 1, -1, 2.25f, -0.25f)]
    // His head has room only where his arm is in the wall.
    [InlineData(-2.5f, 0, -2.5f, 2, 0.5f)]
    // All of him is too wide, so he touches at least one of the walls.
    [InlineData(-1, 1, -2.5f, 2.5f, 0)]
    [InlineData(-1, 1, -1.75f, 3, -0.25f)]
    public void He_steps_aside_as_far_as_he_must(float headFrom, float headTo, float armsFrom, float armsTo, float aside) =>
        Assert.Equal(aside, Leeway.Between(-2, 2, headFrom, headTo).Then(Leeway.Between(-2, 2, armsFrom, armsTo)).Nearest(0));

    [Fact]
    public void A_face_that_is_too_wide_can_stay_in_the_middle() =>
        Assert.Equal(-0.25f, Leeway.Between(-2, 2, -2.5f, 3, inMiddle: true).Nearest(0));
}
