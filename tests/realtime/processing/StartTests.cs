/*
 * Checks what a processor settles when it opens: the player's id, the time of the first open, the
 * user properties and the events of the start. A test puts its conditions into the shared
 * TestProcessor (install time, legacy state, a file in the folder) before it calls Open, because
 * opening is what reads them. Then it looks at Processor directly, or calls Deliver to see which
 * events were made. xUnit builds a new instance of the class for each test case, so folder and
 * clock are not shared between cases.
 */
namespace Quenbys.Analytics.Tests;

public sealed class StartTests : IDisposable
{
    const long Hour = 3600_000, Now = TestProcessor.Start;
    readonly TestProcessor test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public void First_start_makes_the_player_known_and_the_second_keeps_him()
    {
        test.Open();
        var user = test.Processor.UserProperties;
        Assert.Matches("^qn-[0-9a-f-]{36}$", test.Processor.GetUserPseudoId());
        Assert.Equal(("4.0.1", 401, "android", "__", "__"), (user.GetString("sdk_ver"), user.GetInteger("sdk_ver_num"),
            user.GetString("app_platform"), user.GetString("geo.country"), user.GetString("country")));
        // Deliver confirms both events, so they are off the disk before the second start. Left
        // there, they would turn up again in the last assertion.
        Assert.Equal("first_open session_start", TestProcessor.Names(test.Deliver()));

        var (name, day) = (test.Processor.GetUserPseudoId(), test.Processor.FirstOpenTimestamp);
        // The first processor has to let go of the folder before another opens it, since a queue
        // refuses a folder that is in use.
        test.Processor.Dispose();
        // Ten seconds do not end the session: the second start gives app_focus_end and neither a
        // new first_open nor a session_start.
        test.Seconds = 10;
        test.Open();
        Assert.Equal((name, day), (test.Processor.GetUserPseudoId(), test.Processor.FirstOpenTimestamp));
        Assert.Equal("app_focus_end", TestProcessor.Names(test.Deliver()));
    }

    /// <summary>
    /// No install time, or one from an hour ago, gives the present as first open, while one 72
    /// hours old is taken over itself. The value -1 goes through unchanged and leaves install_day
    /// null.
    /// </summary>
    [Theory]
    [InlineData(null, Now)]
    [InlineData(Now - Hour, Now)]
    [InlineData(Now - 72 * Hour, Now - 72 * Hour)]
    [InlineData(-1L, -1L)]
    public void Old_installation_counts_from_its_day(long? installed, long firstOpen)
    {
        test.InstallTime = installed;
        test.Open();
        Assert.Equal(firstOpen, test.Processor.FirstOpenTimestamp);
        Assert.Equal(firstOpen == -1, test.Processor.UserProperties.IsNull("install_day"));
        // Index 0 is the oldest event on the disk. With -1 that is session_start, so no first_open
        // was made; otherwise first_open carries the old day in _ts too, not the time of this
        // start.
        var first = test.Deliver()[0];
        if (firstOpen == -1) Assert.Equal("session_start", first.GetString("event_name"));
        else Assert.Equal((firstOpen, firstOpen), (first.GetInteger("first_open_timestamp"), first.GetInteger("_ts")));
    }

    [Fact]
    public void Player_of_an_older_client_stays_the_same()
    {
        // The id and the time five hours back are taken over, and session number 7 goes on as 8.
        // The single event proves that such a player gets no second first_open.
        test.Legacy = new("me", 7, Now - 5 * Hour);
        test.Open();
        Assert.Equal(("me", Now - 5 * Hour), (test.Processor.GetUserPseudoId(), test.Processor.FirstOpenTimestamp));
        var start = Assert.Single(test.Deliver());
        Assert.Equal(("session_start", 8), (start.GetString("event_name"), start.GetInteger("session_number")));
    }

    [Fact]
    public void Old_name_of_the_language_is_replaced()
    {
        // The file must lie in the folder before Open, as the stored properties are read at the
        // start.
        Directory.CreateDirectory(test.Folder.Path);
        File.WriteAllText(test.Folder["user-properties.json"], "{\"device.language\":\"vi\"}");
        test.Open();
        Assert.Equal("vi", test.Processor.UserProperties.GetString("device.user_default_language"));
        Assert.False(test.Processor.UserProperties.ContainsKey("device.language"));
    }

    [Fact]
    public void Own_properties_win_and_lists_hold_each_text_once()
    {
        test.Open();
        // The caller's sdk_ver "9" loses against the processor's own "4.0.1", while the unknown
        // name vip is accepted from the same call.
        test.Processor.SetUserProperties(JsonFields.Of(("sdk_ver", "9"), ("vip", true)));
        Assert.Equal(("4.0.1", true),
            (test.Processor.UserProperties.GetString("sdk_ver"), test.Processor.UserProperties.GetBoolean("vip")));

        foreach (var value in (string[])["a", "b", "a"])
            test.Processor.UpdateArrayProperty("realtime_variants", value, add: true);
        Assert.Equal(["a", "b"], test.Processor.UserProperties.GetStringArray("realtime_variants"));
        // Removing "c", which is not in the list, does no harm. When the last text goes, the
        // property becomes null and not an empty list.
        foreach (var value in (string[])["c", "a", "b"])
            test.Processor.UpdateArrayProperty("realtime_variants", value, add: false);
        Assert.True(test.Processor.UserProperties.IsNull("realtime_variants"));

        // The text alone has as many bytes as the limit, so its name and quotes take it over.
        // Assert.Same shows that a refused call does not even replace the properties object.
        var before = test.Processor.UserProperties;
        Assert.Throws<ArgumentException>(() => test.Processor.SetUserProperties(
            JsonFields.Of(("large", new string('x', test.Options.MaxUserPropertiesBytes)))));
        Assert.Same(before, test.Processor.UserProperties);
    }
}
