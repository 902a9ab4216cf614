/*
 * Raises level outcomes and taps buttons in a running game, then reads back the level index,
 * coins, lives, open popups and loaded scene. xUnit builds a new instance for each test, so each
 * starts from its own TestGame at level 1 and Dispose ends it. Game time moves on through the
 * Driver, so the waits decide whether a popup is still coming, is ready for a tap, or is gone
 * again. The lives are an asset that the game shares with the tests: setting the variable here
 * changes what the game sees.
 */
namespace Lavafall.Game.Tests;

/// From one level to the next and back again, in the real scene and by real taps.
public sealed class RoundTests : IDisposable
{
    readonly TestGame game = new(level: 1);
    /// <summary>
    /// Field initialisers run from top to bottom, so the game exists before this asset is looked
    /// up.
    /// </summary>
    readonly IntVariable lives = Content.Asset<IntVariable>("life_number");

    public void Dispose() => game.Dispose();

    GameDriver Driver => game.Driver;
    /// <summary>
    /// Looked up anew at each read, so it tells of the level that hangs under "level" now, even
    /// after a change.
    /// </summary>
    int Level => Driver.Find("level").GetComponentInChildren<LevelComponent>()!.originLevelIndex;
    int Popups => PopupContainer.Main.OrderedPopupIds.Count;

    /// <summary>
    /// The callers go on at once with "next", "retry" or Escape, so the popup must have come within
    /// these 6.5 seconds.
    /// </summary>
    void End(string outcome)
    {
        TestGame.Raise(outcome);
        Driver.Run(6.5f);
    }

    [Fact]
    public void A_won_level_leads_to_the_next_and_a_lost_one_to_itself()
    {
        Driver.Run(1);
        Assert.Equal(1, Level);
        End("win_level");
        game.Tap("next", thenWait: 4);
        Assert.Equal((2, 100), (Level, UserData.GetCurrentCoin()));
        End("lose_level");
        game.Tap("retry", thenWait: 2);
        // Same level, and the new try has cost one life: 5 becomes 4.
        Assert.Equal((2, 4), (Level, lives.Value));
        Assert.Null(Driver.Game.Scenes.FindObject("retry"));
    }

    /// The popup comes under a finger that still hammers at a rock.
    [Fact]
    public void Wild_taps_at_the_end_press_no_button()
    {
        Driver.Run(1);
        TestGame.Raise("lose_level");
        // 30 taps 0.15 seconds apart cover about 4.5 seconds, from before the button exists until
        // well after it has come.
        for (var tap = 0; tap < 30; tap++)
        {
            if (Driver.Game.Scenes.FindObject("retry") is { } button) Driver.Tap(button);
            Driver.Run(0.15f);
        }
        Assert.Equal(5, lives.Value);
        // Half a second of quiet is enough for the next tap to count, which takes the 5 lives to
        // 4.
        Driver.Run(0.5f);
        game.Tap("retry");
        Assert.Equal(4, lives.Value);
    }

    /// While the popup still comes in.
    [Fact]
    public void A_single_early_tap_on_the_button_counts()
    {
        Driver.Run(1);
        TestGame.Raise("lose_level");
        Driver.RunUntil(() => Driver.Game.Scenes.FindObject("retry") != null, "the popup comes");
        // Just a tenth of a second after the button exists. Unlike the hammering above, this tap
        // has no other close to it.
        Driver.Run(0.1f);
        Driver.Tap(Driver.Find("retry"));
        Driver.Run(0.5f);
        Assert.Equal(4, lives.Value);
    }

    [Fact]
    public void Another_try_without_lives_leads_through_the_shop()
    {
        Driver.Run(1);                    // a new player has got his first lives
        lives.Value = 0;
        game.Tap("replay");                    // he hasn't pulled a pin yet
        Assert.Equal(0, Popups);
        TestGame.Raise("user_start_play");
        game.Tap("replay");
        Assert.Equal(1, Popups);
        game.Tap("go");
        // The shop lies on top of the first question, so two popups are open and no life has come
        // yet.
        Assert.Equal((2, 0), (Popups, lives.Value));
        game.Tap("free");                      // and he is on his way
        Assert.Equal((0, 4, 1), (Popups, lives.Value, Level));
    }

    [Fact]
    public void Who_leaves_a_level_that_has_begun_is_asked_and_pays()
    {
        var scene = "";
        Content.Asset<ScriptableEventString>("change_scene").OnRaised += name => scene = name;
        Driver.Run(1);
        TestGame.Raise("user_start_play");
        Driver.Tap(Driver.Find("hud").Transform.Find("bottom")!.Find("home")!.SceneObject);
        Driver.Run(1);
        // The question alone costs nothing and changes no scene; both happen only after "go".
        Assert.Equal((1, 5, ""), (Popups, lives.Value, scene));
        game.Tap("go");
        Assert.Equal((4, "menu"), (lives.Value, scene));
    }

    [Fact]
    public void Escape_leads_out_of_a_level_but_never_past_the_reward()
    {
        Driver.Run(1);
        TestGame.Raise("user_start_play");
        PressEscape();
        Assert.Equal(1, Popups);
        PressEscape();
        // The second Escape takes the question back, and staying is free.
        Assert.Equal((0, 5), (Popups, lives.Value));
        End("win_level");
        PressEscape();
        // After a win Escape must not leave the level, or the reward behind "next" would be
        // skipped.
        Assert.Equal("gameplay", Driver.Game.Scenes.Loaded[^1].Name);
        game.Tap("next", thenWait: 4);
        End("lose_level");
        PressEscape();
        Driver.Run(1);
        // After a loss Escape does lead to the menu, and no life is paid for it.
        Assert.Equal(("menu", 5), (Driver.Game.Scenes.Loaded[^1].Name, lives.Value));

        void PressEscape()
        {
            // The key only waits in the queue until frames run, hence the second that follows.
            Driver.Game.InputQueue.Key(Key.Escape);
            Driver.Run(1);
        }
    }

    [Fact]
    public void A_tower_level_that_cant_be_loaded_leaves_the_way_home()
    {
        // The task has already failed when it is handed back, as if the level's file were not
        // there.
        Content.Asset<ScriptableEventLoadLevel>("load_level").OnRaised +=
            _ => Task.FromException<LevelComponent?>(new FileNotFoundException("level_000"));
        Driver.Run(1);
        TestGame.Raise("hide_gameplay_ui");
        Driver.Run(1);
        TestGame.Raise("play_chess_tower_level");
        Driver.Run(1);
        Driver.Tap(Driver.Find("hud").Transform.Find("bottom")!.Find("home")!.SceneObject);
        Driver.Run(2);
        Assert.Equal("menu", Driver.Game.Scenes.Loaded[^1].Name);
        game.Forgive("The level of index 0 can't be loaded");
        game.Forgive("load_level (ScriptableEventLoadLevel): loading the level of index 0 failed");
    }

    [Theory, InlineData(1), InlineData(0.1f)]
    public void There_is_nothing_to_ask_once_the_level_is_lost(float secondsOpen)
    {
        Driver.Run(1);
        game.Tap("replay", secondsOpen);
        TestGame.Raise("lose_level");
        Driver.Run(1);
        Assert.Equal((0, 5), (Popups, lives.Value));
    }
}
