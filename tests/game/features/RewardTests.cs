/*
 * Checks that a reward reaches the player even if the game ends before he has seen it. The tests
 * about quitting copy the save with OnDisk at the critical moment and start a second game from it,
 * whose balance must then hold the coins exactly once.
 */
namespace Lavafall.Game.Tests;

/// Rewards that arrive later than their payment: once, whatever happens in between.
public sealed class RewardTests
{
    static readonly OwedReward coins = new(ETypeResource.Coin, 70, "reward", "test");

    [Fact]
    public void The_same_reward_owed_twice_is_granted_twice_and_no_more()
    {
        using var game = new TestGame(scene: "loading");
        var owed = Content.Asset<OwedRewards>("owed_rewards");
        owed.Owe(coins, coins);
        // The copy equals the original by value, so a debt is found by its content and not by the
        // object. Two were owed, 2 × 70 = 140, and the third call finds none.
        Assert.True(owed.Grant(coins with { }));
        Assert.True(owed.Grant(coins));
        Assert.False(owed.Grant(coins));
        Assert.Equal(140, UserData.GetCurrentCoin());
    }

    [Fact]
    public void A_gap_in_the_save_file_keeps_nothing_from_the_player()
    {
        using var game = new TestGame(saved: new()
        {
            ["owed_rewards"] = """[null, { "Kind": 0, "Amount": 70, "Reason": "reward", "Placement": "test" }]""",
            ["chest_reward_datawaiting"] = """[null, { "PlacementReward": "test", "CoinReward": 500, "IsAds": false }]""",
        });
        // The null entries are skipped. Owed coins are paid during the start, while the chest
        // still waits and adds nothing to the 70.
        Assert.Equal(70, UserData.GetCurrentCoin());
        Assert.Equal(500, Content.Asset<ChestRewardDataSO>("chest_reward_data").Next?.CoinReward);
    }

    [Fact]
    public void Who_quits_after_a_victory_finds_the_coins_at_the_next_start()
    {
        Dictionary<string, string> saved;
        using (var game = new TestGame(scene: "stage"))
        {
            game.Driver.Game.AsGame(() =>
            {
                var screen = new SceneObject("screen", isInterface: true);
                screen.AddComponent<Canvas>();
                Content.Make("win_popup", screen.Transform);
            });
            game.Driver.RunFrame();
            Assert.Equal(0, UserData.GetCurrentCoin());
            // The popup has paid nothing yet, but its 100 coins must already be in this save.
            saved = game.OnDisk();
        }
        using var next = new TestGame(saved: saved);
        Assert.Equal(100, UserData.GetCurrentCoin());
    }

    [Fact]
    public void A_story_pays_once_also_when_the_game_ends_while_its_chest_opens()
    {
        var saved = new Dictionary<string, string> { ["current_level_index"] = "11" };
        for (var piece = 1; piece <= 9; piece++) saved[$"homecoming_{piece}IsUnlock"] = "true";
        using (var game = new TestGame(saved: saved))
        {
            game.Driver.Run(3);                     // home leads him to it
            game.Driver.Tap(game.Driver.Find("claim"));
            game.Driver.Run(0.3f);
            Assert.Equal(0, UserData.GetCurrentCoin());
            // Taken while the chest opens. Two ways part here: this game goes on to 1000, and the
            // one started from the copy must reach the same, with no chapter left to claim.
            saved = game.OnDisk();
            game.Driver.Tap(game.Driver.Find("castle_tab"));          // the chest closes unseen
            game.Driver.Run(1);
            Assert.Equal(1000, UserData.GetCurrentCoin());
        }
        using var next = new TestGame(saved: saved);
        next.Driver.Run(1);
        Assert.Equal(1000, UserData.GetCurrentCoin());
        Assert.Null(Content.Asset<PuzzleContainer>("puzzles").CurrentChapterDataClaimReward);
    }
}
