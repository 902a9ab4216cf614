/*
 * Boots level 2 for each test case and drives it by raised events, direct calls and real taps,
 * then lets game time run and reads popups, level state, camera and index. Most outcomes come from
 * raising win_level or lose_level; some tests let the king die instead, where the reason matters.
 * The waits carry meaning: they place the next input before, during or after the pause between an
 * outcome and its popup. The constructor switches lives off, and tests about the quit question
 * switch them on before the first move.
 */
namespace Lavafall.Game.Tests.Levels;

/// From the outcome of a level to its popup, to another try and to the next level.
public sealed class LevelFlowTests : IDisposable
{
    /// <summary>
    /// Levels count from one, current_level_index from zero: the index is 1 here and 2 after a
    /// victory.
    /// </summary>
    readonly TestGame game = new(level: 2);
    readonly GameDriver player;

    public LevelFlowTests()
    {
        player = game.Driver;
        Content.Asset<StringVariable>("remote_config_is_use_life").Value = "false";
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Compares the object's whole name, so a popup that carries "(Clone)" must be asked for with
    /// it. It counts as shown once its object is found, even while it still slides in.
    /// </summary>
    bool IsShown(string popup) => player.Game.Scenes.FindObject(popup) != null;

    /// <summary>
    /// The first outcome stands. In the third row a victory 0.2 seconds after the loss changes
    /// neither the popup nor the state.
    /// </summary>
    [Theory]
    [InlineData("win_level", 0.8f, null, "win"), InlineData("lose_level", 0.6f, null, "lose")]
    [InlineData("lose_level", 0.2f, "win_level", "lose")]
    // Who has won has won, whatever still falls on the king.
    [InlineData("win_level", 0.1f, "lose_level", "win")]
    public void The_outcome_brings_its_popup(string first, float seconds, string? second, string popup)
    {
        TestGame.Raise(first);
        player.Run(seconds);
        // The board must still be bare here, 0.8 seconds after a victory or 0.6 after a loss.
        Assert.False(IsShown("win") || IsShown("lose"));
        if (second != null) TestGame.Raise(second);
        player.Run(4);
        Assert.True(IsShown(popup));
        Assert.False(IsShown(popup == "win" ? "lose" : "win"));
        Assert.Equal(popup == "win" ? ELevelState.LEVEL_WIN : ELevelState.LEVEL_LOSE, player.Find<LevelComponent>().State);
    }

    /// Behind the settings the game's time stands still, but nobody may stay behind the curtain.
    [Fact]
    public void Whoever_presses_home_and_settings_at_once_gets_home()
    {
        player.Run(1);
        var level = player.Find<GameplayController>();
        // Both presses fall into one step, so the settings stop the time just as the curtain
        // begins to close.
        player.Game.AsGame(() =>
        {
            level.OnButtonMenuPressed();
            level.ShowSettingPopup();
        });
        player.Run(4);
        Assert.Equal(1, Time.Scale);
        Assert.False(IsShown("scene_transition_popup(Clone)"));
        // Home is reached when there is a MenuController to be found.
        player.Find<MenuController>();
    }

    [Theory]
    [InlineData(ECharacterDieReason.Fire, "Lava burns"), InlineData(ECharacterDieReason.Bomb, "A bomb")]
    public void A_loss_says_what_has_happened(ECharacterDieReason death, string text)
    {
        player.Game.AsGame(() => player.Find<KingCharacter>().Lose(death));
        player.Run(2);
        Assert.StartsWith(text, player.Find<LossText>().GetComponent<Lavafall.Engine.Text>()!.Value, StringComparison.Ordinal);
    }

    /// Who burns staggers about for a while.
    [Theory, InlineData(ECharacterDieReason.Fire), InlineData(ECharacterDieReason.Kill)]
    public void Nothing_covers_the_king_before_he_lies_there(ECharacterDieReason death)
    {
        var king = player.Find<KingCharacter>();
        player.Game.AsGame(() => king.Lose(death));
        // The wait follows the king's own fall and not a fixed time, since burning takes longer
        // than a plain death.
        player.RunUntil(() => !king.IsGoingDown, "he has fallen");
        player.Run(0.3f);
        Assert.False(IsShown("lose"));
        player.RunUntil(() => IsShown("lose"), "the loss is shown", 1);
    }

    [Theory, InlineData(ELossReason.BurningPin, "That pin was on fire"), InlineData(ELossReason.Flames, "Fire burns whoever")]
    public void A_loss_names_the_killer(ELossReason killer, string text)
    {
        // The reason is Fire in both rows, so the text has to come from the killer. With no killer
        // given, the same reason speaks of lava.
        player.Game.AsGame(() => player.Find<KingCharacter>().Lose(ECharacterDieReason.Fire, killer));
        player.Run(2);
        Assert.StartsWith(text, player.Find<LossText>().GetComponent<Lavafall.Engine.Text>()!.Value, StringComparison.Ordinal);
    }

    [Fact]
    public void A_click_hurries_the_end_and_a_blow_stops_it_for_a_moment()
    {
        TestGame.Raise("win_level");
        // Without this tap the popup would not be there even after 0.8 seconds; with it, half a
        // second is enough.
        player.Tap(new Vector2(0, 8));
        player.Run(0.5f);
        Assert.True(IsShown("win"));
        player.Run(0.5f);
        // The hurry must end with the popup, or the game would go on too fast behind it.
        Assert.Equal(1, Time.Scale);
        player.Game.AsGame(() => player.Find<KingCharacterState>().PlayDieRock());
        player.RunFrame();
        Assert.Equal(0, Time.Scale);
        // The blow sets the time scale to 0, so its end can't be measured in scaled time, which
        // stands still.
        player.Run(0.2f);
        Assert.Equal(1, Time.Scale);
        TestGame.Raise("win_level");                     // an enemy has died behind the popup
        player.Tap(new Vector2(0, 8));
        // With the popup already there, a second victory and tap must not start the hurry again.
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_new_try_keeps_its_liquids()
    {
        game.Driver.Game.AsGame(game.Driver.Find<GameplayController>().OnButtonSkipByAdClicked);
        player.Run(2);
        var drops = Drops();
        // A level without drops would make the comparison below pass with 0 on both sides.
        Assert.NotEqual(0, drops);
        TestGame.Raise("lose_level");
        // The new try comes before the loss has its popup, while the end of the level is still
        // under way.
        player.Run(0.3f);
        TestGame.Raise("replay_level");
        player.Run(2);
        Assert.Equal(drops, Drops());

        int Drops() => player.Game.Scenes.FindAll<FluidCallbackHandler>().Count;
    }

    [Fact]
    public void The_next_board_can_be_played_as_soon_as_it_is_seen()
    {
        TestGame.Raise("win_level");
        player.RunUntil(() => IsShown("win"), "the victory is shown");
        player.Run(0.5f);
        player.Tap(player.Find("next"));
        player.RunUntil(() => player.Find<LevelComponent>().State == ELevelState.LEVEL_PLAY, "the next level is there");
        player.Run(0.3f);
        // LEVEL_PLAY alone isn't enough: if the curtain still lay over the pin, a tap there would
        // hit the interface and not the board.
        Assert.False(Pointer.IsInterfaceAt(GameDriver.ScreenPlace(player.Find<Pin>().SceneObject)));
    }

    /// His finger is still where the button was, and a pin lies there now.
    [Theory, InlineData(true), InlineData(false)]
    public void Who_taps_on_and_on_pulls_no_pin_that_he_has_not_seen(bool isThere)
    {
        player.Run(2);
        var place = GameDriver.ScreenPlace(player.Find<Pin>().SceneObject);
        TestGame.Raise("lose_level");
        player.RunUntil(() => IsShown("lose"), "the loss is shown");
        player.Run(1);
        var retry = player.Find("retry");
        // Moves the button onto the pin's place, so that both taps land on one spot. The distance
        // is measured on the screen and must be divided to become world units.
        if (isThere) retry.Transform.Position += new Vector3(place - GameDriver.ScreenPlace(retry), 0) / Screen.UnitsPerWorldUnit;
        player.Tap(retry);
        player.RunUntil(() => !IsShown("lose") && !Pointer.IsInterfaceAt(place), "the board is seen");
        player.TapScreen(place);
        player.Run(0.7f);
        // A tap on the spot just pressed is taken for a leftover of the old one and ignored; a tap
        // somewhere else counts at once.
        Assert.Equal(!isThere, Content.Asset<Round>("round").HasMoved);
        // After 0.7 seconds more the same spot counts again, so the pin isn't blocked for good.
        player.TapScreen(place);
        player.Run(0.1f);
        Assert.True(Content.Asset<Round>("round").HasMoved);
    }

    /// Also when he has tapped on the board a moment ago, to see the victory sooner.
    [Theory, InlineData(0.1f), InlineData(0.4f)]
    public void The_first_tap_on_the_way_on_counts_as_soon_as_it_is_seen(float seconds)
    {
        var isNext = false;
        Content.Asset<ScriptableEventNoParam>("recreate_level").OnRaised += () => isNext = true;
        TestGame.Raise("win_level");
        player.Run(0.9f);
        // Hits the board before the popup is there. This tap must not make the popup ignore the
        // next one, on its button.
        player.TapScreen(new(680, 380));
        player.RunUntil(() => IsShown("win"), "the victory is shown");
        player.Run(seconds);
        player.Tap(player.Find("next"));
        player.Run(1.5f);
        Assert.True(isNext);
    }

    /// It may be refused, or damaged, or closed.
    [Theory, InlineData("no_such_story"), InlineData("shop_popup")]
    public void Victory_comes_once_whatever_happens_to_the_story(string story)
    {
        // Replaces the story by a name that can't be opened or by an ordinary window that the test
        // can close itself.
        player.Find<Orvane.LevelSystem.PopupManager>().popupPuzzleStory = story;
        Content.Asset<BoolVariable>("is_chest_puzzle_in_level").Value = true;
        var stories = Content.Asset<PuzzleContainer>("puzzles");
        // The chest flag and a chapter to preview together make a story due before the victory.
        stories.PreviewChapterData = stories.listPuzzleChapterData[0];
        var popups = PopupContainer.Main;
        TestGame.Raise("win_level");
        player.Run(0.4f);
        player.Game.AsGame(() => popups.Push("shop_popup", playAnimation: true));
        player.Run(2.5f);
        if (story == "shop_popup")
        {
            // While the window in the story's place is open the victory waits, and closing it lets
            // the victory come. In the other case the shop pushed above stays open and the victory
            // comes all the same.
            Assert.False(IsShown("win"));
            player.Game.AsGame(() => popups.Pop(playAnimation: true));
        }
        else game.Forgive("App (GlobalComponent): a routine failed: System.Co");
        player.Run(3);
        Assert.True(IsShown("win"));
    }

    [Fact]
    public void A_piece_from_a_chest_is_kept_before_it_is_shown_and_the_victory_follows_one_tap()
    {
        var stories = Content.Asset<PuzzleContainer>("puzzles");
        var chapter = stories.PreviewChapterData = stories.listPuzzleChapterData[0];
        // The chest holds the piece at index 4, the one whose unlocking is awaited below.
        chapter.UnitCurrentIndex = 4;
        Content.Asset<BoolVariable>("is_chest_puzzle_in_level").Value = true;
        var pin = player.Find<Pin>();
        var place = pin.Transform.Position2D;
        TestGame.Raise("win_level");
        var level = Content.Asset<IntVariable>("current_level_index");
        player.RunUntil(() => chapter.listPuzzleUnitData[4].IsUnlock, "the piece is kept");
        Assert.Equal(2, level.Value);                   // who quits now has won, and finds no second piece in that chest
        // The piece and the level are already kept while no story is seen, so quitting between the
        // two loses nothing.
        Assert.Null(player.Game.Scenes.FindFirst<PuzzleStoryView>());
        player.RunUntil(() => player.Game.Scenes.FindFirst<PuzzleStoryView>() != null, "the story comes");
        player.Run(1);
        Assert.False(IsShown("win"));
        Assert.Equal((true, place), (pin.SceneObject.ActiveSelf, pin.Transform.Position2D));     // the board is seen around it
        player.TapScreen(new(540, 300));
        player.RunUntil(() => player.Game.Scenes.FindFirst<PuzzleStoryView>() == null, "the story is closed");
        Assert.True(IsShown("win"));                    // nobody sees the bare board again
        // The finished preview is cleared, so the same piece isn't shown again, and the level was
        // counted only once.
        Assert.Null(stories.PreviewChapterData);
        Assert.Equal(2, level.Value);
    }

    /// Whoever goes on or leaves has the coins, and no chest waits for him anywhere.
    [Theory, InlineData("next"), InlineData("home")]
    public void The_last_piece_pays_for_the_whole_picture_with_the_victory(string button)
    {
        var stories = Content.Asset<PuzzleContainer>("puzzles");
        var chapter = stories.PreviewChapterData = stories.listPuzzleChapterData[0];
        // Pieces 1 to 8 are there already, so piece 0 from the chest completes the nine.
        for (var piece = 1; piece < 9; piece++) chapter.listPuzzleUnitData[piece].IsUnlock = true;
        chapter.UnitCurrentIndex = 0;
        Content.Asset<BoolVariable>("is_chest_puzzle_in_level").Value = true;
        var before = UserData.GetCurrentCoin();
        TestGame.Raise("win_level");
        player.RunUntil(() => IsShown("win"), "the victory is shown", 20);
        player.Run(2);
        player.Tap(player.Find(button));
        player.Run(1);
        // The victory gives 100 and the whole picture 1000, both by the one button.
        Assert.Equal(before + 100 + 1000, UserData.GetCurrentCoin());
        // A reward left here would still be waiting to be claimed, and could be paid a second
        // time.
        Assert.Null(stories.CurrentChapterDataClaimReward);
    }

    /// At any moment between the outcome and its popup.
    [Theory, InlineData("lose_level", 0.2f), InlineData("lose_level", 0.6f), InlineData("win_level", 0.8f)]
    public void A_new_try_forgets_the_outcome_and_can_be_played(string outcome, float seconds)
    {
        TestGame.Raise(outcome);
        player.Run(seconds);
        TestGame.Raise("replay_level");
        // Longer than an outcome needs to bring its popup, so one still pending from before the
        // new try would show up.
        player.Run(6);
        Assert.False(IsShown("win") || IsShown("lose"));
        // The outcome takes the touch away; the new try has to give it back.
        Assert.True(player.Find<Orvane.LevelSystem.InputManager>().CanTouch);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelNormal>().State);
    }

    /// Also when the level begins anew while the camera is still on its way.
    [Theory, InlineData(5f), InlineData(1f)]
    public void The_camera_goes_near_the_king_each_time(float seconds)
    {
        for (var round = 0; round < 3; round++)
        {
            // Checked at the start of each round, so from the second on it proves that the replay
            // put size and place back. A camera still moving from the last victory would fail
            // here.
            Assert.Equal((Camera.RestingSize, Vector2.Zero), (Camera.Main!.Size, Camera.Main.Transform.Position2D));
            TestGame.Raise("win_level");
            player.Run(seconds);
            // A smaller size means a nearer view. One second after the victory the camera must
            // already be in this range, and after five it must not have gone beyond.
            Assert.InRange(Camera.Main.Size, 6.4f, 8);
            TestGame.Raise("replay_level");
            player.Run(0.5f);
        }
    }

    /// The level's own buttons can be pressed until they have slid away, and the shop leads home who has no life left.
    [Theory, InlineData("home"), InlineData("replay"), InlineData("shop")]
    public void A_victory_is_never_left_behind(string button)
    {
        player.Run(2);
        TestGame.Raise("win_level");
        player.Run(0.2f);
        var level = player.Find<GameplayController>();
        if (button == "shop") TestGame.Raise("quit_level");
        else player.Game.AsGame(button == "home" ? level.OnButtonMenuPressed : level.OnButtonReplayClicked);
        player.Run(4);
        Assert.True(IsShown("win"));
    }

    [Fact]
    public void Who_has_lost_may_begin_again_at_once()
    {
        player.Run(2);
        TestGame.Raise("lose_level");
        player.Run(0.2f);
        player.Tap(player.Find("replay"));
        player.Run(4);
        // The loss was 0.2 seconds old at the tap. Its popup must not come over the new try
        // afterwards.
        Assert.Equal((ELevelState.LEVEL_PLAY, false), (player.Find<LevelComponent>().State, IsShown("lose")));
    }

    /// The curtain over the change of levels catches every tap, and behind the settings time stands still.
    [Fact]
    public void Settings_opened_as_soon_as_a_level_begins_can_be_closed()
    {
        player.Run(2);
        player.Game.AsGame(() =>
        {
            // The overlay goes up in the same step in which the settings stop the time. If it
            // waited for game time to vanish, it would catch the tap on close.
            player.Find<LevelHelper>().ShowTransitionOverlay();
            player.Find<GameplayController>().ShowSettingPopup();
        });
        player.Run(3);
        player.Tap(player.Find<SettingView>().Transform.Find("panel/close")!.SceneObject);
        player.Run(1);
        Assert.Empty(PopupContainer.Main.Popups);
    }

    [Fact]
    public void Nobody_owes_lives_for_a_time_without_them()
    {
        var lives = Content.Asset<IntVariable>("life_number");
        lives.Value = 1;
        for (var lost = 0; lost < 3; lost++) Content.Asset<LifeCost>("life_cost").Pay("test");
        // Paying goes on with lives switched off but ends at zero: three payments from 1 life give
        // 0, not -2.
        Assert.Equal(0, lives.Value);
    }

    /// Whether the player was asked before the end or presses the button while it slides away.
    [Theory, InlineData(false), InlineData(true)]
    public void Nobody_is_asked_to_restart_a_level_that_has_ended(bool isWonFirst)
    {
        Content.Asset<StringVariable>("remote_config_is_use_life").Value = "true";
        player.Run(2);
        // Stands for a first move. With lives on, replay then asks before it gives up the try.
        TestGame.Raise("user_start_play");
        if (isWonFirst) TestGame.Raise("win_level");
        player.Tap(player.Find("replay"));
        player.Run(1);
        // After a victory the button asks nothing. Otherwise the question is open now, and the
        // victory raised next has to remove it.
        Assert.Equal(!isWonFirst, player.Game.Scenes.FindFirst<QuitLevelView>() != null);
        if (!isWonFirst) TestGame.Raise("win_level");
        player.Run(4);
        Assert.Null(player.Game.Scenes.FindFirst<QuitLevelView>());
        Assert.True(IsShown("win"));
    }

    /// The level may end while the question is still on its way in.
    [Fact]
    public void A_question_that_comes_too_late_goes_again()
    {
        // Leaves the question only one frame old, so the loss arrives before it has come in.
        AskTwice();
        TestGame.Raise("lose_level");
        player.Run(4);
        Assert.Null(player.Game.Scenes.FindFirst<QuitLevelView>());
        Assert.True(IsShown("lose"));
    }

    [Fact]
    public void Whoever_taps_two_buttons_at_once_is_asked_once()
    {
        AskTwice();
        player.Run(1);
        // The tap and the direct call both asked for the question, and one window must answer for
        // both.
        Assert.Single(player.Game.Scenes.FindAll<QuitLevelView>());
    }

    /// <summary>
    /// Asks once by a tap and once by a call, with a move made so that there is something to lose.
    /// It runs a single frame and leaves further waiting to the caller.
    /// </summary>
    void AskTwice()
    {
        Content.Asset<StringVariable>("remote_config_is_use_life").Value = "true";
        player.Run(2);
        TestGame.Raise("user_start_play");
        player.Tap(player.Find("replay"));
        player.Game.AsGame(player.Find<GameplayController>().ShowQuitLevelPopup);
        player.RunFrame();
    }

    /// Objects, tweens, routines and subscribers are as many as after the first try.
    [Fact]
    public void A_hundred_tries_leave_nothing_behind()
    {
        player.Run(2);
        // The first tries may create things that are kept for later ones. Counting after them
        // leaves only what grows with each try.
        Replay(3);
        var objects = game.Objects();
        var running = player.Game.Running;
        Replay(100);
        // 3 + 100: every tap has really begun a new try, or the equal counts below would prove
        // little.
        Assert.Equal(103, Content.Asset<IntVariable>("time_retry_level").Value);
        Assert.Equal(running, player.Game.Running);
        Assert.Empty(player.Game.FindStaleSubscribers());
        game.AssertNothingIsLeft(objects);

        void Replay(int times)
        {
            for (var i = 0; i < times; i++)
            {
                player.Tap(player.Find("replay"));
                player.Run(0.6f);
            }
            // Lets the last try come to rest, so that its own tweens and routines aren't counted.
            player.Run(2);
        }
    }

    [Fact]
    public void The_first_level_is_the_end_of_the_way_back()
    {
        var controller = player.Find<GameplayController>();
        var index = Content.Asset<IntVariable>("current_level_index");
        // The index starts at 1, and the four presses lead to 0, 1, 2 and 1.
        Go(controller.OnButtonPreviousByAdClicked, 0);
        Go(controller.OnButtonSkipByAdClicked, 1);
        Go(controller.OnButtonSkipByAdClicked, 2);
        Go(controller.OnButtonPreviousByAdClicked, 1);

        void Go(Action press, int expected)
        {
            game.Driver.Game.AsGame(press);
            player.Run(0.5f);
            // The saved index and the level on the stage are compared together, since one could
            // move without the other.
            Assert.Equal((expected, expected), (index.Value, player.Find<LevelNormal>().currentLevelIndex));
        }
    }
}
