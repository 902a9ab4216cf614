/*
 * Drops a lone coin close to the king and expects exactly one win from it.
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class KingCoinTests : KingStage
{
    [Fact]
    public void A_coin_of_no_group_is_treasure_too()
    {
        Put("coin", King.Position.XY() + new System.Numerics.Vector2(0.4f, 1));
        Run(4);
        Assert.Equal((ECharacterState.WIN, 1), (King.State, Wins));
    }
}
