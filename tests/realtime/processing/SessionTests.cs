/*
 * Follows sessions through a processor whose clock the tests set in seconds. Story delivers what
 * was recorded and writes it as one line, so order, session numbers, times and engagement are
 * compared together. The last two tests leave normal running: a process that died with a session
 * event unwritten, and a disk that is gone for a while.
 */
namespace Quenbys.Analytics.Tests;

public sealed class SessionTests : IDisposable
{
    const int Minute = 60;
    readonly TestProcessor test = new TestProcessor().Open();

    public void Dispose() => test.Dispose();

    /// Name, session, time since the start and engagement, both in seconds.
    string Story() => string.Join(", ", test.Deliver().ConvertAll(@event =>
        $"{@event.GetString("event_name")} {@event.GetInteger("session_number")} "
        + $"{(@event.GetInteger("_ts") - TestProcessor.Start) / 1000} {@event.GetInteger("engagement_time_msec") / 1000}"));

    [Fact]
    public void Session_ends_half_an_hour_after_the_last_activity()
    {
        test.Seconds = 10;
        test.Track("a");
        test.Seconds += 29 * Minute;
        test.Track("b");
        test.Seconds += 31 * Minute;
        test.Track("c");
        // The end is found when c comes at 3610, but is dated half an hour after b: 1750 + 1800 =
        // 3550. Its engagement is those 1800 seconds, and c opens session 2.
        Assert.Equal("first_open 1 0 0, session_start 1 0 0, a 1 10 10, b 1 1750 1740, session_end 1 3550 1800, "
            + "session_start 2 3610 0, c 2 3610 0", Story());
    }

    [Fact]
    public void Only_time_in_the_foreground_counts()
    {
        test.Seconds = 5;
        test.Processor.SetSuspended(true);
        test.Seconds = 60;
        test.Processor.SetSuspended(false);
        test.Seconds = 63;
        test.Track("a");
        test.Processor.SetSuspended(true);
        test.Seconds += 60 * Minute;
        test.Processor.SetSuspended(false);
        // The 55 seconds in the background count for nothing, so a has 3 seconds, from 60 to 63.
        // The session ends at 63 + 1800 = 1863 with no engagement, since the app was suspended,
        // and the return at 3663 starts the next one.
        Assert.Equal("first_open 1 0 0, session_start 1 0 0, app_focus_end 1 5 5, app_focus_start 1 60 0, a 1 63 3, "
            + "app_focus_end 1 63 0, session_end 1 1863 0, session_start 2 3663 0, app_focus_start 2 3663 0", Story());
    }

    [Fact]
    public void Session_event_of_a_killed_process_is_stored_once_at_the_next_start()
    {
        // Empties the folder, so that the session_start delivered at the end comes from the record
        // written below.
        test.Deliver();
        test.Processor.Dispose();
        var line = JsonFields.Of(("event_name", "session_start"), ("session_id", "me:1"), ("session_number", 5),
            ("_ts", TestProcessor.Start)).Json + "\n";
        // This is what a process leaves when it dies after saving the session but before writing
        // its event's file: the record holds the event, and pending-…90.ndjson doesn't exist yet.
        File.WriteAllText(test.Folder["session.json"], new SessionState
        {
            Id = "me:1", Number = 5, LastActivity = TestProcessor.Start, Active = true,
            PendingId = $"{90:D20}.ndjson", PendingEvent = line,
        }.Json);
        test.Open();
        // The event is cleared from the record once it has its file, or another start would store
        // it again.
        Assert.Null(SessionState.Load(File.ReadAllText(test.Folder["session.json"])).PendingEvent);
        Assert.True(File.Exists(test.Folder[$"pending-{90:D20}.ndjson"]));
        Assert.EndsWith("session_start", TestProcessor.Names(test.Deliver()));
    }

    [Fact]
    public void Focus_changes_wait_for_the_disk_until_there_are_too_many()
    {
        test.Deliver();
        test.Folder.Fails = true;
        test.Seconds += 31 * Minute;                       // a new session must be written first
        // Suspends, resumes and suspends, so each call is a real change. Whether a call throws
        // doesn't matter here; the changes are kept in memory, and the fourth is one too many.
        for (var i = 0; i < 3; i++) Record.Exception(() => test.Processor.SetSuspended(i % 2 == 0));
        Assert.Throws<EventProcessor.FocusChangeLimitException>(() => test.Processor.SetSuspended(false));
        // The folder must be back before Persist can write what has waited.
        test.Folder.Fails = false;
        test.Seconds += Minute;
        test.Processor.Persist();
        Assert.Equal(4, Directory.GetFiles(test.Folder.Path, "pending-*").Length);
    }
}
