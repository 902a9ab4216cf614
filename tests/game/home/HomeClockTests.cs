/*
 * Lets hours and days pass while the game stays open, and checks that badges, popups and pages
 * follow the clock. The constructor starts each test at eight in the evening with a new mission
 * and nothing open. Later moves the clock and then runs the game for three seconds, in which it
 * has to notice the change; a touch tells it that the player is there. Do runs an action inside
 * the game, and Close clears the popups. The tests share Calendar.Now, the saved data and the
 * assets with the game, so the order of setting, jumping and running matters.
 */
using System.Linq;
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;
using Orvane.UI;

namespace Lavafall.Game.Tests;

/// The game stays open, and things end meanwhile: home, its badges and the open popup show what is true now.
public sealed class HomeClockTests : IDisposable
{
    /// <summary>
    /// Four hours before midnight: a jump of 5 hours ends at one o'clock on the next day, and one
    /// of 24 at the same hour of it.
    /// </summary>
    static readonly DateTime evening = new(2027, 3, 1, 20, 0, 0);

    readonly TestGame game = new(saved: new()
    {
        ["current_level_index"] = "30", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
    });

    /// <summary>
    /// Field initialisers run from top to bottom, so the game exists by the time this asset is
    /// fetched.
    /// </summary>
    readonly MissionContainer missions = Content.Asset<MissionContainer>("missions");

    public HomeClockTests()
    {
        Calendar.Now = evening;
        // The mission begins at the evening set just before, so that its end can be reckoned from
        // there.
        Do(missions.ResetNewEvent);
        game.Driver.Run(1);
        Close();
        // Gives the game time to open what else is due, which the second Close then takes away.
        game.Driver.Run(3);
        Close();
    }

    public void Dispose() => game.Dispose();

    static PopupContainer Popups => PopupContainer.Main;

    void Do(Action action) => game.Driver.Game.AsGame(action);

    /// <summary>
    /// Pops as many popups as there are, without animation, and runs a moment so that the game
    /// takes note.
    /// </summary>
    void Close()
    {
        Do(() => Popups.Pop(playAnimation: false, Popups.Popups.Count));
        game.Driver.Run(0.1f);
    }

    /// <summary>
    /// With isHere the player touches the game after the jump and counts as present, so the page or
    /// popup that he has open stays and has to bring itself up to date. Without it a jump of a day
    /// counts as absence. With zero hours it only gives the badges time to follow a change of
    /// state.
    /// </summary>
    void Later(double hours, bool isHere = false)
    {
        Calendar.Now = Calendar.Now.AddHours(hours);
        if (isHere) game.Touch();
        game.Driver.Run(3);
    }

    /// <summary>
    /// The badge object is there in either case; only its enabled image tells that the button
    /// calls.
    /// </summary>
    bool Calls(string button) => game.Driver.Find(button).GetComponentInChildren<WaitingBadge>()!.GetComponent<Image>()!.Enabled;

    [Fact]
    public void Midnight_brings_the_next_gift_into_the_open_popup_and_its_badge()
    {
        game.Show("DailyRewardPopup");
        game.Tap("claim", thenWait: 2);
        Assert.False(IsThere());
        Assert.Empty(Popups.Popups);
        game.Show("DailyRewardPopup");
        // Five hours from eight in the evening pass midnight while the popup is open, with today's
        // gift already taken.
        Later(hours: 5);
        Assert.True(IsThere() && Calls("daily_gift_button"));
        // A mission that has just begun would be a reason to open something, yet after the claim
        // nothing may follow.
        Do(missions.ResetNewEvent);
        game.Tap("claim", thenWait: 3);
        // The first gift is 100 coins, as the test of the ended race shows, so 150 have come from
        // the second.
        Assert.Equal(250, UserData.GetCurrentCoin());
        Assert.Empty(Popups.Popups);                                    // the gift was the greeting of the new day

        bool IsThere() => game.Driver.Game.Scenes.FindObject("daily_gift_button") != null;
    }

    [Fact]
    public void The_gift_before_a_big_box_tells_of_the_box()
    {
        // Seven gifts on seven days in a row; the last jump leads to the eighth day.
        for (var day = 1; day <= 7; day++)
        {
            game.Show("DailyRewardPopup");
            game.Tap("claim", thenWait: 4);
            Later(hours: 24);
        }
        game.Show("DailyRewardPopup");
        Assert.Contains("8", game.Driver.Find("hint").GetComponent<Text>()!.Value);
    }

    [Fact]
    public void The_tower_calls_for_its_treasure_and_once_for_the_climb_after_it()
    {
        var tower = Content.Asset<ChessTowerContainer>("chess_tower");
        Do(() => tower.BeginFirstDay());
        Do(tower.InitData);
        // Level index 6 is still one short of the treasure, and 7 has reached it, so the badge has
        // to change between the two.
        tower.CurrentLevelIndex = 6;
        Later(hours: 0);
        Assert.False(Calls("tower_button"));
        tower.CurrentLevelIndex = 7;
        Later(hours: 0);
        Assert.True(Calls("tower_button"));
        Do(tower.Win);
        Later(hours: 0);
        Assert.False(Calls("tower_button"));
        Close();                                                        // his treasure has greeted him
        // A day later a new climb is possible. The badge calls for it until the player has opened
        // the tower once.
        Later(hours: 24);
        Assert.True(Calls("tower_button"));
        game.Show("ChessTowerPopup");
        Close();
        game.Driver.Run(1);
        Assert.False(Calls("tower_button"));
    }

    [Fact]
    public void A_climb_that_its_day_cuts_off_says_so_and_offers_another()
    {
        var tower = Content.Asset<ChessTowerContainer>("chess_tower");
        tower.SetFirstStartTimeDayByNowDay();
        tower.IsShowTutorial = true;
        Do(tower.InitData);
        tower.CurrentLevelIndex = tower.PreviousLevelIndex = 3;
        game.Show("ChessTowerPopup");
        // The player is present, so the popup stays open over the end of the day and has to turn
        // into the offer by itself.
        Later(hours: 24, isHere: true);
        Assert.True(game.Driver.Find("accept").ActiveInHierarchy);
        Assert.Contains("climbed: 3", game.Driver.Find("offer").Transform.Find("text")!.GetComponent<Text>()!.Value);
        Assert.False(tower.IsPLaying);
        Close();
        game.Driver.Run(1);
        // He has just seen the offer in the popup, so the button needn't call for it again.
        Assert.False(Calls("tower_button"));
    }

    [Fact]
    public void An_open_mission_gives_way_to_the_next_one()
    {
        // Writes the kind of mission straight into the saved data, as ResetNewEvent may have
        // chosen another, for which pins would not count.
        Data.Save(missions.Guid + "keyTypeMissionCurrent", ETypeMission.PullPin);
        Do(() => missions.AddTarget(ETypeMission.PullPin, 10));
        missions.IsShowInfo = true;
        game.Show("MissionPopup");
        // Eighty hours outlast the mission. The touch keeps its popup open, which now has to show
        // the title of the next one.
        Later(hours: 80, isHere: true);
        var popup = Assert.IsType<MissionPopup>(Assert.Single(Popups.Popups).Value);
        var texts = popup.SceneObject.GetComponentsInChildren<Text>().ConvertAll(text => text.Value);
        Assert.Contains(missions.MissionCurrentTitleText.Value, texts);
        Assert.Equal((true, 0), (missions.HasResult, UserData.GetCurrentCoin()));       // home tells and pays
        game.Tap("accept");
        Assert.Equal(missions.MaxLevel + 1, popup.SceneObject.GetComponentsInChildren<MissionItem>().Count);
    }

    [Fact]
    public void What_has_run_out_is_told_at_the_next_return_with_place_and_prize_and_the_gift_waits()
    {
        var race = Content.Asset<RaceContainer>("race");
        Do(race.Join);
        Data.Save(missions.Guid + "keyTypeMissionCurrent", ETypeMission.PullPin);
        // Fifteen pins reach three of the seven prizes, which the row below reports.
        missions.AddTarget(ETypeMission.PullPin, 15);
        game.Show("OutfitPage", thenWait: 2);
        Later(hours: 80, isHere: true);
        Assert.Empty(Popups.Popups);                                    // not over the wardrobe
        // Only when the wardrobe has closed may the news of what has ended come up over home.
        Do(() => PageHelper.Close(OutfitPage.Shown!.Transform));
        game.Driver.Run(3);
        var rows = Assert.IsType<EndedEventPopup>(Assert.Single(Popups.Popups).Value).SceneObject.GetComponentsInChildren<EndedEventRow>();
        Assert.Equal(["Race|You came in place 5 of 5.|+50", "Mission: pins|Prizes won: 3 of 7.\nThe next mission waits.|+130|+1"], rows.ConvertAll(row =>
            string.Join('|', row.SceneObject.GetComponentsInChildren<Text>().ConvertAll(text => text.Value))));
        // The race brings 50 coins, the mission 130 coins and a star. All of it is already paid
        // while the popup is still open.
        Assert.Equal((180, 1), (UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange()));
        game.Tap("close", thenWait: 3);
        // The counter on the screen has to show the same sum once the popup has gone.
        Assert.Equal("180", game.Driver.Find<CoinUpdater>().SceneObject.GetComponentInChildren<Text>()!.Value);
        Assert.Empty(Popups.Popups);
        // The gift didn't follow the popup at once; the next visit home brings it.
        Do(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.Run(3);
        Assert.IsType<DailyRewardPopup>(Assert.Single(Popups.Popups).Value);
        Assert.True(missions.IsStartEvent);
    }

    [Fact]
    public void One_tap_takes_the_gift_beside_what_has_ended_and_home_is_free()
    {
        Do(Content.Asset<RaceContainer>("race").Join);
        // Thirty hours from the evening lead to two o'clock in the night, two dates later. By then
        // the race is over and a gift is due.
        Later(hours: 30);
        game.Driver.Run(2);
        Assert.IsType<EndedEventPopup>(Assert.Single(Popups.Popups).Value);
        // Read while the popup is open, when the prize of the race is already paid. The 100 coins
        // that follow are the gift alone.
        var coins = UserData.GetCurrentCoin();
        game.Tap("claim", thenWait: 3);
        Assert.Empty(Popups.Popups);
        Assert.Equal(coins + 100, UserData.GetCurrentCoin());
        Assert.True(Content.Asset<DailyRewards>("daily_rewards").IsClaimedToday);
    }

    [Fact]
    public void The_kingdom_says_that_its_season_is_over_to_whoever_comes_to_look_for_his_points()
    {
        var season = Content.Asset<KingdomSeason>("kingdom_season");
        Do(season.Continue);
        UserData.AddPointKingdom(50);
        // No time is run between this jump and the tap, so it is the visit to the kingdom that
        // brings the news.
        Calendar.Now = season.End.AddHours(1);
        game.Tap("kingdom_tab");
        Assert.IsType<EndedEventPopup>(Assert.Single(Popups.Popups).Value);
    }

    [Fact]
    public void The_open_ranking_of_a_season_tells_its_end_and_goes_on_with_the_next()
    {
        var season = Content.Asset<KingdomSeason>("kingdom_season");
        UserData.SetCurrentName("Ada");
        Do(season.Continue);
        UserData.AddPointKingdom(50);
        game.Tap("kingdom_tab");
        // Without any rows the result is -1, which meets neither condition below, so an empty list
        // that is still loading can't pass for an answer.
        game.Tap("rank");
        int FewestPoints() => game.Driver.Find<VillageRankView>().SceneObject.GetComponentsInChildren<VillageRankElement>()
            .ConvertAll(row => int.Parse(row.SceneObject.Transform.Find("score")!.GetComponent<Text>()!.Value!)).DefaultIfEmpty(-1).Min();
        // It is fetched on other threads, which need real time.
        void RunUntilFewest(Func<int, bool> isSo) => Assert.True(SpinWait.SpinUntil(() =>
        {
            // One frame for each try lets the game take in what has been fetched. After thirty
            // seconds of real time the wait gives up and the test fails.
            game.Driver.RunFrame();
            return isSo(FewestPoints());
        }, TimeSpan.FromSeconds(30)));

        // The old ranking has to be there first, with points in each row, or the zeros of the new
        // season would prove nothing.
        RunUntilFewest(points => points > 0);
        Calendar.Now = season.End.AddSeconds(1);
        game.Touch();
        RunUntilFewest(points => points == 0);
        game.Driver.Run(1);
        // The ranking stays open beneath, so the news is the last popup and not the only one.
        Assert.IsType<EndedEventPopup>(Popups.Popups.Last().Value);
        game.Tap("continue", thenWait: 2);
        Assert.IsType<VillagePopup>(Assert.Single(Popups.Popups).Value);
    }

    [Fact]
    public void The_clock_of_a_new_mission_never_stands_at_zero()
    {
        var clock = game.Driver.Find("mission_bar").Transform.Find("time")!.GetComponent<Text>()!;
        var begin = missions.TimeStartDay;
        Calendar.Now = Calendar.Now.AddHours(80);
        // Stops once the new start time is there, and nothing more runs before the check. The text
        // therefore has to change together with the mission, not some time later.
        game.Driver.RunUntil(() => missions.TimeStartDay > begin, "the next mission begins");
        Assert.NotEqual("00:00", clock.Value);
    }

    /// One thing greets with each new day. What else is new has its badge.
    [Fact]
    public void After_the_greeting_nothing_opens_that_the_player_has_not_asked_for()
    {
        missions.IsShowInfo = false;                                    // he knows nothing of the one that ends
        Later(hours: 80);
        Assert.IsType<DailyRewardPopup>(Assert.Single(Popups.Popups).Value);
        game.Tap("claim", thenWait: 4);
        Assert.Empty(Popups.Popups);
        Assert.True(missions is { IsStartEvent: true, IsShowInfo: false });
        // Closing a popup that the player opened himself is a moment at which home could open
        // something more, but nothing may come.
        game.Show("PickerWheelPopup");
        Close();
        game.Driver.Run(3);
        Assert.Empty(Popups.Popups);
    }

    [Fact]
    public void The_wardrobe_calls_only_for_what_the_player_could_not_buy_when_he_was_there()
    {
        // Hides the method of the same name: this one asks the wardrobe itself and not a badge.
        static bool Calls() => Content.Asset<CharacterOutfitContainer>("outfits").HasNew;
        void Earn(int coins)
        {
            UserData.AddCoin(coins);
            TestGame.Raise("update_coin");
        }
        Earn(300);
        Assert.True(Calls());
        game.Show("OutfitPage", thenWait: 2);
        Do(() => PageHelper.Close(OutfitPage.Shown!.Transform));
        game.Driver.Run(1);
        Assert.False(Calls());
        // Now he has 600 coins, which buy more than the 300 of his last visit.
        Earn(300);
        Assert.True(Calls());
        game.Show("OutfitPage", thenWait: 2);
        Do(() => PageHelper.Close(OutfitPage.Shown!.Transform));
        // Leaves nothing, and the next line brings 300 again. He was there with 600, so nothing
        // within reach is new to him.
        UserData.MinusCoin(600);
        Earn(300);
        Assert.False(Calls());                                          // he has seen all that this buys
        Do(Content.Asset<OutfitUnitVariable>("explorer_hat").Unlock);
        Assert.True(Calls());                                           // but not that it is his
    }

    [Fact]
    public void The_wardrobe_opens_where_something_new_hangs_which_calls_until_then()
    {
        var wardrobe = Content.Asset<CharacterOutfitContainer>("outfits");
        // Opens the wardrobe, notes the kind of clothes it shows first, and closes it. Having been
        // shown, that kind is no longer new.
        OutfitType Visit()
        {
            game.Show("OutfitPage", thenWait: 2);
            var kind = OutfitPage.Shown!.View.currentOutfitType;
            Do(() => PageHelper.Close(OutfitPage.Shown!.Transform));
            game.Driver.Run(1);
            return kind;
        }
        Do(wardrobe.Find("royal_hat")!.Unlock);
        Assert.False(wardrobe.HasNew);                                  // his own
        Do(wardrobe.Find("winter_shirt")!.Unlock);
        Do(() => wardrobe.Give(wardrobe.Find("winter_shoes")!));        // on at once
        // The parts of a tuple are evaluated from left to right, so HasNew is read after the
        // visit. The shoes come first and the shirt still calls; after the second visit nothing
        // does, and the wardrobe opens at the hats.
        Assert.Equal((OutfitType.Shoe, true), (Visit(), wardrobe.HasNew));
        Assert.Equal((OutfitType.Shirt, false), (Visit(), wardrobe.HasNew));
        Assert.Equal(OutfitType.Hat, Visit());
    }

    [Fact]
    public void New_clothes_are_shown_over_home_in_nobody_s_way_and_one_tap_puts_them_on()
    {
        var wardrobe = Content.Asset<CharacterOutfitContainer>("outfits");
        // With these two on, a piece that is won is not put on by itself, so any change comes from
        // the tap on wear.
        foreach (var worn in (string[])["ski_shirt", "ski_hat"]) Do(() => wardrobe.Wear(wardrobe.Find(worn)!));
        void Win(string piece)
        {
            Do(() => wardrobe.Give(wardrobe.Find(piece)!));
            Do(() => WonOutfitShow.Open(wardrobe.Find(piece)!));
            game.Driver.Run(1);
        }
        Win("winter_shirt");
        game.Driver.Tap(game.Driver.Find<WonOutfitShow>().SceneObject.GetComponentInChildren<OutfitPicture>()!.SceneObject);
        game.Driver.Run(1);
        game.Tap("wear", thenWait: 2);                                  // that was beside it, and no answer
        Assert.Empty(game.Driver.Game.Scenes.FindAll<WonOutfitShow>());
        Win("winter_hat");
        // The shirt was put on by its tap. The hat has only been shown, so the old one is still
        // on.
        Assert.Equal(("winter_shirt", "ski_hat"), (wardrobe.Worn(OutfitType.Shirt)!.Name, wardrobe.Worn(OutfitType.Hat)!.Name));
        // The show lies over home without blocking it: this tap opens what it hits, and the show
        // goes.
        game.Tap("suitcase_button");
        Assert.IsType<LuckyWheelPopup>(Assert.Single(Popups.Popups).Value);
        Assert.Empty(game.Driver.Game.Scenes.FindAll<WonOutfitShow>());
    }

    /// Whatever waits for him then, and for a few days nobody has come.
    [Theory, InlineData("kingdom_page"), InlineData("LuckyWheelPopup"), InlineData("VillageChestOpenPopup"), InlineData("OutfitPage"),
        InlineData("AreaTaskPopup"), InlineData("DailyRewardPopup")]
    public void Who_has_left_the_game_open_on_any_page_is_at_home_after_one_tap(string left)
    {
        // A race that ends during the absence makes sure that there is news to come home to.
        Do(Content.Asset<RaceContainer>("race").Join);
        game.Show(left, thenWait: 2);
        // Three days without a touch, each run on its own, so the game meets each new day while
        // nobody is there.
        for (var day = 0; day < 3; day++) Later(hours: 24);
        Assert.IsType<EndedEventPopup>(Assert.Single(Popups.Popups).Value);
        game.Tap("claim", thenWait: 8);
        Assert.Empty(Popups.Popups);
        Assert.Null(OutfitPage.Shown);
        Assert.Equal("home", game.Driver.Find<MenuView>().CurrentPage);
    }

    /// A level that he still plays waits for him.
    [Theory, InlineData("win_level", true), InlineData("lose_level", true), InlineData(null, false)]
    public void Who_has_left_an_ended_level_open_is_at_home_and_has_his_coins(string? end, bool isAtHome)
    {
        Do(() => Content.Asset<ScriptableEventString>("change_scene").Raise("gameplay"));
        game.Driver.Run(2);
        // Read before the level ends, so that the difference below is only what the level itself
        // has paid.
        var coins = UserData.GetCurrentCoin();
        if (end != null) TestGame.Raise(end);
        game.Driver.Run(8);
        // Nobody touches the game for a day. An ended level then gives way to home, and a win
        // keeps its 100 coins; a level without an end stays open.
        Later(hours: 24);
        Assert.Equal(isAtHome, game.Driver.Game.Scenes.FindFirst<MenuController>() != null);
        Assert.Equal(end == "win_level" ? 100 : 0, UserData.GetCurrentCoin() - coins);
    }

    [Fact]
    public void Who_has_been_away_for_some_minutes_finds_his_page_also_after_midnight()
    {
        // This is 23:48, and 0.4 hours later it is 00:12. A new day has begun, but 24 minutes are
        // too short an absence to lead him home.
        Calendar.Now = evening.Date.AddHours(23.8);
        game.Tap("kingdom_tab");
        Close();
        Later(hours: 0.4);
        Assert.Equal("kingdom_page", game.Driver.Find<MenuView>().CurrentPage);
        Assert.Empty(Popups.Popups);
    }

    /// Its counters lie over those of home.
    [Fact]
    public void What_hangs_at_home_opens_there()
    {
        game.Tap("kingdom_tab");
        // The popup belongs to home, so showing it has to leave the kingdom page first.
        game.Show("AchievementPopup");
        Assert.Equal("home", game.Driver.Find<MenuView>().CurrentPage);
    }

    [Fact]
    public void Nobody_buys_lives_that_have_come_back()
    {
        Content.Asset<IntVariable>("life_number").Value = 2;
        game.Show("LifeShopPopup");
        // Within three hours the lives have come back, so the shop has to close by itself.
        Later(hours: 3);
        Assert.Empty(Popups.Popups);
    }
}
