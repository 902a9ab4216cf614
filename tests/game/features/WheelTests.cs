/*
 * Tests the wheel on two levels: its assets alone, for the odds and the free clock, and the popup
 * in a running game, for taps, prizes and badges. The saved number of spins decides which wheel is
 * offered: with six the super wheel is ready, whatever the free clock says, and below that the
 * clock decides whether a spin is free. Home builds such a save and Open shows the popup. Purse is
 * read before and after a spin, and again in a second game begun from the first one's disk.
 */
namespace Lavafall.Game.Tests;

/// The wheel of fortune: fair, free every six hours, and it gives what stands under its pointer, once.
public sealed class WheelTests
{
    static Dictionary<string, string> Home(int spins = 0) =>
        new() { ["current_level_index"] = "11", ["keyNumSpin"] = $"{spins}" };

    static void Open(TestGame game)
    {
        game.Driver.Run(1);
        game.Show("PickerWheelPopup");
    }

    /// <summary>
    /// Read anew at each use, so a value kept earlier stays as it was and can be compared with the
    /// purse of now.
    /// </summary>
    static int[] Purse => [UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange(), UserData.GetCurrentBomb(),
        UserData.GetCurrentShield()];

    [Theory]
    [InlineData("wheel_odds")]
    [InlineData("super_wheel_odds")]
    [InlineData("wheel_odds_before_kingdom")]
    public void Each_piece_comes_as_often_as_it_says_and_stands_under_the_pointer(string name)
    {
        using var game = new TestGame(scene: "loading");
        var wheel = Content.Asset<PickerWheelPieces>(name);
        var counts = new int[wheel.wheelPieces.Length];
        const int draws = 20_000;
        for (var i = 0; i < draws; i++)
        {
            var piece = wheel.GetRandomPieceIndex();
            counts[piece]++;
            // The angle may fall anywhere within its piece but must round back to it. If a piece
            // took 45 degrees, an angle of 100 would give 2.2 and so piece 2.
            Assert.Equal(piece, (int)MathF.Round(wheel.GetRandomAngle(piece) / wheel.PieceAngle));
        }
        for (var i = 0; i < counts.Length; i++)
            Assert.Equal(wheel.wheelPieces[i].Chance, 100f * counts[i] / draws, 1f);
    }

    /// The list of goals sends nobody there in vain.
    [Theory, InlineData(0, 6), InlineData(6, 0)]
    public void Its_goal_says_when_the_wheel_turns_for_nothing_again(int spins, int hours)
    {
        using var game = new TestGame(saved: Home(spins));
        var goal = Content.Asset<AchievementTaskSO>("achievement_spin");
        Assert.Equal(0, goal.gives!.HoursLeft);
        Content.Asset<FreeClock>("free_spin").Restart();
        // The clock has just been restarted, so the plain wheel needs six hours. With six spins
        // the answer is still 0, because the super wheel is ready.
        Assert.Equal((hours, true), (goal.gives.HoursLeft, goal.gives.IsForAd));
    }

    [Theory]
    [InlineData(0, "spin", 1)]
    [InlineData(6, "spin_super", 0)]
    public void A_spin_is_paid_and_gives_once_also_when_the_game_ends_while_it_turns(int spins, string button, int then)
    {
        int[] won;
        Dictionary<string, string> saved;
        using (var game = new TestGame(saved: Home(spins)))
        {
            Open(game);
            var before = Purse;
            game.Driver.Tap(game.Driver.Find(button));
            game.Driver.Run(1);
            // After one second the wheel still turns and nothing has been given, so the state on
            // disk is one with a spin under way.
            Assert.Equal(before, Purse);
            saved = game.OnDisk();
            game.Driver.Run(5);
            won = Purse;
            Assert.NotEqual(before, won);
        }
        using var next = new TestGame(saved: saved);
        next.Driver.Run(1);
        // The second game gives the prize by itself at its start, and it must be the same one that
        // the first game's wheel came to.
        Assert.Equal(won, Purse);
        // The spin is counted once: 0 becomes 1, and the super spin takes 6 back to 0. The default
        // of -1 would show that nothing was saved.
        Assert.Equal(then, Data.Load("keyNumSpin", -1));
    }

    /// The super wheel never does, and nothing there promises it.
    [Theory, InlineData(17, 0, false), InlineData(17, 6, false), InlineData(18, 0, true), InlineData(18, 6, false)]
    public void It_gives_bombs_and_shields_only_to_who_has_a_kingdom(int level, int spins, bool gives)
    {
        using var game = new TestGame(saved: new()
        {
            ["current_level_index"] = $"{level - 1}", ["keyNumSpin"] = $"{spins}", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        });
        Open(game);
        var pieces = game.Driver.Find<PickerWheelSpin>().SceneObject.GetComponentsInChildren<PickerWheelItem>();
        Assert.Equal(gives, pieces.Exists(piece => piece.Icon.GetComponent<Image>()!.Sprite!.Name is "ui/bomb" or "ui/shield"));
        // The list of prizes may be missing altogether, and the comparison with true counts that
        // as not promised.
        Assert.Equal(gives, game.Driver.Game.Scenes.FindObject("prizes")?.Transform.Find("bombs")!.SceneObject.ActiveSelf == true);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void The_super_wheel_calls_also_while_the_other_one_waits(int spins, bool calls)
    {
        using var game = new TestGame(saved: Home(spins));
        // With the free spin used up, a badge can only come from the super wheel.
        Content.Asset<FreeClock>("free_spin").Restart();
        game.Driver.Run(2);
        Assert.Equal(calls, game.Driver.Find("wheel_button").Transform.Find("name/badge")!.SceneObject.ActiveSelf);
    }

    [Fact]
    public void What_is_free_comes_after_its_wait_also_when_the_clock_was_set_back()
    {
        using var game = new TestGame(scene: "loading");
        var clock = Content.Asset<FreeClock>("free_spin");
        var noon = new DateTime(2027, 3, 1, 12, 0, 0);
        Calendar.Now = noon;
        Assert.True(clock.IsFree);
        clock.Restart();
        Calendar.Now = noon.AddHours(5.9);
        Assert.False(clock.IsFree);
        Calendar.Now = noon.AddHours(6);
        Assert.True(clock.IsFree);
        Calendar.Now = noon.AddYears(-1);
        // The restart now lies a year ahead, yet the wait is six hours and not a year. It runs
        // from the earlier time on, so it is over 6.01 hours later.
        Assert.Equal(6, clock.Left.TotalHours, 0.01);
        Calendar.Now = noon.AddYears(-1).AddHours(6.01);
        Assert.True(clock.IsFree);
    }
}
