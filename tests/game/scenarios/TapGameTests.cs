/*
 * Tries out things that are pushed or broken by taps and show their progress in a bar. Some tests
 * start the proof steps without waiting for them; these go on as the driver runs the clock, so a
 * test can break in after a chosen time. Fill stops as soon as the bar is full, which is before
 * the win is announced, and the tests on a late loss and a missing policeman build on that gap.
 * BarOf finds the bar that belongs to a thing.
 */
namespace Lavafall.Game.Tests.Scenarios;

/// Things that give way to taps.
public sealed class TapGameTests
{
    /// Also from what the rock releases on: that is a thing of its own. The bookcases are heavier, and the ogre over them wakes between.
    [Theory, InlineData(59, null, 10), InlineData(null, "samples/gem_in_the_rock", 10)]
    public void Three_taps_a_second_with_a_rest_now_and_then_fill_all_bars_soon(int? level, string? page, float seconds)
    {
        using var game = new TestGame(level, page);
        var (first, last) = (float.NaN, 0f);
        ProofRound.Play(game.Driver, async () =>
        {
            var taps = Content.Asset<ScriptableEventNoParam>("user_start_play");
            // NaN stands for no tap yet: the first raise sets both times, later ones only the
            // last, so the difference is the time spent tapping. It is hooked up before the play
            // begins, or the first raise could be missed.
            taps.OnRaised += () => (first, last) = (float.IsNaN(first) ? Time.Now : first, Time.Now);
            await ProofPlayer.Play(game.Driver.Find<LevelProof>().Win);
        });
        Assert.Equal(ELevelState.LEVEL_WIN, game.Driver.Find<LevelRoot>().State);
        Assert.InRange(last - first, 3, seconds);
    }

    /// The king sways with the boulder.
    const float SecondsOfSway = 0.4f;

    [Fact]
    public void Each_tap_moves_the_boulder_and_a_mark_that_was_reached_holds()
    {
        using var game = new TestGame(scene: "samples/boulders");
        var driver = game.Driver;
        var boulder = driver.Find<TapProgressObject>();
        driver.Run(2);
        var place = boulder.Transform.Position.X;
        for (var tap = 0; tap < 4; tap++)
        {
            driver.Tap(boulder.SceneObject);                    // two frames
            // The tap has used two frames of the 0.4 s already.
            driver.Run(SecondsOfSway - 2 * Clock.FixedStep);
            Assert.InRange(boulder.Transform.Position.X, place - 1, place - 0.05f);
            place = boulder.Transform.Position.X;
        }
        // The bar may sink only to the last fifth it has passed: from 0.47 the mark is floor(2.35)
        // / 5 = 0.4, and after 20 s it must rest there.
        var mark = MathF.Floor(BarOf(boulder).FillAmount * 5) / 5;
        driver.Run(20);
        Assert.Equal(mark, BarOf(boulder).FillAmount, 0.001f);
    }

    [Fact]
    public void Begun_anew_or_left_in_the_middle_of_anything_nothing_stays_behind()
    {
        using var game = new TestGame(level: 59);       // fails at its end when something has
        var driver = game.Driver;
        foreach (var seconds in (float[])[2, 4.6f, 5.8f, 6.8f]) BeginAnewAfter(seconds);
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
        // Replay also has to work after a win, and with the proof only just begun and no time run.
        BeginAnewAfter(0);
        PlayFor(6);
        driver.Game.AsGame(driver.Find<GameplayController>().GoToMenu);
        driver.Run(3);
        Assert.Equal("menu", driver.Game.Scenes.Loaded[^1].Name);

        void BeginAnewAfter(float seconds)
        {
            PlayFor(seconds);
            driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.Run(1);
        }

        void PlayFor(float seconds)
        {
            driver.Game.AsGame(() => _ = ProofPlayer.Play(driver.Find<LevelProof>().Win));
            driver.Run(seconds);
        }
    }

    [Fact]
    public void A_win_that_was_still_to_come_ends_with_the_level()
    {
        using var game = new TestGame(level: 59);
        var wins = 0;
        Content.Asset<ScriptableEventNoParam>("win_level").OnRaised += () => wins++;
        Fill(game);
        TestGame.Raise("lose_level");
        game.Driver.Run(4);
        Assert.Equal(0, wins);
    }

    [Fact]
    public void Without_a_policeman_the_bookcases_end_the_level_all_the_same()
    {
        using var game = new TestGame(level: 59);
        game.Driver.Find("policeman").Destroy();
        Fill(game);
        game.Driver.Run(3);
        Assert.Equal(ELevelState.LEVEL_WIN, game.Driver.Find<LevelRoot>().State);
    }

    [Fact]
    public void The_bar_waits_while_a_popup_lies_over_the_board()
    {
        // Changes the level's text so that the bar starts at 65 and loses 5 a second; Replace does
        // nothing if the keys are written otherwise in the file.
        var board = File.ReadAllText(Path.Combine(Checkout.Content, "levels/level_059.json"))
            .Replace("\"oneSecentMinusPercent\": 0", "\"oneSecentMinusPercent\": 5").Replace("\"startPercent\": 0", "\"startPercent\": 65");
        using var game = new TestGame(level: 59, board: board);
        game.Driver.Run(1);
        var thing = game.Driver.Find<TapProgressObject>();
        game.Driver.Tap(thing.SceneObject);                     // from now on it empties
        game.Driver.Run(0.5f);
        game.Tap("settings");
        var bar = BarOf(thing);
        var before = bar.FillAmount;
        game.Driver.Run(10);
        // 0.65 and one push of 0.125 make 0.775, and about 0.025 less for half a second gives
        // 0.75. The upper limit of 0.77 shows that the bar was sinking before the popup came.
        Assert.InRange(before, 0.72f, 0.77f);
        Assert.Equal(before, bar.FillAmount);
    }

    [Fact]
    public void Something_heavy_takes_its_time_for_each_push()
    {
        using var game = new TestGame(level: 59);
        game.Driver.Run(1);
        var thing = game.Driver.Find<TapProgressObject>();
        // Tapped without a pause for half a second, it takes only two pushes of an eighth each;
        // the other taps add nothing to the bar.
        var begin = game.Driver.Game.Clock.Now;
        while (game.Driver.Game.Clock.Now < begin + 0.5f) game.Driver.Tap(thing.SceneObject);
        Assert.Equal(2 * 0.125f, BarOf(thing).FillAmount, 0.001f);
        game.Driver.Run(0.25f);                                 // a little early: it keeps the pace
        game.Driver.Tap(thing.SceneObject);
        Assert.Equal(3 * 0.125f, BarOf(thing).FillAmount, 0.001f);
    }

    static void Fill(TestGame game)
    {
        var driver = game.Driver;
        var bar = BarOf(driver.Find<TapProgressObject>());
        driver.Game.AsGame(() => _ = ProofPlayer.Play(driver.Find<LevelProof>().Win));
        driver.RunUntil(() => bar.FillAmount >= 1, "the bar is full", 20);
    }

    /// <summary>
    /// The bar hangs beside the thing, under the same parent; a scene built otherwise fails here
    /// with a null reference.
    /// </summary>
    static Image BarOf(TapProgressObject thing) =>
        thing.Transform.Parent!.Find("bar/frame/fill")!.SceneObject.GetComponent<Image>()!;
}
