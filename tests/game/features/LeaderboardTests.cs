/*
 * Drives a test game through its own buttons while one in-memory double plays account,
 * leaderboards and platform. xUnit builds a new instance for each test case, so the game and the
 * double start fresh, and the constructor puts the double into the static OutsideServices before
 * the game is run. A test first fills tables or sets Failure, Delays or RefusedName, because the
 * double looks at them at the moment it is called. Then it opens the leaderboard through Show and
 * compares the names in the drawn rows and the calls that the double has recorded.
 */
using System.Linq;
using Lavafall.Online;

namespace Lavafall.Game.Tests;

/// The leaderboards as a popup and as a page of home, with a service that answers when the test wants it to.
public sealed class LeaderboardTests : IDisposable
{
    const string AllTime = "ALL_TIME_RANK", Weekly = "WEEKLY_RANK";

    readonly TestGame game = new(saved: new()
    {
        ["current_level_index"] = "19", ["key_use_name"] = "\"Ann\"", ["country_code"] = "\"VN\"",
        ["IS_SHOW_TUTORIAL_KINGDOM"] = "true",
    });
    readonly Service service = new();

    public LeaderboardTests()
    {
        (OutsideServices.Account, OutsideServices.Leaderboards, OutsideServices.Platform) = (service, service, service);
        game.Driver.Game.AsGame(() =>
        {
            // Fixes the weekly score: level index 19 is submitted as 20 for all time, and 20 - 15
            // = 5 for the week. The start time has to be current, or the week would count as over
            // and the score would begin again at 0.
            Data.Save("week_rank_start_level", 15);
            Data.Save("week_rank_start_time", Calendar.UtcNow);
        });
    }

    public void Dispose() => game.Dispose();

    static Home Home => Content.Asset<Home>("home");
    static PopupContainer Popups => PopupContainer.Main;
    static string[] Rows => [.. Runtime.Current.Scenes.FindAll<LeaderboardElementView>()
        .Select(row => row.Transform.Find("name")!.GetComponent<Text>()!.Value)];

    /// <summary>
    /// A page holds 8 rows, so 150 entries make 19 pages. The 18 taps lead to offset 18 * 8 = 144,
    /// where 6 entries are left and the button for the next page disappears.
    /// </summary>
    [Fact]
    public void Both_tables_get_the_players_scores_and_show_page_after_page_without_anybody_twice()
    {
        service.Fill(AllTime, 150);
        service.Fill(Weekly, 3);
        Show("leaderboard_popup");
        Assert.Equal("Ann#VN", service.PlayerName);
        Assert.Equal([.. Enumerable.Range(0, 8).Select(i => $"player {i}")], Rows);
        for (var page = 1; page < 19; page++) game.Tap("next");
        Assert.Equal([.. Enumerable.Range(144, 6).Select(i => $"player {i}")], Rows);
        Assert.False(game.Driver.Find<LeaderboardTable>().Transform.Find("root/pages/next")!.SceneObject.ActiveSelf);

        game.Tap("week");
        Assert.Equal(3, Rows.Length);
        // Six rows instead of eight show that the table has kept its last page while the other one
        // was open. The single submission for each table shows that switching back sends no score
        // again.
        game.Tap("all time");
        Assert.Equal(6, Rows.Length);
        Assert.Equal([(AllTime, 20), (Weekly, 5)], service.Submitted);
    }

    [Fact]
    public void Who_plays_alone_stands_among_those_whom_he_meets_on_his_way()
    {
        service.AreLocal = true;
        Show("leaderboard_popup");
        Assert.Equal(["Hound", "Dragon", "Explorer", "Boss", "Ann", "Ghost", "Werewolf", "Archer"], Rows);
        // As the bar of a victory counts: 19 are won
        var next = Content.Asset<IntroducingContainer>("new_faces").GetIntroducingUnit(19)!.Value;
        // The goal counts from the 19 levels won, not from the submitted score of 20, so a unit
        // that is introduced at level 22 would be 3 wins away.
        Assert.Equal($"Next: {next.nameText.Value}\nWins to go: {next.level - 19}",
            game.Driver.Find<LeaderboardTable>().Transform.Find("root/own/goal")!.GetComponent<Text>()!.Value);
        game.Tap("week");
        Assert.Equal(["Archer", "Ogre", "Ann", "Butcher"], Rows[^4..]);
    }

    /// Who has no name yet stands there all the same.
    [Theory, InlineData("Ann"), InlineData("")]
    public void Who_plays_alone_waits_for_no_answer(string name)
    {
        game.Driver.Game.AsGame(() => UserData.SetCurrentName(name));
        service.AreLocal = true;
        // The empty key holds back the calls that name no table, which are sign-in and
        // SetPlayerName. This task is never completed, so a table that waited for either of them
        // would stay without rows.
        service.Delays[""] = new();
        Show("rank_page");
        Assert.Equal((8, name == "" ? "You" : "Ann"), (Rows.Length, Rows[4]));
        Assert.Equal(name == "", game.Driver.Find<LeaderboardTable>().Transform.Find("root/own/give name")!.SceneObject.ActiveSelf);
        Assert.Empty(Popups.Popups);
    }

    [Fact]
    public void The_wins_of_last_week_are_gone_when_the_player_comes_back_to_an_open_game()
    {
        // Eight days are enough to end the week that began in the constructor. The popups that
        // came up on the return are all removed before the page is opened again. The third
        // submission is the weekly one with 0, while the all-time score is not sent a second time.
        service.Fill(Weekly, 3);
        Show("rank_page");
        game.Tap("week");
        Show("home");
        Calendar.Now = Calendar.Now.AddDays(8);
        game.Driver.Run(2);
        game.Driver.Game.AsGame(() => Popups.Pop(playAnimation: false, Popups.Popups.Count));
        Show("rank_page");
        Assert.Equal(3, Rows.Length);
        Assert.Equal([(AllTime, 20), (Weekly, 5), (Weekly, 0)], service.Submitted);
    }

    /// <summary>
    /// The tables differ in length, 5 against 2, so the number of rows alone tells which one is
    /// drawn. The all-time answer arrives only after the weekly table is on screen, and the run
    /// after it gives a late drawing the time to happen.
    /// </summary>
    [Fact]
    public void A_slow_answer_does_not_draw_over_the_table_that_was_pressed_later()
    {
        service.Fill(AllTime, 5);
        service.Fill(Weekly, 2);
        service.Delays[AllTime] = new();
        Show("leaderboard_popup");
        Assert.Empty(Rows);
        game.Tap("week");
        Assert.Equal(2, Rows.Length);
        service.Delays[AllTime].SetResult();
        game.Driver.Run(1);
        Assert.Equal(2, Rows.Length);
    }

    /// <summary>
    /// Silence and an error must end alike. The silent case never completes its delay, so the
    /// message has to come from the game's own time limit, which must lie within the 11 seconds run
    /// here. One tap on the button then has to close the leaderboard along with the message.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Without_an_answer_the_player_is_told_and_can_leave(bool isSilent)
    {
        if (isSilent) service.Delays[AllTime] = new();
        else service.Failure = OnlineFailure.Broken;
        Show("leaderboard_popup");
        if (isSilent) game.Driver.Run(11);
        game.Tap("ok");
        game.Driver.Run(1);
        Assert.Empty(Popups.Popups);
    }

    [Fact]
    public void The_page_loads_again_when_the_first_time_has_failed()
    {
        // The failed visit leaves nothing in Submitted, because the double throws before it
        // records. The second visit therefore makes the count 1, and the third must show its rows
        // without raising it.
        service.Fill(AllTime, 4);
        service.Failure = OnlineFailure.Unreachable;
        Show("rank_page");
        game.Tap("ok");
        Assert.Empty(Rows);

        service.Failure = null;
        Show("home");
        Show("rank_page");
        Assert.Equal(4, Rows.Length);
        Show("home");
        Show("rank_page");
        Assert.Equal((4, 1), (Rows.Length, service.Submitted.Count));
    }

    [Fact]
    public void A_table_that_comes_while_the_player_is_elsewhere_is_there_when_he_returns()
    {
        service.Fill(AllTime, 4);
        service.Delays[AllTime] = new();
        Show("rank_page");
        Show("home");
        // The answer comes while home is in front. The one submission at the end proves that the
        // returning player sees the table from the first request and not from a second one.
        service.Delays[AllTime].SetResult();
        game.Driver.Run(1);
        Show("rank_page");
        Assert.Equal((4, 1), (Rows.Length, service.Submitted.Count));
    }

    [Fact]
    public void Who_has_no_name_looks_on_until_he_gives_one()
    {
        // Without a name the table is read but no score is sent. Nothing is typed into the dialog,
        // so its button accepts the name already offered there, and the score follows within the
        // two seconds of waiting.
        service.Fill(AllTime, 3);
        game.Driver.Game.AsGame(() => UserData.SetCurrentName(""));
        Show("rank_page");
        Assert.Equal((3, 0), (Rows.Length, service.Submitted.Count));
        game.Tap("give name");
        game.Tap("ok", thenWait: 2);
        Assert.Equal((3, 1), (Rows.Length, service.Submitted.Count));
        Assert.False(game.Driver.Find<LeaderboardTable>().Transform.Find("root/own/give name")!.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_server_hears_of_the_player_only_when_he_has_answered_the_privacy_notice()
    {
        // Only this test also sets Files, and the double refuses to load or save. What is checked
        // is the number of sign-ins: none in three seconds before consent, and exactly one after
        // it.
        OutsideServices.Files = service;
        game.Driver.Run(3);
        Assert.Equal(0, service.SignIns);
        game.Driver.Game.AsGame(TrackingConsent.Give);
        game.Driver.Run(1);
        Assert.Equal(1, service.SignIns);
    }

    [Fact]
    public void A_name_that_has_not_reached_the_service_is_kept_and_sent_with_the_next_table()
    {
        game.Driver.Game.AsGame(() => UserData.SetCurrentName(""));
        Show("leaderboard_popup");
        game.Tap("give name");
        // The failure is set only now, after the table has loaded, so that it hits nothing but the
        // sending of the name. The name must stay on the device, marked as not sent.
        service.Failure = OnlineFailure.Unreachable;
        game.Tap("ok");
        Assert.True(game.Driver.Find("message").ActiveInHierarchy);
        Assert.NotEmpty(UserData.GetCurrentName());
        Assert.False(UserData.IsUpdateNameToServer);

        service.Failure = null;
        // Nothing is tapped here: the name has to go out by itself once the service answers again.
        // It arrives with a # and a suffix, as in Ann#VN.
        game.Driver.Run(4);
        Assert.StartsWith(UserData.GetCurrentName() + "#", service.PlayerName);
    }

    /// <summary>
    /// A server code is needed only to link the account. LinkWithCode leaves IsLinked true in the
    /// double, so the second and third visits have no reason to request another code.
    /// </summary>
    [Fact]
    public void Each_visit_after_the_first_needs_no_code()
    {
        service.Fill(AllTime, 3);
        for (var visit = 0; visit < 3; visit++)
        {
            Show("leaderboard_popup");
            Assert.Equal(3, Rows.Length);
            game.Driver.Tap(game.Driver.Find<LeaderboardView>().Transform.Find("panel/close")!.SceneObject);
            game.Driver.Run(1);
        }
        Assert.Equal(1, service.Codes);
    }

    /// <summary>
    /// The refused text is the full form with the country, since that is what SetPlayerName
    /// receives. The local name Ann is not empty, yet the button must still be offered and lead to
    /// the rename dialog.
    /// </summary>
    [Fact]
    public void Whose_name_the_service_refuses_is_asked_for_another()
    {
        service.RefusedName = "Ann#VN";
        Show("leaderboard_popup");
        game.Tap("give name");
        Assert.True(game.Driver.Find<RenameView>() != null);
    }

    /// <summary>
    /// Fourteen characters pass whole, and a longer name is cut to 13. Line breaks and the
    /// direction override U+202E are dropped, and a word joiner U+2060 after &lt; keeps the text
    /// from being read as an icon tag. Each astronaut is five UTF-16 units but counts as one
    /// character, so the cut cannot split it.
    /// </summary>
    [Theory]
    [InlineData("14 letters 456", "14 letters 456")]
    [InlineData("15 letters 4567", "15 letters 45")]
    [InlineData("two\nlines\u202e", "twolines")]
    [InlineData("<icon=coin>", "<\u2060icon=coin>")]
    [InlineData("👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀", "👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀👩‍🚀")]
    public void Names_of_others_are_shown_safely(string name, string shown) => Assert.Equal(shown, PlayerNames.Shown(name));

    /// <summary>
    /// Opens a page or popup by its name within the game's context, then runs two seconds so that
    /// the answers of the double can arrive and be drawn before the test looks.
    /// </summary>
    void Show(string what)
    {
        game.Driver.Game.AsGame(() => Home.Show(what));
        game.Driver.Run(2);
    }

    sealed class Service : IPlayerAccount, ILeaderboards, IPlayerFiles, IGamePlatform
    {
        readonly Dictionary<string, List<Entry>> tables = new() { [AllTime] = [], [Weekly] = [] };

        public bool AreLocal { get; set; }
        internal readonly List<(string Table, int Score)> Submitted = [];
        /// <summary>
        /// Keyed by table name, or by the empty string for calls without a table. A call waits
        /// until the test completes the source, and a source already completed holds nobody up.
        /// </summary>
        internal readonly Dictionary<string, TaskCompletionSource> Delays = [];
        internal OnlineFailure? Failure;
        internal string? RefusedName;
        internal int SignIns, Codes;

        /// <summary>
        /// Positions count from 0 and scores fall from 1000, so the list is already in ranking
        /// order. A second call for the same table would append the same ids again.
        /// </summary>
        internal void Fill(string table, int count)
        {
            for (var i = 0; i < count; i++) tables[table].Add(new($"{i}", $"player {i}", i, 1000 - i));
        }

        /// <summary>
        /// Every simulated request passes through here first. A failure goes before a delay, and
        /// with neither set the task is complete at once, so the caller continues without waiting
        /// for a frame.
        /// </summary>
        async Task Answer(string table = "")
        {
            if (Failure is { } failure) throw new OnlineException(failure, "as the test wants it");
            if (Delays.TryGetValue(table, out var delay)) await delay.Task;
        }

        public async Task<Entry> Submit(string table, int score, DateTimeOffset? seasonEnd)
        {
            // Recording comes after the answer, so a submission that fails or is still waiting
            // does not count. The position 500 lies beyond every filled table, which keeps the
            // player out of the listed entries.
            await Answer(table);
            Submitted.Add((table, score));
            return new(PlayerId, PlayerName, 500, score);
        }

        public async Task<Entry> GetOwn(string table)
        {
            await Answer(table);
            return new(PlayerId, PlayerName, 500, 1);
        }

        public async Task<List<Entry>> GetPage(string table, int offset, int limit)
        {
            await Answer(table);
            // An offset near or past the end gives a short or empty list and no error, for example
            // 6 entries at offset 144 of 150.
            return [.. tables[table].Skip(offset).Take(limit)];
        }

        public string PlayerId => "me";
        public string PlayerName { get; private set; } = "";
        public async Task SetPlayerName(string name)
        {
            await Answer();
            // The throw happens before the assignment, so a refused name leaves the previous one
            // in place.
            PlayerName = name == RefusedName ? throw new OnlineException(OnlineFailure.Refused, "not this one") : name;
        }

        public bool IsSignedIn => true;
        public bool HasSession => true;
        public Task Start(string environment) => Task.CompletedTask;
        public Task SignInAnonymously(bool createAccount)
        {
            // Counted before the answer, so an attempt that fails or hangs is counted too.
            SignIns++;
            return Answer();
        }

        public bool IsLinked { get; private set; }
        public Task SignInWithCode(string serverCode) => Answer();
        public async Task LinkWithCode(string serverCode)
        {
            await Answer();
            IsLinked = true;
        }

        /// <summary>
        /// The empty accessors accept subscribers and forget them. Code under test gets no notice
        /// from these events and must rely on the returned tasks.
        /// </summary>
        public event Action? SignedIn { add { } remove { } }
        public event Action<Exception>? SignInFailed { add { } remove { } }

        /// <summary>
        /// Both throw at the call itself and do not return a failed task.
        /// </summary>
        public Task<SavedFile> Load(string key) => throw new NotSupportedException();
        public Task<long> Save(string key, byte[] content, long versionSeen) => throw new NotSupportedException();

        public bool IsAskingPlayer => false;
        public IPlayerKey? Key => null;
        public Task<bool> SignInSilently() => Task.FromResult(true);
        public Task<bool> SignInWithPrompt() => Task.FromResult(true);
        public Task<string> RequestServerCode()
        {
            Codes++;
            return Task.FromResult("code");
        }
    }
}
