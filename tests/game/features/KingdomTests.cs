/*
 * Plays through the kingdom: building villages, throwing bombs, being raided, the daily chest and
 * the season. Home makes a save with a chosen number of missing building steps, Start runs a game
 * from it until home stands, and Do carries out calls inside that game. Time is the static
 * Calendar, which tests set before they call a system that looks at it. Where something is paid,
 * tests often copy the save right after the payment and start a second game from it, to show that
 * nothing is lost or given twice.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

/// Villages, attacks, raids, the chest of the day and the season. Whatever costs something is paid and given in one step.
public sealed class KingdomTests
{
    static readonly DateTime noon = new(2027, 3, 10, 12, 0, 0);
    static readonly string[] buildings = ["hall", "mill", "tower", "statue", "house"];

    /// A player who knows the kingdom. So many steps of the first village are missing.
    static Dictionary<string, string> Home(int coins = 0, int missing = 15)
    {
        var saved = new Dictionary<string, string>
        {
            ["current_level_index"] = "17", ["user_current_coin"] = $"{coins}", ["IS_SHOW_TUTORIAL_DECOR"] = "true",
            ["IS_SHOW_TUTORIAL_KINGDOM"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM_ATTACK"] = "true",
        };
        foreach (var building in buildings)
        {
            // Takes the missing steps from the first buildings, at most three from each. With 1
            // missing, only the hall stands at 2; with 14, the first four are at 0 and the house
            // at 1; with 15, nothing is built.
            var left = int.Min(missing, 3);
            missing -= left;
            saved[$"meadow_{building}Level"] = $"{3 - left}";
        }
        return saved;
    }

    static TestGame Start(Dictionary<string, string> saved)
    {
        var game = new TestGame(saved: saved);
        game.Driver.Run(1);
        return game;
    }

    static PopupContainer Popups => PopupContainer.Main;

    static KingdomContainer Kingdom => Content.Asset<KingdomContainer>("kingdom");

    static void Do(TestGame game, Action action) => game.Driver.Game.AsGame(action);

    /// As with two fingers.
    [Fact]
    public void Two_buttons_at_once_open_one_popup()
    {
        using var game = Start(Home());
        game.Tap("kingdom_tab");
        // Both buttons are fetched first and clicked within one call, so no frame runs between the
        // clicks in which the first popup could cover the second button.
        var (news, build) = (game.Driver.Find("news").GetComponent<Button>()!, game.Driver.Find("build").GetComponent<Button>()!);
        Do(game, () => { news.Click(); build.Click(); });
        game.Driver.Run(1);
        Assert.Single(Popups.Popups);
    }

    [Fact]
    public void Who_came_from_home_to_build_is_back_there_when_he_closes_the_village()
    {
        using var game = Start(Home());
        // Enters the village by the way that leads from home, not by the kingdom tab; closing has
        // to remember that.
        Do(game, Content.Asset<AfterRooms>("after_rooms").Go);
        game.Driver.Run(2);
        Do(game, Assert.IsType<VillagePopup>(Assert.Single(Popups.Popups).Value).View.CloseByPlayer);
        game.Driver.Run(2);
        Assert.Equal("home", game.Driver.Find<MenuView>().CurrentPage);
    }

    [Fact]
    public void The_last_building_brings_a_chest_once_and_the_next_village_also_when_the_game_ends_between()
    {
        Dictionary<string, string> saved;
        using (var game = Start(Home(coins: 1000, missing: 1)))
        {
            game.Tap("kingdom_tab");
            game.Tap("build");
            var price = game.Driver.Find<CurrencyButtonStatus>().GetComponent<Button>()!;
            // The second click comes before a frame has run. The step costs 600, so 400 coins show
            // that it was paid once.
            Do(game, () => { price.Click(); price.Click(); });
            Assert.Equal(400, UserData.GetCurrentCoin());
            // At this moment the step is paid and built, but the chest hasn't been opened. The
            // second game starts from here.
            saved = game.OnDisk();
            Assert.Equal(("400", "3"), (saved["user_current_coin"], saved["meadow_hallLevel"]));
            game.Driver.Run(4);
            Assert.Single(Popups.Popups);                       // to be admired
            game.Tap("celebration", thenWait: 7);               // the chest opens and leaves by itself
            Assert.Empty(Popups.Popups);
            // The chest's 1000 coins come on top of the 400, and the player moves on to the
            // village with index 1.
            Assert.Equal((1, 1400), (Kingdom.CurrentVillageIndex, UserData.GetCurrentCoin()));
        }
        using (var game = Start(saved))
        {
            game.Driver.Run(6);
            game.Tap("kingdom_tab");
            // The game started from the early save has to make up for the chest and the move by
            // itself, with the same result as if it had gone on.
            Assert.Equal((1, 1400), (Kingdom.CurrentVillageIndex, UserData.GetCurrentCoin()));
            // No chest may be left, or the next start would give it again.
            Assert.Null(Content.Asset<ChestRewardDataSO>("chest_reward_data").Next);
        }
    }

    /// Whoever builds on taps on, and nobody builds with a double tap what he hasn't seen.
    [Theory, InlineData(0.3f, 1), InlineData(0.8f, 3)]
    public void Each_tap_builds_unless_it_comes_in_haste(float pause, int built)
    {
        using var game = Start(Home(coins: 5000));
        game.Tap("kingdom_tab");
        game.Tap("build", thenWait: 2);
        var price = game.Driver.Find<CurrencyButtonStatus>().SceneObject;
        // The place is remembered rather than the button, as a finger stays where it is. With 0.3
        // seconds between taps the second and third build nothing; with 0.8 each of the three
        // builds.
        var place = price.Transform.Position2D;
        for (var tap = 0; tap < 3; tap++)
        {
            game.Driver.Tap(place);
            game.Driver.Run(pause);
        }
        Assert.Equal(built, Kingdom.CurrentVillageData.ListBuilding.Sum(building => building.Level));
    }

    [Fact]
    public void Who_leaves_a_complete_village_at_once_finds_the_next_one_open()
    {
        using var game = Start(Home(coins: 1000, missing: 1));
        game.Tap("kingdom_tab");
        game.Tap("build");
        Do(game, game.Driver.Find<CurrencyButtonStatus>().GetComponent<Button>()!.Click);
        // Closes the village right after the last step, without waiting for the celebration. The
        // chest must come all the same, and the next village must be open behind it.
        game.Tap("close", thenWait: 2);
        Assert.IsType<ChestRewardPopup>(Assert.Single(Popups.Popups).Value);
        var next = Array.Find(game.Driver.Game.Scenes.FindAll<VillageItem>().ToArray(), item => item.Name == "village 2")!;
        Assert.True(next.buttonClick.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_bomb_breaks_a_shield_or_ruins_a_building_and_is_paid_at_once()
    {
        using var game = Start(Home());
        var attack = Content.Asset<VillageAttack>("village_attack");
        var neighbour = attack.FindNeighbour();
        Assert.Equal(0, neighbour.Shields);                          // the first bomb of all hits
        var met = attack.Neighbour;
        Assert.Same(met, attack.Neighbour);                          // going away finds no easier one
        Calendar.Now = Calendar.Now.AddDays(1);
        // The neighbour stays the same for the day, and the next day brings another.
        Assert.NotSame(met, attack.Neighbour);
        // With one attack on record, the rule for the first bomb no longer applies and neighbours
        // may have shields. The final count of 4 includes this one.
        Content.Asset<AchievementTaskSO>("achievement_attack_kingdom").AddTarget(1);
        // Draws again until a neighbour has two shields, which the sequence below needs.
        do neighbour = attack.FindNeighbour();
        while (neighbour.Shields != 2);
        // Two bombs break the shields and the third hits building 2. Throwing at it again does
        // nothing and costs nothing. Buildings 3 and 4 take the last two bombs, so the final throw
        // does nothing although building 0 still stands. Three hits give 3 × 30 = 90 points.
        Assert.Equal([VillageThrow.Blocked, VillageThrow.Blocked, VillageThrow.Hit, VillageThrow.None, VillageThrow.Hit,
                VillageThrow.Hit, VillageThrow.None],
            Array.ConvertAll([0, 1, 2, 2, 3, 4, 0], building => attack.Throw(neighbour, building)));
        Assert.Equal((0, 90, 4), (UserData.GetCurrentBomb(), UserData.GetCurrentPointKingdom(),
            Content.Asset<AchievementTaskSO>("achievement_attack_kingdom").CurrentCount));
        Assert.Equal(("0", "90"), (game.OnDisk()["user_current_bomb"], game.OnDisk()["user_current_point_kingdom"]));
    }

    /// They have come just now, and he hasn't read of them.
    static void LetCome(TestGame game, params VillageRaid[] raids) => Do(game, () =>
    {
        // Writes the list into the saved data directly, which replaces earlier raids. The second
        // key marks them as unread; without it they would not count as news.
        Data.Save("village_raidsraids", new List<VillageRaid>(raids));
        Data.Save("village_raidshasNews", true);
    });

    /// <summary>
    /// A raid that takes no points is one that a shield has blocked.
    /// </summary>
    static VillageRaid Raid(string name, int taken) => new(Calendar.Now, name, 2, IsBlocked: taken == 0, taken);

    [Fact]
    public void News_lead_to_whoever_came_until_he_has_been_paid_back()
    {
        using var game = Start(Home());
        LetCome(game, Raid("Esra", 20), Raid("Tom", 0));
        Assert.Equal([true, true], Lit());
        // The second row is Tom's, in the order in which the raids were passed in. A blocked raid
        // can be paid back just like one that took points.
        game.Driver.Tap(game.Driver.Game.Scenes.FindAll<VillageNewsRow>()[1].Transform.Find("strike")!.SceneObject);
        game.Driver.Run(1);
        var attack = Content.Asset<VillageAttack>("village_attack");
        Assert.Equal("Tom", attack.Neighbour.Name);
        Assert.True(game.Driver.Find<VillageAttackView>().IsActiveAndEnabled);
        Do(game, () => Assert.Equal(VillageThrow.Hit, attack.Throw(attack.Neighbour, 0)));
        // The attack has to be closed first, because Lit reaches the news through the kingdom
        // page.
        Do(game, () => Popups.Pop(playAnimation: false));
        Assert.Equal([true, false], Lit());

        bool[] Lit()
        {
            game.Tap("kingdom_tab", thenWait: 2);
            game.Tap("news");
            return [.. game.Driver.Game.Scenes.FindAll<VillageNewsRow>().Select(row => row.Transform.Find("strike")!.SceneObject.ActiveSelf)];
        }
    }

    [Fact]
    public void News_say_how_long_ago_somebody_came()
    {
        using var game = Start(Home());
        VillageRaid Before(TimeSpan age, bool isRevenge = false) => Raid("Tom", 0) with { Time = Calendar.Now - age, IsRevenge = isRevenge };
        // Ages are rounded down but never below a minute: no time at all reads 1 min, 59:30 reads
        // 59 min, 23:59 reads 23 h and 50 hours read 2 d.
        LetCome(game, Before(TimeSpan.Zero), Before(new(0, 59, 30)), Before(new(23, 59, 0), isRevenge: true), Before(new(50, 0, 0)));
        game.Tap("kingdom_tab", thenWait: 2);
        game.Tap("news");
        Assert.Equal(["1 min ago", "59 min ago", "Revenge!\n23 h ago", "2 d ago"], game.Driver.Game.Scenes.FindAll<VillageNewsRow>()
            .Select(row => row.Transform.Find("time")!.GetComponent<Text>()!.Value));
    }

    [Fact]
    public void Home_counts_also_the_raids_for_which_it_has_no_room()
    {
        using var game = Start(Home());
        LetCome(game, Raid("Esra", 20), Raid("Tom", 0), Raid("Asha", 15), Raid("Farah", 20));
        game.Show("EndedEventPopup", thenWait: 1);
        Assert.Equal(2, game.Driver.Game.Scenes.FindAll<VillageNewsRow>().Count);
        // The sum covers the two rows that are shown as well: 20 + 0 + 15 + 20 = 55.
        Assert.Equal("And 2 more. Points lost in all: 55", game.Driver.Find("more raids").GetComponent<Text>()!.Value);
    }

    /// Beside the gift it costs no tap; later the kingdom's badge calls until he has read of it.
    [Theory, InlineData(false), InlineData(true)]
    public void Home_tells_also_what_a_shield_has_stopped(bool isGiftTaken)
    {
        using var game = Start(Home());
        var badge = game.Driver.Find("kingdom_tab").GetComponentInChildren<WaitingBadge>()!.GetComponent<Image>()!;
        if (isGiftTaken) Do(game, () => Content.Asset<DailyRewards>("daily_rewards").Claim(1));
        // The chest of the day would light the badge by itself. Once it is opened, only the raid
        // can do so.
        Do(game, () => Content.Asset<VillageChest>("village_chest").Open());
        game.Driver.Run(2);
        Assert.False(badge.Enabled);
        LetCome(game, Raid("Tom", 0));
        game.Driver.Run(2);
        // A blocked raid is news for home only while the gift is still to be taken; the badge
        // lights in both cases. Reading the raids puts out both.
        Assert.Equal((!isGiftTaken, true), (Content.Asset<EndedNews>("news_ended").IsDue, badge.Enabled));
        Do(game, Content.Asset<VillageAttackSystem>("village_raids").NoteRead);
        game.Driver.Run(2);
        Assert.Equal((false, false), (Content.Asset<EndedNews>("news_ended").IsDue, badge.Enabled));
    }

    [Fact]
    public void Who_has_taken_points_is_told_at_home_once_and_a_tap_strikes_back()
    {
        var saved = Home(missing: 14);
        // Without a shield, and with points to lose, the raids will take something.
        saved["user_current_shield"] = "0";
        saved["user_current_point_kingdom"] = "50";
        using var game = Start(saved);
        var raids = Content.Asset<VillageAttackSystem>("village_raids");
        // Five minutes before the end of 12 March, so that the day's raids have come when the
        // player returns to home.
        Calendar.Now = noon.Date.AddDays(3).AddMinutes(-5);
        game.Driver.Game.AsGame(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
        game.Driver.RunUntil(() => game.Driver.Game.Scenes.FindFirst<VillageNewsRow>() != null, "home tells who came by", 8);
        game.Driver.Run(1);
        game.Tap("strike", thenWait: 3);
        // Striking back from home counts as having read the news.
        Assert.Empty(raids.News);
        Assert.Contains(raids.Raids, raid => raid.Name == Content.Asset<VillageAttack>("village_attack").Neighbour.Name);
        Assert.True(game.Driver.Find<VillageAttackView>().IsActiveAndEnabled);
        // The gift that lay beside it waits at home, once
        Close();
        // Nothing may open over the kingdom page. The gift waits until the player is at home, and
        // once closed it doesn't return.
        Assert.Empty(PopupContainer.Main.Popups);
        game.Tap("castle_tab", thenWait: 4);
        Assert.IsType<DailyRewardPopup>(Assert.Single(PopupContainer.Main.Popups).Value);
        Close();
        Assert.Empty(PopupContainer.Main.Popups);

        void Close()
        {
            game.Driver.Game.AsGame(() => PopupContainer.Main.Pop(playAnimation: true));
            game.Driver.Run(3);
        }
    }

    [Fact]
    public void Everybody_stays_where_he_lives_and_two_villages_after_each_other_never_look_the_same()
    {
        using var game = Start(Home());
        var attack = Content.Asset<VillageAttack>("village_attack");
        Do(game, Content.Asset<KingdomSeason>("kingdom_season").Continue);
        var homes = new Dictionary<string, VillageData>();
        VillageData? last = null;
        for (var i = 0; i < 20; i++)
        {
            Calendar.Now = Calendar.Now.AddDays(1);
            var neighbour = attack.Neighbour;
            Assert.NotSame(last, neighbour.Village);
            last = neighbour.Village;
            // Keeps the first village seen for a name; the next line then compares each later
            // meeting with it.
            homes.TryAdd(neighbour.Name, last);
            Assert.Same(homes[neighbour.Name], last);
        }
        // At least one neighbour must come twice in the 20 days, otherwise the comparison of homes
        // would have tested nothing.
        Assert.InRange(homes.Count, 2, 19);
    }

    [Fact]
    public void A_rival_loses_what_a_bomb_has_hit_and_comes_back_for_it()
    {
        var saved = Home(missing: 14);
        saved["user_current_shield"] = "0";
        using var game = Start(saved);
        var (season, attack, raids) = (Content.Asset<KingdomSeason>("kingdom_season"), Content.Asset<VillageAttack>("village_attack"),
            Content.Asset<VillageAttackSystem>("village_raids"));
        Calendar.Now = noon;
        Do(game, season.Continue);
        UserData.AddPointKingdom(500);
        // Brings the raids up to this moment before the bomb falls, so that those found later can
        // be told from the earlier ones.
        Do(game, raids.CheckBeingAttacked);
        var neighbour = attack.FindNeighbour();
        int Points() => season.CurrentRivals().Find(rival => rival.CalledBy == neighbour.Name)!.Points;
        var before = Points();
        Assert.Equal(VillageThrow.Hit, attack.Throw(neighbour, 0));
        // The rival loses the same 30 points that the hit brings the player.
        Assert.Equal(before - 30, Points());
        var known = raids.Raids.Count;
        Calendar.Now = noon.Date.AddDays(2).AddSeconds(-1);
        Do(game, raids.CheckBeingAttacked);
        // The newest raid stands first. Counting the known ones from the end and going one further
        // gives the first raid after the hit: with 2 known, the third from the end.
        var next = raids.Raids[^(known + 1)];
        Assert.Equal((neighbour.Name, true, 20), (next.Name, next.IsRevenge, next.PointsTaken));
        Assert.False(raids.Raids[0].IsRevenge);                      // they are even
    }

    [Fact]
    public void What_the_player_builds_changes_no_other_village()
    {
        using var game = Start(Home(missing: 14));
        var neighbour = Content.Asset<VillageAttack>("village_attack").FindNeighbour();
        // One building is ruined and the other left standing, so both looks are compared after the
        // player has finished his own village.
        neighbour.Hit(0);
        var before = Array.ConvertAll([0, 1], neighbour.LookOf);
        foreach (var building in buildings) Data.Save($"meadow_{building}Level", 3);
        Assert.Equal(before, Array.ConvertAll([0, 1], neighbour.LookOf));
    }

    [Fact]
    public void Raids_come_twice_a_day_never_for_days_gone_by_and_never_twice()
    {
        using var game = Start(Home(missing: 15));
        var raids = Content.Asset<VillageAttackSystem>("village_raids");
        UserData.AddPointKingdom(1000);
        int Points() => UserData.GetCurrentPointKingdom();
        void At(DateTime time)
        {
            Calendar.Now = time;
            Do(game, raids.CheckBeingAttacked);
        }
        At(noon);
        Assert.Empty(raids.Raids);                                  // nothing stands yet
        Data.Save("meadow_hallLevel", 1);
        At(noon.Date.AddDays(1).AddSeconds(-1));
        Assert.Empty(raids.Raids);                                  // and when it was built, the day was over
        // More than a week passes at once, yet only the two raids of the last day come. The older
        // one, second in the list, was stopped by the shield; the newer took 20 of the 1000
        // points.
        At(noon.Date.AddDays(9).AddSeconds(-1));
        Assert.Equal([false, true], raids.Raids.ConvertAll(raid => raid.IsBlocked));
        Assert.All(raids.Raids, raid => Assert.Equal(noon.Date.AddDays(8), raid.Time.Date));
        Assert.Equal((980, 0), (Points(), UserData.GetCurrentShield()));
        At(noon.Date);                                              // the clock was set back
        At(noon.Date.AddDays(1).AddSeconds(-1));
        Assert.Equal(980, Points());
        // Fourteen days with two raids of 20 points take 560 from the 980. Thirty raids have come
        // by then, of which the list keeps 20.
        for (var day = 1; day < 15; day++) At(noon.Date.AddDays(day + 1).AddSeconds(-1));
        Assert.Equal((420, 20), (Points(), raids.Raids.Count));
    }

    [Fact]
    public void Who_plays_at_night_finds_the_raids_of_the_day_before()
    {
        using var game = Start(Home(missing: 14));
        var raids = Content.Asset<VillageAttackSystem>("village_raids");
        for (var day = 0; day < 6; day++)
        {
            // One minute past midnight the new day has hardly begun, so each visit finds the two
            // raids of the day before: 6 × 2 = 12, with no time occurring twice.
            Calendar.Now = noon.Date.AddDays(day).AddMinutes(1);
            Do(game, raids.CheckBeingAttacked);
        }
        Assert.Equal(12, raids.Raids.Count);
        Assert.Equal(raids.Raids.Count, new HashSet<DateTime>(raids.Raids.ConvertAll(raid => raid.Time)).Count);
    }

    [Fact]
    public void The_chest_of_the_day_gives_once_also_when_the_game_ends_while_it_opens()
    {
        Dictionary<string, string> saved;
        using (var game = Start(Home()))
        {
            game.Tap("kingdom_tab");
            game.Tap("chest");
            // No time passes after the tap: the running game still shows no coins, but the save
            // must already hold the reward.
            game.Tap("open", thenWait: 0);
            Assert.Equal(0, UserData.GetCurrentCoin());
            saved = game.OnDisk();
        }
        using (Start(saved))
        {
            // The second game pays out at its start what the first had saved and not shown.
            Assert.Equal((50, 8), (UserData.GetCurrentCoin(), UserData.GetCurrentBomb()));
            var chest = Content.Asset<VillageChest>("village_chest");
            var today = Calendar.Now;
            Assert.Empty(chest.Open());
            // Setting the clock back doesn't open the chest again; only the day after the last
            // opening does.
            Calendar.Now = today.AddDays(-3);
            Assert.Empty(chest.Open());
            Calendar.Now = today.AddDays(1);
            Assert.Equal(2, chest.Open().Length);
        }
    }

    /// In order: the day, the end that the service has told ("" without an answer), and whether points begin anew. On the last
    /// line the clock was set back.
    [Fact]
    public void A_season_takes_the_points_once()
    {
        using var game = Start(Home());
        var season = Content.Asset<KingdomSeason>("kingdom_season");
        var end = Content.Asset<StringVariable>("remote_config_kingdom_end_time");
        // Without an answer the season lasts until the first of the next month. A new end from the
        // service starts a new season, an unreadable one changes nothing, and on day 11 the end
        // given lies in the past, so the month's end applies while the points stay. Day 30 is 9
        // April and begins the next season.
        foreach (var (day, answer, begins, until) in ((int, string, bool, string)[])
            [(0, "", true, "2027-04-01"), (1, "", false, "2027-04-01"), (2, "2027-03-20", true, "2027-03-20"),
             (3, "", false, "2027-03-20"), (4, "soon", false, "2027-03-20"), (11, "2027-03-20", false, "2027-04-01"),
             (30, "", true, "2027-05-01"), (20, "", false, "2027-05-01")])
        {
            (Calendar.Now, end.Value) = (noon.AddDays(day), answer);
            // Brings the points to exactly 50 before each step, so that 0 afterwards can only mean
            // a new season.
            UserData.ResetPointKingdom();
            UserData.AddPointKingdom(50);
            season.Continue();
            // The day stands on both sides so that a failure tells which step it was.
            Assert.Equal((day, begins ? 0 : 50, DateTime.Parse(until)), (day, UserData.GetCurrentPointKingdom(), season.End));
        }
        var told = Content.Asset<EndedEvents>("ended_events_waiting").Take(1)[0];
        Assert.Equal((EndedKind.Season, 20), (told.Kind, told.Of));
    }

    [Theory]
    [InlineData("2027-03-24 12:00", "2027-04-01")]
    [InlineData("2027-03-31 18:00", "2027-05-01")]
    public void Nobodys_first_season_ends_within_the_week(string begins, string ends)
    {
        using var game = Start(Home());
        Calendar.Now = DateTime.Parse(begins);
        var season = Content.Asset<KingdomSeason>("kingdom_season");
        season.Continue();
        // The second call an hour later must keep the end that the first one chose. From 24 March
        // at noon the month's end is more than seven days away and stands; from 31 March it is
        // only hours away, so the season runs a month longer.
        Calendar.Now = Calendar.Now.AddHours(1);
        season.Continue();
        Assert.Equal(DateTime.Parse(ends), season.End);
    }

    [Fact]
    public void Rivals_grow_and_the_player_has_his_place_among_them()
    {
        using var game = Start(Home());
        Calendar.Now = noon;
        var season = Content.Asset<KingdomSeason>("kingdom_season");
        season.Continue();
        // They began with the month. Without points he has no place yet, and sees himself first.
        var standings = Content.Asset<VillageStandings>("village_standings");
        // Rank 0 means no place; the rivals' ranks begin at 1.
        Assert.Equal([(0, true), (1, false), (2, false)], standings.OfRivals()[..3].ConvertAll(rank => (rank.Rank, rank.IsYou)));
        // In the last second of the season the rivals have had their full time to grow. With
        // 10,000 points the player still leads the 20 places, and even the last rival has some.
        Calendar.Now = season.End.AddSeconds(-1);
        UserData.AddPointKingdom(10_000);
        var ranks = standings.OfRivals();
        Assert.Equal(20, ranks.Count);
        Assert.True(ranks[0].IsYou && ranks[1].Points > ranks[19].Points && ranks[19].Points > 0);
    }

    [Fact]
    public void Guides_wait_until_the_page_rests_and_come_one_after_the_other()
    {
        var saved = Home(coins: 1000);
        // Removing the two marks makes both guides due, first the one for building and then the
        // one for attacking.
        saved.Remove("IS_SHOW_TUTORIAL_KINGDOM");
        saved.Remove("IS_SHOW_TUTORIAL_KINGDOM_ATTACK");
        using var game = Start(saved);
        // Looked up anew at each call, so that it finds the guide as the page has it at that
        // moment.
        ButtonTutorial Guide() => game.Driver.Find<MenuKingdomView>().SceneObject.GetComponentInChildren<ButtonTutorial>()!;
        game.Tap("kingdom_tab");
        game.Driver.Run(0.5f);
        Assert.False(Guide().IsShown);                          // first the rules
        game.Tap("understood");
        Assert.True(Guide().IsShown);
        game.Tap("build");
        Assert.False(Guide().IsShown);
        var price = game.Driver.Find<CurrencyButtonStatus>().GetComponent<Button>()!;
        Do(game, price.Click);
        game.Driver.Run(1);
        // The guide to attacking may not be marked as seen while the village still covers the
        // page.
        Assert.False(Data.Load("IS_SHOW_TUTORIAL_KINGDOM_ATTACK", false));
        game.Tap("close");
        game.Driver.Run(0.5f);
        Assert.True(Guide().IsShown);
        // Something else comes first, and the hand when he is back
        game.Tap("castle_tab");
        game.Driver.Run(1);
        // The hand was shown but not followed, so leaving the page doesn't mark it as seen and it
        // comes back.
        Assert.False(Data.Load("IS_SHOW_TUTORIAL_KINGDOM_ATTACK", false));
        game.Tap("kingdom_tab");
        game.Driver.Run(1);
        Assert.True(Guide().IsShown);
        game.Tap("attack");
        Assert.IsType<VillagePopup>(Assert.Single(Popups.Popups).Value);
    }

    [Fact]
    public void The_hand_at_a_new_village_lets_the_player_go_home()
    {
        using var game = Start(Home(coins: 5000, missing: 1));
        game.Tap("kingdom_tab");
        game.Driver.Run(1);
        game.Tap("build");
        Do(game, game.Driver.Find<CurrencyButtonStatus>().GetComponent<Button>()!.Click);
        var guide = game.Driver.Find<MenuKingdomView>().SceneObject.GetComponentInChildren<ButtonTutorial>()!;
        // Taps the celebration and the chest away, one popup after another. The limit of ten ends
        // the test if one of them never closes.
        for (var i = 0; i < 10 && Popups.Popups.Count > 0; i++)
        {
            game.Driver.TapScreen(new(540, 1200));
            game.Driver.Run(1);
        }
        game.Driver.RunUntil(() => guide.IsShown, "the hand points at the new village", 20);
        game.Tap("castle_tab");
        // The hand must not hold the player on the page: the tab works while it points, and
        // leaving hides it.
        Assert.True(!guide.IsShown && game.Driver.Find<MenuView>().IsAtHome);
        game.Tap("kingdom_tab");
        game.Driver.Run(5);
        Assert.False(guide.IsShown);                            // that is no news any more
    }
}
