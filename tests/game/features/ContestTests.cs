/*
 * Starts a contest, lets its time run out in different situations and counts how often the player
 * is told. Begin sets up the contest, Later moves the clock and runs frames, and Close and SeePage
 * add up what Told finds on the screen. The sum over several visits to home and to the contest's
 * page must be one. Popups have to be closed through Close while counting, because a message that
 * is popped elsewhere would be missed.
 */
namespace Lavafall.Game.Tests;

/// However a contest ends, and wherever the player is meanwhile, he hears of it once.
public sealed class ContestTests : IDisposable
{
    /// <summary>
    /// Not readonly, because some tests end this game and go on with a new one from its save;
    /// Dispose then ends the last one.
    /// </summary>
    TestGame game = new(saved: new()
    {
        ["current_level_index"] = "30", ["IS_SHOW_TUTORIAL_DECOR"] = "true", ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
        ["IS_SHOW_TUTORIAL_KINGDOM_ATTACK"] = "true",
    });

    public void Dispose() => game.Dispose();

    static PopupContainer Popups => PopupContainer.Main;
    static ChessTowerContainer Tower => Content.Asset<ChessTowerContainer>("chess_tower");

    /// "two": the next one has ended, too, before he comes.
    public static TheoryData<string, string> Cases
    {
        get
        {
            var cases = new TheoryData<string, string>();
            // Four contests in five situations make twenty cases.
            foreach (var contest in (string[])["race", "mission", "tower", "season"])
                foreach (var way in (string[])["home", "page", "closed", "two", "set back"]) cases.Add(contest, way);
            return cases;
        }
    }

    [Theory, MemberData(nameof(Cases))]
    public void Its_end_is_told_once(string contest, string way)
    {
        // Goes back 90 days before anything begins. Even two seasons, 2 × 38 = 76 days, then end
        // before the day on which the game started.
        Later(-90 * 24);
        Close();
        Begin(contest);
        if (way == "closed")
        {
            var saved = game.OnDisk();
            game.Dispose();
            game = new(saved: saved);
            // Adds no hours, only two seconds of frames. The case needs the restarted game to
            // begin with a clock beyond the contest's end, for which the 90 days make room.
            Later(0);
        }
        else
        {
            if (way == "set back") Later(-100 * 24);
            // Nothing may be told while the contest still runs.
            Assert.Equal(0, Close());
            if (way == "two") game.Show("OutfitPage", thenWait: 2);     // nothing opens over that
            Later(HoursOf(contest));
            if (way == "two" && contest != "race")                      // the next race waits for the player
            {
                Begin(contest);
                Later(HoursOf(contest));
            }
        }
        var told = way == "page" ? SeePage(contest) : 0;
        // Several returns to home, so that a message repeated on a later visit would raise the
        // sum.
        for (var visit = 0; visit < 5; visit++)
        {
            told += Close();
            Do(() => Content.Asset<ScriptableEventString>("change_scene").Raise("menu"));
            game.Driver.Run(3);
        }
        told += SeePage(contest) + SeePage(contest);
        var isWaiting = Content.Asset<EndedEvents>("ended_events_waiting").Has(Enum.Parse<EndedKind>(contest, ignoreCase: true));
        Assert.Equal((1, false), (told, isWaiting));
    }

    [Fact]
    public void A_mission_that_was_only_read_ends_unsaid()
    {
        Close();
        // Opening the page is all the player does, so there is no progress to report after 73
        // hours.
        SeePage("mission");
        Later(73);
        Assert.Null(game.Driver.Game.Scenes.FindFirst<EndedEventRow>());
    }

    /// Earlier versions noted its end only when the player saw it.
    [Fact]
    public void An_older_save_with_a_race_that_is_won_and_not_paid_pays_it()
    {
        Begin("race");
        var saved = game.OnDisk();
        game.Dispose();
        // Written into the save between the two games, so no running game has seen the race reach
        // 15 points.
        saved["user_current_point_race"] = "15";
        game = new(saved: saved);
        game.Driver.Run(5);
        Assert.IsType<RaceEventPopup>(Assert.Single(Popups.Popups).Value);
        Assert.Equal(500, UserData.GetCurrentCoin());
    }

    /// <summary>
    /// Each must exceed the contest's length, or the clock would stop before its end.
    /// </summary>
    static double HoursOf(string contest) => contest switch { "race" => 1.1, "mission" => 73, "tower" => 25, _ => 38 * 24 };     // a season may be a week longer than its month

    void Later(double hours)
    {
        Calendar.Now = Calendar.Now.AddHours(hours);
        game.Driver.Run(2);
    }

    void Do(Action action) => game.Driver.Game.AsGame(action);

    void Begin(string contest) => Do(() =>
    {
        switch (contest)
        {
            case "race":
                Content.Asset<RaceContainer>("race").Join();
                break;
            case "mission":
                var missions = Content.Asset<MissionContainer>("missions");
                missions.ResetNewEvent();
                missions.AddTarget(missions.TypeMissionCurrent, 25);            // a prize, whatever it asks for
                break;
            case "tower":
                // Only the first climb sets the start day; when a second begins, the saved one
                // stays.
                if (!Data.HasKey("keyStartTime")) Tower.SetFirstStartTimeDayByNowDay();
                Tower.IsShowTutorial = true;
                Tower.InitData();
                // Told looks for this 3 in the text of the offer.
                Tower.CurrentLevelIndex = Tower.PreviousLevelIndex = 3;
                break;
            case "season":
                Content.Asset<KingdomSeason>("kingdom_season").Continue();
                UserData.AddPointKingdom(50);
                break;
        }
    });

    int SeePage(string contest)
    {
        // What already stands open is counted before the page covers it.
        var told = Close();
        game.Show(contest switch
        {
            "race" => "RaceEventPopup", "mission" => "MissionPopup", "tower" => "ChessTowerPopup", _ => "kingdom_page",
        }, thenWait: 3);
        return told + Close();
    }

    /// All popups, also what opens then. Answers how often they have told it.
    int Close()
    {
        var told = 0;
        while (Popups.Popups.Count > 0)
        {
            told += Told();
            game.Touch();
            game.Driver.RunFrame();
            // Takes the whole stack at once, after it has been counted. Another round therefore
            // meets only popups that opened during the second that follows, and no message counts
            // twice.
            Do(() => Popups.Pop(playAnimation: false, Popups.Popups.Count));
            game.Driver.Run(1);
        }
        return told;
    }

    /// On the card at home, beside the next mission, at the finish of the race, or over the offer of a new climb.
    int Told()
    {
        var scenes = game.Driver.Game.Scenes;
        var offer = scenes.FindFirst<ChessTowerView>()?.Transform.Find("panel/window/offer/text")?.GetComponent<Text>();
        return scenes.FindAll<EndedEventRow>().Count + scenes.FindAll<RaceEventReward>().Count
            + (offer?.Value.Contains("climbed: 3") == true ? 1 : 0);
    }
}
