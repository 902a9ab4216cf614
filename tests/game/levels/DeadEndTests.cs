using System.Linq;

namespace Lavafall.Game.Tests.Levels;

public sealed class DeadEndTests
{
    /// The ogre is safe behind his wall, whether the king stands still or walks up and down.
    [Theory, InlineData(false, false, true), InlineData(false, true, true), InlineData(true, false, false)]
    public void A_board_on_which_nothing_can_come_any_more_is_lost(bool isPinLeft, bool isKingWalking, bool isLost)
    {
        using var game = new TestGame(level: 10);
        var player = game.Driver;
        Empty(player, isPinLeft, isKingWalking);
        player.Run(4);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        player.Run(8);
        Assert.Equal(isLost ? ELevelState.LEVEL_LOSE : ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        Assert.Equal(isLost ? "dead_end" : "null", Content.Asset<StringVariable>("type_lose_level").Value);
        if (!isLost) return;
        player.Run(4);
        Assert.StartsWith("Nothing more can happen", player.Find<LossText>().GetComponent<Text>()!.Value,
            StringComparison.Ordinal);
    }

    /// Somebody who walks may be where the slider meets him the next time.
    [Theory, InlineData(false, true), InlineData(true, false)]
    public void A_slider_is_something_left_to_do_until_it_has_changed_nothing_both_ways(bool isKingWalking, bool isLost)
    {
        using var game = new TestGame(level: 10);
        var player = game.Driver;
        var slider = TestGame.Put("slider_pin", new(0, 3));
        player.Game.AsGame(() => slider.Transform.SetParent(player.Find<LevelRoot>().Transform));
        Empty(player, isPinLeft: false, isKingWalking);
        player.Run(15);
        Pull();
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        Pull();
        Assert.Equal(isLost ? ELevelState.LEVEL_LOSE : ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);

        void Pull()
        {
            player.Game.AsGame(() => slider.GetComponent<PinMove>()!.Move(default));
            player.Run(6);
        }
    }

    /// Nobody has to kill his king to learn that he has lost.
    [Fact]
    public void A_board_on_which_only_harm_is_left_is_lost()
    {
        using var game = new TestGame(level: 24);
        var mistake = game.Driver.Find<LevelProof>().Lose;
        var end = ProofRound.Play(game.Driver, () => ProofPlayer.Play([.. mistake.SkipLast(1)]));
        Assert.Equal((ELevelState.LEVEL_LOSE, ELossReason.OnlyHarm), (end, Content.Asset<LossChannel>("lose_level").Reason));
    }

    /// The vampire has passed the place of the mine; the ogre who could have broken the gate lies under the stone. The popup shows
    /// what is in the way, and not who stands in the next hall. The bat lies where the slider can only push it into the lava.
    [Theory, InlineData(180, "vampire", "shutter"), InlineData(170, "gate", "shutter", "brutesPin"), InlineData(160, "bat", "batPin")]
    public void A_hall_is_lost_when_something_is_left_that_nothing_can_remove_any_more(int level, string inTheWay, params string[] pins)
    {
        using var game = new TestGame(level);
        var player = game.Driver;
        player.Run(2);
        foreach (var pin in pins)
        {
            player.Tap(player.Find(pin));
            player.Run(1.1f);
        }
        player.Run(7);
        var (loss, thing) = (Content.Asset<LossChannel>("lose_level"), player.Find(inTheWay));
        Assert.Equal((ELossReason.OnlyHarm, thing.GetComponent<Enemy>()?.Center.SceneObject ?? thing), (loss.Reason, loss.Cause));
    }

    /// The stone falls on the only one who could have broken the gate. The pins behind it are no help.
    [Fact]
    public void Pins_of_a_board_that_the_king_cannot_reach_are_no_chance()
    {
        using var game = new TestGame(level: 170);
        var player = game.Driver;
        player.Find<DeadEnd>().IsOnTrial = true;
        player.Run(2);
        foreach (var (pin, seconds) in new[] { ("shutter", 1.1f), ("brutesPin", 2), ("bar", 18) })
        {
            player.Tap(player.Find(pin));
            player.Run(seconds);
        }
        Assert.Equal((ELevelState.LEVEL_LOSE, ELossReason.DeadEnd),
            (player.Find<LevelRoot>().State, Content.Asset<LossChannel>("lose_level").Reason));
    }

    static void Empty(GameDriver player, bool isPinLeft, bool isKingWalking)
    {
        player.Run(1);
        TestGame.Raise("user_start_play");
        foreach (var drop in player.Game.Scenes.FindAll<FluidCallbackHandler>()) drop.SceneObject.SetActive(false);
        var pins = player.Game.Scenes.FindAll<PinNormal>();
        foreach (var pin in pins) pin.SceneObject.SetActive(isPinLeft && pin == pins[0]);
        player.Find("devil").SetActive(false);
        if (isKingWalking) TestGame.Raise("king_sets_off");
    }
}
