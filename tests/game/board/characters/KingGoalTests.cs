/*
 * Lets whole sample pages play themselves and waits for the king's end. LevelProof on the page
 * holds the taps for winning and for losing, and ProofPlayer carries them out while the driver
 * runs frames. Nothing is placed or raised by hand, so a page, its taps and the king are tested
 * together.
 */
namespace Lavafall.Game.Tests.Characters;

/// The pages on which the king goes for his treasure, played with real taps.
public sealed class KingGoalTests
{
    [Theory]
    [InlineData("help_the_king", true, ECharacterState.WIN)]
    [InlineData("lava_over_the_king", true, ECharacterState.WIN)]
    [InlineData("splashed_chest", true, ECharacterState.WIN)]
    [InlineData("splashed_chest", false, ECharacterState.LOSE)]
    [InlineData("weapons", true, ECharacterState.WIN)]           // with a bat, against an ogre
    [InlineData("weapons", false, ECharacterState.LOSE)]
    [InlineData("basket", true, ECharacterState.WIN)]
    [InlineData("gates", true, ECharacterState.WIN)]
    [InlineData("doors", true, ECharacterState.WIN)]
    [InlineData("travel", true, ECharacterState.WIN)]
    [InlineData("lava_over_the_king", false, ECharacterState.LOSE)]
    public void He_gets_there_or_dies(string page, bool isWon, ECharacterState end)
    {
        using var game = new TestGame(scene: "samples/" + page);
        var player = game.Driver;
        var proof = player.Find<LevelProof>();
        // Play is started and not awaited, since it needs the frames that RunUntil runs further
        // down.
        player.Game.AsGame(() => ProofPlayer.Play(isWon ? proof.Win : proof.Lose).Forget());
        var king = player.Find<KingCharacter>();
        player.RunUntil(() => king.State == end, $"the king is in {end}");
    }
}
