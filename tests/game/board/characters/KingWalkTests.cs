namespace Lavafall.Game.Tests.Characters;

public sealed class KingWalkTests : KingStage
{
    [Theory]
    [InlineData(0.6f, true)]
    [InlineData(2, false)]
    public void He_jumps_over_what_is_low_and_turns_at_what_is_high(float height, bool isPassed)
    {
        TestGame.Build(new(2, height / 2), new(0.5f, height));
        Channel("king_sets_off").Raise();
        Run(4);
        Assert.Equal((ECharacterState.MOVE, isPassed), (King.State, King.IsRight()));
        Assert.Equal(isPassed, King.Position.X > 2.5f);
    }
}
