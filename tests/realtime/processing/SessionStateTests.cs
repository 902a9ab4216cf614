/*
 * Checks that a session record survives saving and loading, and that Load refuses one that is
 * damaged or whose pending event contradicts it. Session builds the records, and the tests vary a
 * value or a member at a time.
 */
using System.Text.Json.Nodes;

namespace Quenbys.Analytics.Tests;

public class SessionStateTests
{
    /// <summary>
    /// The number is padded to 20 digits; the unpadded 7.ndjson is refused below.
    /// </summary>
    static readonly string PendingId = $"{5:D20}.ndjson";

    static SessionState Session(bool active, long time, string name, long engagement) => new()
    {
        Id = "me:1", Number = 2, LastActivity = 100, Active = active, PendingId = PendingId,
        PendingEvent = JsonFields.Of(("event_name", name), ("session_id", "me:1"), ("session_number", 2), ("_ts", time),
            ("engagement_time_msec", engagement)).Json + "\n",
    };

    /// <summary>
    /// A start needs an active session, the time of the last activity and no engagement. An end
    /// needs an inactive one and comes half an hour after the last activity: 100 + 1,800,000 =
    /// 1,800,100, with those 1,800,000 ms as engagement.
    /// </summary>
    [Theory]
    [InlineData(true, 100, "session_start", 0, true)]
    [InlineData(true, 100, "session_start", 1, false)]
    [InlineData(true, 101, "session_start", 0, false)]
    [InlineData(true, 100, "session_end", 0, false)]
    [InlineData(false, 1800100, "session_end", 1800000, true)]
    [InlineData(false, 100, "session_end", 0, false)]
    public void Pending_event_must_belong_to_the_session(bool active, long time, string name, long engagement,
        bool sound)
    {
        var session = Session(active, time, name, engagement);
        if (sound) Assert.Equal(session, SessionState.Load(session.Json));
        else Assert.Equal("Invalid cached session event.",
            Assert.Throws<IOException>(() => SessionState.Load(session.Json)).Message);
    }

    /// <summary>
    /// The text "null" puts a JSON null into the record, while a null value leaves the member out.
    /// </summary>
    [Theory]
    [InlineData("session_id", "\"\"")]
    [InlineData("session_number", "0")]
    [InlineData("last_activity", "1.5")]
    [InlineData("active", "1")]
    [InlineData("pending_id", "null")]
    [InlineData("pending_id", "\"7.ndjson\"")]
    [InlineData("pending_event", "\"{}\"")]
    [InlineData("pending_id", null)]
    public void Damaged_record_is_refused(string member, string? value)
    {
        var record = JsonNode.Parse(Session(true, 100, "session_start", 0).Json)!.AsObject();
        record.Remove(member);
        if (value != null) record[member] = JsonNode.Parse(value);
        Assert.Throws<IOException>(() => SessionState.Load(record.ToJsonString()));
    }
}
