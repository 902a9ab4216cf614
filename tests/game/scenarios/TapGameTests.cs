namespace Lavafall.Game.Tests.Scenarios;

/// Things that give way to quick taps, clicked at a steady pace from the moment in which the player can reach them.
public sealed class TapGameTests
{
    [Theory, InlineData(23, 3), InlineData(59, 4), InlineData(91, 5)]
    public void A_steady_hand_wins_half_its_pace_never_does_and_who_does_nothing_has_lost(int level, float clicksPerSecond)
    {
        Assert.InRange(Click(clicksPerSecond, atMost: 10).SecondsToFill, 4, 8);
        Assert.Equal(float.PositiveInfinity, Click(clicksPerSecond / 2, atMost: 90).SecondsToFill);
        Assert.Equal(ELevelState.LEVEL_LOSE, Click(0, atMost: 8).End);

        (float SecondsToFill, ELevelState End) Click(float perSecond, float atMost)
        {
            using var game = new TestGame(level);
            var driver = game.Driver;
            var thing = driver.Find<TapProgressObject>();
            var bar = BarOf(thing);
            var root = driver.Find<LevelRoot>();
            driver.RunUntil(() => !Pointer.IsInterfaceAt(GameDriver.ScreenPlace(thing.SceneObject)), "the curtain is open");
            var (start, clicks) = (Time.Now, 0);
            while (Time.Now - start is var passed && passed < atMost && root.State == ELevelState.LEVEL_PLAY)
            {
                if (clicks <= passed * perSecond && perSecond > 0)
                {
                    driver.Tap(thing.SceneObject);
                    clicks++;
                    if (bar.FillAmount >= 1) return (passed, root.State);
                }
                else driver.RunFrame();
            }
            return (float.PositiveInfinity, root.State);
        }
    }

    [Theory, InlineData(23), InlineData(59), InlineData(67), InlineData(91)]
    public void Begun_anew_or_left_in_the_middle_of_anything_nothing_stays_behind(int level)
    {
        using var game = new TestGame(level);           // fails at its end when something has
        var driver = game.Driver;
        foreach (var seconds in (float[])[2, 5.6f, 7.2f, 9]) BeginAnewAfter(seconds);
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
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
        game.Forgive("bookcase leans over nobody");
    }

    [Fact]
    public void The_bar_waits_while_a_popup_lies_over_the_board()
    {
        using var game = new TestGame(level: 23);
        game.Driver.Run(1);
        game.Tap("settings");
        var bar = BarOf(game.Driver.Find<TapProgressObject>());
        var before = bar.FillAmount;
        game.Driver.Run(10);
        Assert.InRange(before, 0.1f, 1);
        Assert.Equal(before, bar.FillAmount);
    }

    static void Fill(TestGame game)
    {
        var thing = game.Driver.Find<TapProgressObject>();
        game.Driver.Run(1);
        while (BarOf(thing).FillAmount < 1) game.Driver.Tap(thing.SceneObject);
    }

    static Image BarOf(TapProgressObject thing) =>
        thing.Transform.Parent!.Find("bar/frame/fill")!.SceneObject.GetComponent<Image>()!;
}
