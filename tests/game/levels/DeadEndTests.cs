using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Game.Tests.Levels;

public sealed class DeadEndTests
{
    /// The ogre is safe behind his wall, whether the king stands still or walks up and down.
    [Theory, InlineData(false, false, true), InlineData(false, true, true), InlineData(true, false, false)]
    public void A_board_on_which_nothing_can_come_any_more_is_lost(bool isPinLeft, bool isKingWalking, bool isLost)
    {
        using var game = new TestGame(level: 10);
        var player = game.Driver;
        player.Run(1);
        TestGame.Raise("user_start_play");
        foreach (var drop in player.Game.Scenes.FindAll<FluidCallbackHandler>()) drop.SceneObject.SetActive(false);
        var pins = player.Game.Scenes.FindAll<Pin>();
        foreach (var pin in pins) pin.SceneObject.SetActive(isPinLeft && pin == pins[0]);
        player.Find("devil").SetActive(false);
        if (isKingWalking) TestGame.Raise("king_sets_off");
        player.Run(4);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        player.Run(8);
        Assert.Equal(isLost ? ELevelState.LEVEL_LOSE : ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        Assert.Equal(isLost ? "dead_end" : "null", Content.Asset<StringVariable>("type_lose_level").Value);
        if (!isLost) return;
        player.Run(4);
        Assert.StartsWith("Nothing more can happen", player.Find<LossReason>().GetComponent<Text>()!.Value,
            StringComparison.Ordinal);
    }
}
