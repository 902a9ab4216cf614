/*
 * Moves Calendar.Now by hand and checks which reminders arrive at which second. The constructor
 * listens for arrivals and lets Begin create the reminders object at 21:30:15.7. A test then calls
 * Leave to act out the player going away, and ArrivedAt to jump to a time and collect the
 * identifiers that came. Times have to go forward within a test, since ArrivedAt reports what has
 * come since the call before it.
 */
using System.Text.RegularExpressions;
using Lavafall.Services.Tests;

namespace Lavafall.Game.Tests.Start;

public sealed class ReminderTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/tween");
    readonly List<string> arrived = [];
    readonly RecordedServices reports = new();
    SceneObject reminders = null!;

    public ReminderTests()
    {
        OutsideServices.Notifications.Arrived += reminder => arrived.Add(reminder.Identifier);
        Begin("2026-03-10 21:30:15.7");
    }

    /// <summary>
    /// Puts a new object into the reminders field without removing the old one, so whoever begins
    /// again destroys that first.
    /// </summary>
    void Begin(string time)
    {
        SetTime(time);
        game.Driver.Game.AsGame(() => reminders = Content.Make("reminders"));
        game.Driver.RunFrame();
    }

    public void Dispose() => game.Dispose();

    static void SetTime(string time) =>
        Calendar.Now = DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Clearing first limits the answer to this jump, and the short run gives the game frames in
    /// which to notice the new time.
    /// </summary>
    string[] ArrivedAt(string time)
    {
        arrived.Clear();
        SetTime(time);
        game.Driver.Run(0.1f);
        return [.. arrived];
    }

    /// <summary>
    /// One round gains focus, loses it and is paused, so leaving is signalled twice; neither that
    /// nor ten rounds may multiply the reminders.
    /// </summary>
    void Leave(int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            game.Driver.Game.SetFocus(true);
            game.Driver.Game.SetFocus(false);
            game.Driver.Game.SetPaused(true);
        }
    }

    [Fact]
    public void The_daily_reminder_comes_at_the_time_of_leaving_until_the_player_is_back()
    {
        Leave(times: 10);
        // The fraction of 21:30:15.7 is dropped: nothing has come at 14.8, and the reminder is
        // there at 15 sharp.
        Assert.Empty(ArrivedAt("2026-03-11 21:30:14.8"));
        Assert.Equal(["channel_repeat"], ArrivedAt("2026-03-11 21:30:15"));
        // 36 hours after the beginning, and independent of the daily reminder.
        Assert.Equal(["channel_days"], ArrivedAt("2026-03-12 09:30:16"));
        Assert.Equal(["channel_repeat"], ArrivedAt("2026-03-12 21:30:15"));
        // Seven daily times, the 13th to the 19th, have passed by now, yet one reminder comes for
        // them, and the next keeps to 21:30:15.
        Assert.Equal(["channel_repeat"], ArrivedAt("2026-03-20 12:00"));          // the computer has slept
        Assert.Equal(["channel_repeat"], ArrivedAt("2026-03-20 21:30:15"));
        game.Driver.Game.SetFocus(true);
        Assert.Empty(ArrivedAt("2026-04-01"));
    }

    [Fact]
    public void Starting_again_and_coming_back_leave_one_reminder_of_the_assets()
    {
        for (var start = 0; start < 5; start++)
        {
            reminders.Destroy();
            Begin("2026-03-10 21:30:15.7");
        }
        Leave();
        game.Driver.Game.SetFocus(true);
        // Throws away what was reported up to here, so that Assert.Single below sees the report of
        // the arrival alone.
        reports.Take();
        Assert.Equal(["channel_days"], ArrivedAt("2026-03-12 12:00"));
        Assert.Matches("^noti_recieve noti_cate=\"24hours\" noti_name=\"text_remind_", Assert.Single(reports.Take()));
    }

    /// He leaves 24 minutes after it has begun.
    [Theory]
    [InlineData("nothing", null)]
    [InlineData("race", "2026-03-10 21:48:15")]
    [InlineData("tower", "2026-03-10 23:30:15")]
    public void An_open_contest_calls_while_it_can_still_be_won(string contest, string? time)
    {
        // From here the race calls after 42 minutes (21:48:15). The tower calls at 23:30:15, two
        // hours after the player leaves.
        SetTime("2026-03-10 21:06:15.7");
        if (contest == "race") Content.Asset<RaceContainer>("race").Join();
        if (contest == "tower")
        {
            var tower = Content.Asset<ChessTowerContainer>("chess_tower");
            tower.BeginFirstDay();
            tower.InitData();
        }
        SetTime("2026-03-10 21:30:15.7");
        Leave();
        if (time != null)
        {
            // Swaps the last digit, 21:48:15 becoming 21:48:14, to look one second early. This
            // needs expected times that end in 5.
            Assert.Empty(ArrivedAt(time[..^1] + "4"));
            Assert.Equal(["channel_event"], ArrivedAt(time));
        }
        // One second before the daily reminder would come, so nothing else may have arrived in
        // between.
        Assert.Empty(ArrivedAt("2026-03-11 21:30:14"));
    }

    /// <summary>
    /// The automatic channel is passed over without a warning, while text 4 and channel_none give
    /// one each. The 60 passed below counts minutes: set at 21:30:15, it arrives at 22:30:15.
    /// </summary>
    [Theory]
    [InlineData("channel_repeat", 0, false, 0)]
    [InlineData("channel_noti", 3, true, 0)]
    [InlineData("channel_noti", 4, false, 1)]
    [InlineData("channel_none", 0, false, 1)]
    public void By_hand_only_what_is_there_and_not_automatic(string id, int text, bool comes, int warnings)
    {
        var told = 0;
        Log.Received += (level, _, _) => told += level == LogLevel.Warning ? 1 : 0;
        reminders.GetComponent<NotificationConsole>()!.UpdateDeliveryTimeByIncremental(id, text, 60);
        Assert.Equal(warnings, told);
        Assert.Equal(comes ? [id] : [], ArrivedAt("2026-03-10 22:30:15"));
    }

    [Fact]
    public void Every_text_is_in_the_languages_of_the_game()
    {
        var languages = LocaleSettings.AvailableLanguages.Count;
        var names = new HashSet<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(Checkout.Content, "features/reminders")))
            foreach (Match name in Regex.Matches(File.ReadAllText(file), "(?<=\"(title|message)\": \")[^\"]+")) names.Add(name.Value);
        // Without this the loop below would pass on an empty set, for instance if the files were
        // laid out so that the pattern no longer matched.
        Assert.True(names.Count > 20);
        foreach (var name in names) Assert.Equal(languages, Content.Asset<LocaleText>(name).TypedLocaleItems.Length);
    }
}
