/*
 * Opens the win and lose windows without playing a level, presses their buttons, and reads coins,
 * lives, the level index and the events raised. The class answers load_level itself: Load notes
 * the request and returns a level template or, while failures is above zero, null. What the
 * windows ask for is collected in raised, in order, and in scene. A test sets its assets first,
 * then calls Open, then taps and runs.
 */
using Lavafall.Services.Tests;

namespace Lavafall.Game.Tests;

/// The windows after a level, used by real taps.
public sealed class LevelEndTests : IDisposable
{
    /// <summary>
    /// Initializers run from top to bottom, so the game is up before the assets below are looked
    /// up.
    /// </summary>
    readonly TestGame game = new(scene: "stage");
    readonly IntVariable index = Content.Asset<IntVariable>("current_level_index");
    readonly IntVariable lives = Content.Asset<IntVariable>("life_number");
    readonly List<string> raised = [];
    string scene = "";
    int failures;

    public LevelEndTests()
    {
        Content.Asset<ScriptableEventLoadLevel>("load_level").OnRaised += Load;
        Content.Asset<ScriptableEventString>("change_scene").OnRaised += name => scene = name;
        foreach (var name in (string[])["recreate_level", "show_life_shop_popup"])
            Content.Asset<ScriptableEventNoParam>(name).OnRaised += () => raised.Add(name);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Counts failures down with each request: with 1 the first answer is null and the second a
    /// level, with 2 both are null.
    /// </summary>
    Task<LevelComponent?> Load(int level)
    {
        raised.Add($"load {level}");
        return Task.FromResult(failures-- > 0 ? null : Content.Template("Level_1").GetComponent<LevelComponent>());
    }

    /// <summary>
    /// The window is made inside the game's own step, under a fresh canvas. The wait lets it come
    /// in; a short one leaves it not yet ready for taps.
    /// </summary>
    GameDriver Open(string window, float thenWait = 2)
    {
        game.Driver.Game.AsGame(() =>
        {
            var screen = new SceneObject("screen", isInterface: true);
            screen.AddComponent<Canvas>();
            Content.Make(window, screen.Transform);
        });
        game.Driver.Run(thenWait);
        return game.Driver;
    }

    /// <summary>
    /// At the last level the index jumps back and the played count takes up the difference, so
    /// their sum still grows by one. With 500 levels, 499 becomes 152 and 348 is added: 152 + 348 =
    /// 500. In the rows with 152 levels or fewer it goes back to a quarter of the total, 20 to 5,
    /// and 15 played become 30.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 10, 11, 0)]
    [InlineData(500, 0, 499, 152, 348)]
    [InlineData(500, 348, 499, 152, 696)]
    [InlineData(153, 0, 152, 152, 1)]
    [InlineData(152, 0, 151, 38, 114)]
    [InlineData(20, 15, 19, 5, 30)]
    [InlineData(1, 0, 0, 0, 1)]
    public void The_shown_number_goes_on_when_the_levels_begin_anew(int total, int played, int from, int to, int after)
    {
        index.Value = from;
        UserData.LevelLoopCachePlayed = played;
        NextLevel.Advance(index, total);
        Assert.Equal((to, after), (index.Value, UserData.LevelLoopCachePlayed));
        Assert.Equal(from + played + 1, index.Value + UserData.LevelLoopCachePlayed);
    }

    [Fact]
    public void Next_pays_once_and_brings_the_next_level()
    {
        Content.Asset<IntVariable>("coin_bonus_win").Value = 37;
        var driver = Open("win_popup");
        // The victory is counted when the window opens, before any button is pressed.
        Assert.Equal(1, index.Value);
        driver.Tap(driver.Find("next"));
        // A second button pressed after the first must not pay again, or the coins would be more
        // than 37.
        driver.Tap(driver.Find("many"));
        driver.Run(4);
        Assert.Equal(37, UserData.GetCurrentCoin());
        Assert.Equal(["load 1", "recreate_level"], raised);
        Assert.Null(driver.Game.Scenes.FindObject("win_popup"));
    }

    [Fact]
    public void Who_clicks_too_early_can_still_go_on()
    {
        var driver = Open("win_popup", thenWait: 0.2f);
        var next = driver.Find("next");
        driver.Tap(next);
        driver.Run(1);
        // The early tap must not leave the button at its pressed size or block the later one.
        Assert.Equal(1, next.Transform.LocalScale.X);
        driver.Tap(next);
        driver.Run(1);
        Assert.Contains("recreate_level", raised);
    }

    /// <summary>
    /// The index counts from zero: 9 is the tenth level, which pays 1000 more than the first, and
    /// 19 the twentieth, which pays 1300 more.
    /// </summary>
    [Theory, InlineData(0, 100), InlineData(9, 1100), InlineData(19, 1400)]
    public void The_way_home_pays_too_with_the_bonus_of_a_hard_level(int won, int coins)
    {
        index.Value = won;
        var driver = Open("win_popup");
        driver.Tap(driver.Find("home"));
        driver.Run(1);
        Assert.Equal((coins, "menu"), (UserData.GetCurrentCoin(), scene));
    }

    [Theory, InlineData(AdOutcome.Completed, 500, true), InlineData(AdOutcome.Closed, 0, false)]
    public void Five_times_the_coins_come_only_for_the_whole_ad(AdOutcome outcome, int coins, bool isOver)
    {
        var reports = new RecordedServices();
        OutsideServices.Ads = new UnseenAds { Outcome = outcome };
        var driver = Open("win_popup");
        driver.Tap(driver.Find("many"));
        driver.Run(4);
        // A whole ad turns 100 coins into 500 and goes on. After a closed one nothing is paid or
        // reported, and the window doesn't lead on.
        Assert.Equal((coins, isOver), (UserData.GetCurrentCoin(), raised.Contains("recreate_level")));
        Assert.Equal(isOver, Array.Exists(reports.Take(), line => line.Contains("level_claim_coin_rewarded")));
    }

    [Fact]
    public void A_loss_costs_a_life_or_leads_to_the_shop()
    {
        lives.Value = 1;
        var driver = Open("lose_popup");
        driver.Tap(driver.Find("retry"));
        driver.Run(1);
        Assert.Equal((0, 1), (lives.Value, Content.Asset<AchievementTaskSO>("achievement_lose_lives").CurrentCount));
        Assert.Equal(["recreate_level"], raised);

        driver = Open("lose_popup");
        driver.Tap(driver.Find("retry"));
        // With no life left the count stays at 0 instead of going below, and the shop is asked
        // for.
        Assert.Equal((0, "show_life_shop_popup"), (lives.Value, raised[^1]));
        // Unlimited lives let the same window, still open, start the level again without touching
        // the count.
        Data.Save("is_infinity_life", true);
        driver.Run(0.5f);
        driver.Tap(driver.Find("retry"));
        driver.Run(1);
        Assert.Equal((0, "recreate_level"), (lives.Value, raised[^1]));
    }

    [Fact]
    public void A_skipped_level_is_behind_the_player()
    {
        var driver = Open("lose_popup");
        driver.Tap(driver.Find("skip"));
        driver.Run(1);
        Assert.Equal(1, index.Value);
        Assert.Equal(["load 1", "recreate_level"], raised);
        // Skipping moves the index on but costs no life.
        Assert.Equal(5, lives.Value);
    }

    [Fact]
    public void Whoever_falls_from_the_tower_may_try_the_level_again_for_an_ad_and_climbs_on()
    {
        var tower = Content.Asset<ChessTowerContainer>("chess_tower");
        tower.InitData();
        UserData.IsChessModeOpen = true;
        var driver = Open("lose_popup");
        driver.Tap(driver.Find("next"));
        driver.Run(1);
        Assert.Equal(["recreate_level"], raised);
        // The tower's loss is taken back, while the normal index and the lives stay as they were.
        Assert.Equal((0, 5, false), (index.Value, lives.Value, tower.IsLose));
    }

    /// The first level of all counts, too.
    [Fact]
    public void The_week_counts_what_was_won_not_what_was_left_out()
    {
        var driver = Open("win_popup");
        driver.Tap(driver.Find("home"));
        driver.Run(1);
        driver = Open("lose_popup");
        driver.Tap(driver.Find("skip"));
        driver.Run(1);
        // The index moves for the win and for the skip, 0 to 2, but only the win gives a point.
        Assert.Equal((2, 1), (index.Value, RankingWeek.Points(CommonUtil.LevelNumber(index))));
    }

    [Theory, InlineData(1, "recreate_level"), InlineData(2, "load 1")]
    public void A_level_that_fails_to_load_twice_leaves_the_way_home(int times, string last)
    {
        failures = times;
        var driver = Open("win_popup");
        driver.Tap(driver.Find("next"));
        driver.Run(4);
        Assert.Equal(last, raised[^1]);
        if (times == 1) return;
        game.Forgive("The level of index 1 can't be loaded; the player can only go home.");
        driver.Tap(driver.Find("home"));
        driver.Run(1);
        Assert.Equal("menu", scene);
    }
}
