/*
 * Checks when the clocks of a level run, when they rest and whether they lose the level. Some
 * tests put a single clock sample on a TestBoard and read how many losses it has caused. Others
 * play whole levels or scenes, where popups, explanations, a lesson or a second board hold the
 * time back. A check that nothing happens is often followed by one that it does happen, which
 * shows that the clock was able to run at all.
 */
namespace Lavafall.Game.Tests.Levels;

public sealed class CountdownTests
{
    /// <summary>
    /// The tests rely on the clock samples having this many seconds. One second before the end
    /// nothing may be lost; two seconds after it the loss must have come.
    /// </summary>
    const float Limit = 20;

    [Theory]
    [InlineData("filling_clock", 1)]
    [InlineData("emptying_clock", 1)]
    [InlineData("round_clock", 1)]
    [InlineData("seconds_left", 1)]
    [InlineData("telling_clock", 0)]
    public void The_level_is_lost_when_the_time_is_over(string clock, int losses)
    {
        using var board = new TestBoard();
        board.Driver.Game.AsGame(() => board.Put(clock));
        board.Driver.RunFrame();
        TestGame.Raise("start_level");
        board.Driver.TapScreen(default);
        board.Driver.Run(Limit - 1);
        Assert.Equal(0, board.Losses);
        board.Driver.Run(3);
        Assert.Equal(losses, board.Losses);
        // The telling clock causes no loss, so the reason has to keep its default value.
        Assert.Equal(losses > 0 ? ELossReason.OutOfTime : default, Content.Asset<Round>("round").Loss.Reason);
    }

    /// A dragon on its way, a gate that gives way.
    [Theory, InlineData(73), InlineData(81)]
    public void No_time_runs_while_the_player_looks_at_his_settings(int level)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        // The pattern covers both a level without a cutscene and one whose scene isn't playing;
        // Skip is called only while it plays.
        if (driver.Find<CutSceneController>() is { IsPlaying: true } scene) driver.Game.AsGame(scene.Skip);
        driver.Run(8);
        TestGame.Raise("user_start_play");
        driver.Game.AsGame(driver.Find<GameplayController>().ShowSettingPopup);
        driver.Run(90);
        Assert.Equal(ELevelState.LEVEL_PLAY, driver.Find<LevelComponent>().State);
        // Two presses turn the music off and on again, so the volume has to be back at 1.
        game.Tap("music");
        game.Tap("music");                      // a button can be pressed again and again
        Assert.Equal(1, Content.Asset<FloatVariable>("music_volume").Value);
        driver.Tap(driver.Find<SettingPopup>().Transform.Find("panel")!.Find("close")!.SceneObject);
        // The same 90 seconds that changed nothing behind the popup now lose the level, so the
        // first wait was long enough to prove something.
        driver.Run(90);
        Assert.Equal(ELevelState.LEVEL_LOSE, driver.Find<LevelComponent>().State);
    }

    [Fact]
    public void Nor_while_he_is_asked_whether_to_leave()
    {
        using var game = new TestGame(81);
        var driver = game.Driver;
        driver.Run(8);
        TestGame.Raise("user_start_play");
        driver.Game.AsGame(driver.Find<GameplayController>().ShowQuitLevelPopup);
        driver.Run(90);
        Assert.Equal(ELevelState.LEVEL_PLAY, driver.Find<LevelComponent>().State);
    }

    /// Otherwise the late loss would take the victory back.
    [Theory]
    [InlineData("filling_clock")]
    [InlineData("emptying_clock")]
    [InlineData("round_clock")]
    [InlineData("seconds_left")]
    public void After_a_win_no_time_runs(string clock)
    {
        using var board = new TestBoard();
        board.Driver.Game.AsGame(() => board.Put(clock));
        board.Driver.RunFrame();
        TestGame.Raise("start_level");
        board.Driver.TapScreen(default);
        // The win comes with one second left on the clock, and the 40 seconds after it would be
        // more than enough for a late loss.
        board.Driver.Run(Limit - 1);
        TestGame.Raise("win_level");
        board.Driver.Run(2 * Limit);
        Assert.Equal(0, board.Losses);
    }

    [Fact]
    public void A_clock_that_is_switched_on_again_starts_anew()
    {
        using var board = new TestBoard();
        SceneObject clock = null!;
        board.Driver.Game.AsGame(() => clock = board.Put("emptying_clock"));
        board.Driver.Run(Limit - 5);
        board.Driver.Game.AsGame(() =>
        {
            clock.SetActive(false);
            clock.SetActive(true);
        });
        // Together with the 15 seconds before, these 19 make 34, well beyond the limit of 20. Only
        // a clock that began anew has not run out by now.
        board.Driver.Run(Limit - 1);
        Assert.Equal(0, board.Losses);
    }

    /// <summary>
    /// The push doesn't grow evenly: from 6 to 11 rocks it rises only from 0.1 to about 0.167,
    /// while 12 already give the whole 0.5 that is passed in.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(6, 0.1f)]
    [InlineData(11, 0.5f / 3)]
    [InlineData(12, 0.5f)]
    public void Few_rocks_push_slowly_or_not_at_all(int rocks, float share) =>
        Assert.Equal(share, ObjectMoveCountdownBar.Push(rocks, 15, 0.5f), 3);

    [Fact]
    public void A_clock_waits_until_the_lesson_is_over()
    {
        using var game = new TestGame(scene: "samples/lesson");
        var over = false;
        Content.Asset<ScriptableEventNoParam>("lose_level").OnRaised += () => over = true;
        game.Driver.Run(30);
        Assert.False(over);
        game.Driver.Tap(game.Driver.Find("pin"));
        // The loss must fall between nine and eleven seconds after the pin is tapped, so the 30
        // seconds of the lesson have used up nothing.
        game.Driver.Run(9);
        Assert.False(over);
        Assert.Null(game.Driver.Game.Scenes.FindObject("lesson"));
        game.Driver.Run(2);
        Assert.True(over);
    }

    [Fact]
    public void Touches_beside_an_explanation_do_not_start_the_clock()
    {
        using var game = new TestGame(level: 77);
        var clock = TestGame.Put("seconds_left", default).GetComponent<TimeLevelCountDown>()!;
        // The list pattern waits for exactly one explanation whose button can be pressed already;
        // a tap on "gotIt" before that could go unheard.
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindAll<IExplains>() is [{ GotItButton.Interactable: true }],
            "the potion is explained");
        game.Driver.Tap(game.Driver.Find("king"));
        game.Driver.Run(2);
        // The time must be untouched, hence no tolerance here. The check after the start allows
        // 0.2 seconds.
        Assert.Equal(clock.TimeCountDown, clock.TimeRemain);
        game.Tap("gotIt");
        game.Driver.Tap(game.Driver.Find("king"));
        TestGame.Raise("user_start_play");
        game.Driver.Run(2);
        Assert.Equal(clock.TimeCountDown - 2, clock.TimeRemain, 0.2f);
    }

    /// The storm waits for the first move, and rests for a while when the king stands before the second board.
    [Fact]
    public void At_each_board_the_player_has_time_to_read()
    {
        using var game = new TestGame(level: 25);
        var driver = game.Driver;
        driver.Game.AsGame(driver.Find<CutSceneController>().Skip);
        driver.RunFrame();
        var storm = driver.Find<Tornado>().Transform;
        Assert.False(Comes(within: 20));
        TestGame.Raise("user_start_play");
        Assert.True(Comes(within: 1));
        TestGame.Raise("king_stops");
        // The rest after a stop ends between five and ten seconds later. After the next stop the
        // player's first move ends it within a second.
        Assert.False(Comes(within: 5));
        Assert.True(Comes(within: 5));
        TestGame.Raise("king_stops");
        TestGame.Raise("user_start_play");
        Assert.True(Comes(within: 1));

        // Each call lets the game run for the given time, so the order of the checks is also the
        // storm's timetable. Coming means that its x has grown by the end of that time.
        bool Comes(float within)
        {
            var before = storm.Position.X;
            driver.Run(within);
            return storm.Position.X > before;
        }
    }
}
