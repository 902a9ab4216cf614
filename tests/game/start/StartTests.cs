/*
 * Starts the whole game with chosen saved values and looks at the loaded scenes, the progress and
 * the open popups. Start has to come before Scenes, Progress or Asset are read, as these look into
 * the running game it creates. The tests then tap buttons or raise change_scene inside AsGame, and
 * run some seconds so that loading and the curtain can finish. Two tests go round Start and call
 * GameStart.Start with a temporary folder, because they need the moments before the start is over
 * or a content folder of their own.
 */
namespace Lavafall.Game.Tests.Start;

/// From the start of the program to the home scene or a level, and from one scene to another.
public sealed class StartTests : IDisposable
{
    TestGame? game;

    /// <summary>
    /// The tests that build their own driver leave game null.
    /// </summary>
    public void Dispose() => game?.Dispose();

    /// <summary>
    /// Without arguments the saved progress is empty, which makes a new player. Of a key given
    /// twice the last value counts.
    /// </summary>
    GameDriver Start(params (string Key, string Value)[] saved)
    {
        var progress = new Dictionary<string, string>();
        foreach (var (key, value) in saved) progress[key] = value;
        game = new(saved: progress);
        return game.Driver;
    }

    static string Scenes =>
        string.Join(" ", Array.ConvertAll((Scene[])[.. Runtime.Current.Scenes.Loaded], scene => scene.Name));
    static T Asset<T>(string name) where T : DataAsset => Content.Asset<T>(name);
    /// <summary>
    /// The number shown to the player is Index + Ahead + 1: index 1 and 10 ahead read "Level 12" on
    /// the play button.
    /// </summary>
    static (int Index, int Ahead) Progress =>
        (Asset<IntVariable>("current_level_index").Value, UserData.LevelLoopCachePlayed);
    static int OpenPopups(string container) => PopupContainer.Find(container)!.OrderedPopupIds.Count;

    [Fact]
    public void A_new_player_sees_the_story_and_then_the_first_level()
    {
        var driver = Start();
        driver.Run(2);
        Assert.Equal("persistent gameplay", Scenes);
        // Two seconds were run here, so a clock beyond 13 shows that the story had already played
        // inside Start.
        Assert.True(driver.Game.Clock.Now > 13);
        Assert.True(Asset<BoolVariable>("is_intro_completed").Value);
        Assert.Null(driver.Game.Scenes.FindFirst<Intro>());
        Assert.Null(driver.Game.Scenes.FindFirst<Loading>(includeInactive: true));
        Assert.Equal(1, driver.Find("level").GetComponentInChildren<LevelComponent>()!.originLevelIndex);
        Assert.False(driver.Game.Scenes.FindAll<SoundEmitter>().Exists(sound => sound.GetClip() == "snow-wind"),
            "The wind of the story blows on in the level.");
    }

    [Fact]
    public void A_new_player_may_skip_the_story()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        // Start would come back after the story has ended; here the driver is needed while it
        // still plays.
        using (var driver = new GameDriver(GameStart.Start(new() { ContentFolder = Checkout.Content, DataFolder = folder })))
        {
            driver.RunUntil(() => driver.Game.Scenes.FindObject("skip") != null, "the story can be skipped");
            driver.Run(1);
            var button = GameDriver.ScreenPlace(driver.Find("skip"));
            // A drag from a place to itself is a press held for 0.2 s, with the finger not moving.
            driver.Drag(button, button, seconds: 0.2f);
            driver.Run(3);
            Assert.Equal("persistent gameplay", Scenes);
        }
        // Comes after the using block, so the game has ended before its data folder goes.
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Whoever_has_begun_comes_home_plays_and_returns()
    {
        var driver = Start(("current_level_index", "1"), ("loop_level_cache_played", "10"));
        Assert.Equal("persistent menu", Scenes);
        driver.Run(1);
        Assert.Equal("Level 12", driver.Find("play").GetComponentInChildren<Text>()!.Value);
        driver.Tap(driver.Find("play"));
        // An impatient second tap must neither disturb the change of scene nor leave a popup
        // behind.
        driver.Tap(driver.Find("play"));
        driver.Run(3);
        Assert.Equal("persistent gameplay", Scenes);
        Assert.Equal("home", Asset<StringVariable>("type_start_level").Value);
        driver.Tap(driver.Find("home"));
        driver.Run(3);
        Assert.Equal("persistent menu", Scenes);
        Assert.Equal(0, OpenPopups("PersistentPopupContainer"));
    }

    /// The curtain is still on its way then.
    [Fact]
    public void A_pin_can_be_pulled_as_soon_as_it_is_seen()
    {
        var driver = Start(("current_level_index", "5"));
        driver.Run(1);
        driver.Tap(driver.Find("play"));
        driver.RunUntil(() => Scenes == "persistent gameplay", "the level is there");
        var half = driver.Find<SceneTransitionView>().SceneObject.GetComponentInChildren<Cloth>()!;
        // Waiting for the rail instead of a fixed time puts the tap into the first frame in which
        // the pin counts as seen.
        driver.RunUntil(() => half.Rail < 0.5f, "the middle of the board is seen");
        var pin = driver.Find<Pin>();
        driver.Tap(pin.SceneObject);
        Assert.True(pin.IsMove);
    }

    /// <summary>
    /// The columns are the use of lives, endless lives, the scene reached and the open popups.
    /// Lives hold the player back when they are in use and not endless. "perhaps" is neither true
    /// nor false and has the same effect as "true".
    /// </summary>
    [Theory]
    [InlineData("true", "false", "persistent menu", 1)]
    [InlineData("true", "true", "persistent gameplay", 0)]
    [InlineData("false", "false", "persistent gameplay", 0)]
    [InlineData("perhaps", "false", "persistent menu", 1)]
    public void Without_a_life_the_way_into_the_level_leads_through_the_shop(string useLife, string endless,
        string scene, int popups)
    {
        var driver = Start(("current_level_index", "1"), ("is_infinity_life", endless));
        driver.Run(1.5f);                 // a new player has got his first lives
        // Has to follow the run above, or the gift of the first lives would replace the zero.
        Asset<IntVariable>("life_number").Value = 0;
        Asset<StringVariable>("remote_config_is_use_life").Value = useLife;
        driver.Tap(driver.Find("play"));
        driver.Run(2);
        Assert.Equal((scene, popups), (Scenes, OpenPopups("MainPopupContainer")));
    }

    [Fact]
    public void A_scene_that_cannot_be_loaded_leads_home()
    {
        var driver = Start(("current_level_index", "1"), ("is_intro_completed", "true"));
        string? error = null;
        Log.Received += Note;
        driver.Game.AsGame(() =>
        {
            // The curtain is closed before the change fails, so the way home has to open it again;
            // the empty popup container below proves that.
            SceneTransitionPopup.Cover().Forget();
            Asset<ScriptableEventString>("change_scene").Raise("nowhere");
        });
        driver.Run(3);
        Log.Received -= Note;
        Assert.Contains("\"nowhere\"", error);
        Assert.Equal(("persistent menu", 0), (Scenes, OpenPopups("PersistentPopupContainer")));
        // The error was provoked, so it must not count against the game. Contains above has
        // already failed if there was none.
        game!.Forgive(error!);

        // Keeps the text of the latest error and lets other levels pass. As a named function it
        // can be taken off the event again.
        void Note(LogLevel level, string text, EngineObject? about) => error = level == LogLevel.Error ? text : error;
    }

    [Fact]
    public void The_last_of_several_wishes_for_a_scene_counts()
    {
        var driver = Start(("current_level_index", "1"));
        // One AsGame call raises the three wishes with no frame between them, so they compete.
        // "menu" in the middle must not win over the later "gameplay".
        driver.Game.AsGame(() =>
        {
            foreach (var scene in (string[])["gameplay", "menu", "gameplay"])
                Asset<ScriptableEventString>("change_scene").Raise(scene);
        });
        driver.Run(1);
        Assert.Equal("persistent gameplay", Scenes);
    }

    [Fact]
    public void Twenty_changes_between_home_and_board_leave_nothing_behind()
    {
        var driver = Start(("current_level_index", "1"));
        var after = new List<int>();
        for (var change = 0; change < 10; change++)
            foreach (var scene in (string[])["gameplay", "menu"])
            {
                driver.Game.AsGame(() => Asset<ScriptableEventString>("change_scene").Raise(scene));
                driver.Run(3);
                if (scene == "menu") after.Add(driver.Game.Scenes.FindAll<Transform>(includeInactive: true).Count);
            }
        // Compares the first return home with the tenth. The count before any change is no fair
        // measure, as the first round may load things that are meant to stay. Inactive objects are
        // counted too, so hidden leftovers show.
        Assert.Equal(after[0], after[^1]);
    }

    /// Only its own mistake helps whoever asked for a certain level: at home he would look for it in vain.
    [Fact]
    public void A_board_that_cannot_be_shown_ends_the_start()
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        // Links everything but the scenes into a folder of its own. The scenes are copied instead,
        // so that overwriting gameplay.json below leaves the checkout as it is.
        foreach (var part in Directory.GetFileSystemEntries(Checkout.Content))
            if (Path.GetFileName(part) != "scenes")
                File.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(part)), part);
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        foreach (var scene in Directory.GetFiles(Path.Combine(Checkout.Content, "scenes"), "*.json"))
            File.Copy(scene, Path.Combine(folder, "scenes", Path.GetFileName(scene)));
        // Names a template that does not exist, which makes the board fail while the other scenes
        // stay usable.
        File.WriteAllText(Path.Combine(folder, "scenes", "gameplay.json"), """{ "use": "nothing_like_it" }""");

        using (var driver = new GameDriver(GameStart.Start(new() { ContentFolder = folder, DataFolder = folder }, level: 2)))
        {
            // IsCompleted is also true for a failed task, which is what is expected here.
            driver.RunUntil(() => GameStart.Ready.IsCompleted, "the start has ended");
            // A task wraps its error in an AggregateException; GetBaseException gets to the one
            // that names the template.
            Assert.Contains("\"nothing_like_it\"", GameStart.Ready.Exception!.GetBaseException().Message);
            Assert.True(driver.Game.WantsToQuit);
        }
        // Deleting recursively removes the links themselves, not the content they point to.
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_saved_level_below_the_first_means_the_first()
    {
        // Index -1 becomes 0, and with 0 the player goes to the board like a new one, not home.
        Start(("current_level_index", "-1"));
        Assert.Equal(("persistent gameplay", (0, 0)), (Scenes, Progress));
    }

    [Theory, InlineData("2147483647", "5"), InlineData("3", "2147483647")]
    public void With_a_saved_number_that_cannot_be_the_player_plays_on(string index, string ahead)
    {
        var driver = Start(("current_level_index", index), ("loop_level_cache_played", ahead));
        driver.Game.AsGame(() => Asset<ScriptableEventString>("change_scene").Raise("gameplay"));
        driver.Run(3);
        Assert.NotNull(driver.Find("level").GetComponentInChildren<LevelComponent>());
        TestGame.Raise("win_level");
        driver.Run(8);
        // 2147483647 is the largest int, and one more would wrap round to a negative number. The
        // lower bound fits the second row: index 3 becomes 4 by the win and is shown as 5 when
        // nothing is added.
        Assert.InRange(CommonUtil.LevelNumber(Asset<IntVariable>("current_level_index")), 5, 1000);
    }

    /// The last pairs are the level index and how far the shown number is ahead of it.
    [Theory]
    [InlineData("true", 250, 260, 5, 299, 15)]
    [InlineData("true", 250, 10, 5, 10, 5)]
    [InlineData("true", 301, 260, 5, 260, 5)]
    [InlineData("false", 250, 260, 5, 260, 5)]
    public void A_new_chapter_follows_the_last_old_one(string isPassed, int end, int index, int ahead, int newIndex,
        int newAhead)
    {
        // In the first row index 260 lies 10 beyond the old end of 250: the index moves to 299 and
        // the lead grows by those 10, from 5 to 15. The other rows stay as saved: index 10 has not
        // reached 250, 260 has not reached 301, and in the last row the chapter is not passed.
        Start(("is_chapter_passed", isPassed), ("level_cache_end_chapter", $"{end}"),
            ("current_level_index", $"{index}"), ("loop_level_cache_played", $"{ahead}"));
        Assert.Equal((newIndex, newAhead), Progress);
    }

    /// <summary>
    /// The sum of index and lead makes the shown number, so it has to stay: 40 + 170 = 210 becomes
    /// 150 + 60 = 210. With an end of 200 both values remain as they were.
    /// </summary>
    [Theory]
    [InlineData(150, 40, 170, 150, 60)]
    [InlineData(200, 40, 170, 40, 170)]
    public void New_levels_end_the_second_pass_and_the_shown_number_stays(int end, int index, int ahead, int newIndex,
        int newAhead)
    {
        Start(("is_loop_level", "true"), ("loop_level_cache_end_save", $"{end}"),
            ("current_level_index", $"{index}"), ("loop_level_cache_played", $"{ahead}"));
        Assert.Equal((newIndex, newAhead), Progress);
    }

    /// <summary>
    /// Of two ids the first decides, so the first row leads to the kingdom. The tower opens from
    /// index 14 on, not yet at 13, and a link without an id does nothing.
    /// </summary>
    [Theory]
    [InlineData("lavafall://open?id=kingdom&id=losttreasure", 0, true, 0)]
    [InlineData("lavafall://open?id=losttreasure", 13, false, 0)]
    [InlineData("lavafall://open?id=losttreasure", 14, false, 1)]
    [InlineData("lavafall://open", 14, false, 0)]
    public void Links_lead_to_the_kingdom_or_the_tower(string link, int index, bool toKingdom, int toTower)
    {
        var driver = Start(("current_level_index", "1"), ("loop_level_cache_played", "1"));
        // Set after the start, because a saved index of 0 would begin on the board and not at
        // home.
        Asset<IntVariable>("current_level_index").Value = index;
        var towers = 0;
        Asset<ScriptableEventNoParam>("show_chess_tower_popup").OnRaised += () => towers++;
        driver.Game.AsGame(() => driver.Find<CheckDeepLinkManager>().HandleDeeplink(link));
        Assert.Equal((toKingdom, toTower), (Asset<BoolVariable>("is_wait_show_menu_kingdom").Value, towers));
        driver.Run(2);
        Assert.Equal("persistent menu", Scenes);
    }

    /// A game that dies has no time to save.
    [Fact]
    public void Whatever_the_player_gets_is_on_the_disk_a_frame_later()
    {
        Start(("current_level_index", "1"));
        // The second round shows that later changes are written as well, not just the first one
        // after the start.
        foreach (var coins in (int[])[1, 2])
        {
            UserData.AddCoin(1);
            Assert.Equal($"{coins}", game!.OnDisk()["user_current_coin"]);
        }
    }
}
