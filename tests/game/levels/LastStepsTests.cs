/*
 * Puts a coin at 8 and an obstacle before it, then asks LastSteps whether the rest of the king's
 * way is harmless. Lava from 4 to 5 or a living ogre at 6 gives false; a free way or a dead ogre
 * gives true.
 */
using Lavafall.Game.Tests.Characters;
using Orvane.SceneFlow;

namespace Lavafall.Game.Tests.Levels;

public sealed class LastStepsTests : EnemyStage
{
    /// Coins lie before the king, and something between them and him.
    [Theory, InlineData("", true), InlineData("lava", false), InlineData("dead ogre", true), InlineData("ogre", false)]
    public void Time_may_hurry_when_nothing_can_happen_on_his_way(string between, bool isSafe)
    {
        Put("coin", new(8, 0.2f));
        if (between == "lava")
            for (var x = 4f; x < 5; x += 0.2f) Put("lava", new(x, 0.2f));
        else if (between != "")
        {
            var ogre = Meet<Character>("ogre", 6);
            if (between == "dead ogre") ogre.Lose(ECharacterDieReason.Stun);
        }
        Run(0.3f);
        TestGame.Raise("king_sets_off");
        Run(0.3f);
        Assert.Equal(isSafe, new LastSteps(Content.Asset<PlayerRuntimeSetSO>("king_on_board")).AreLeft());
    }
}
