/*
 * Checks the JSON text that JsonFields captures from values, keeps from a loaded line and joins
 * into an event line. Capture writes name and value pairs under a byte limit, Load takes a
 * finished line, and EventLine merges an event with its user and adds the fields that depend on
 * time. Expected texts are compared as a whole, so order, blanks and number format are part of
 * what is checked. The refusal tests also fix the kind of exception, and for most limits the
 * message.
 */
using System.Text.Json;

namespace Quenbys.Analytics.Tests;

public class JsonFieldsTests
{
    /// <summary>
    /// A limit kept out of the way, so that a refusal under it has another cause than size.
    /// </summary>
    const int Plenty = JsonFields.MaximumBytes;

    [Fact]
    public void Captured_values_are_compact_standard_json()
    {
        var fields = JsonFields.Capture(Plenty,
            ("text", "a \"b\"\\\n\tü"), ("whole", -5), ("part", 0.25), ("small", 1e-9), ("yes", true), ("none", null),
            ("list", new object?[] { 1, "x", null, new List<int>() }),
            ("map", new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }), ("raw", new RawJson(" [1, 2] ")));
        Assert.Equal("{\"text\":\"a \\\"b\\\"\\\\\\u000a\\u0009ü\",\"whole\":-5,\"part\":0.25,\"small\":1E-09,\"yes\":true,"
            + "\"none\":null,\"list\":[1,\"x\",null,[]],\"map\":{\"a\":1,\"b\":2},\"raw\": [1, 2]}", fields.Json);
        Assert.Equal("a \"b\"\\\n\tü", fields.GetString("text"));
    }

    [Theory]
    [InlineData("{}", "{}")]
    [InlineData("{ \"a\" : 1 , \"b\":[ 1, {\"c\":null} ] }\t ", "{\"a\" : 1,\"b\":[ 1, {\"c\":null} ]}")]
    [InlineData("{\"\\u0061\\n\":-0.5e+3,\"x\":\"\\ud83d\"}", "{\"\\u0061\\n\":-0.5e+3,\"x\":\"\\ud83d\"}")]
    public void Loaded_members_keep_their_text(string line, string kept) =>
        Assert.Equal(kept, JsonFields.Load(line).Json);

    /// <summary>
    /// Assert.Throws takes no derived type, so each line must fail with JsonException itself.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{")]
    [InlineData("{\"a\"}")]
    [InlineData("{\"a\":}")]
    [InlineData("{\"a\":1")]
    [InlineData("{\"a\":1,}")]
    [InlineData("{,\"a\":1}")]
    [InlineData("{\"a\":1 \"b\":2}")]
    [InlineData("{\"a\":[1,]}")]
    [InlineData("{\"a\":[1}]")]
    [InlineData("{\"a\":[1,,2]}")]
    [InlineData("{\"a\":[1")]
    [InlineData("{\"a\":{\"b\"}}")]
    [InlineData("{\"a\":1}{}")]
    [InlineData("{\"a\":1} x")]
    [InlineData("{\"a\":1/**/}")]
    [InlineData("{'a':1}")]
    [InlineData("{a:1}")]
    [InlineData("{\"a\":'x'}")]
    [InlineData("{\"a\":01}")]
    [InlineData("{\"a\":+1}")]
    [InlineData("{\"a\":1.}")]
    [InlineData("{\"a\":.5}")]
    [InlineData("{\"a\":1e}")]
    [InlineData("{\"a\":NaN}")]
    [InlineData("{\"a\":nul}")]
    [InlineData("{\"a\":\"\u0001\"}")]
    [InlineData("{\"a\":\"\\x\"}")]
    [InlineData("{\"a\":\"\\u12g4\"}")]
    [InlineData("{\"a\":\"x}")]
    [InlineData("\uFEFF{}")]
    public void Anything_but_one_standard_object_is_refused(string line) =>
        Assert.Throws<JsonException>(() => JsonFields.Load(line));

    [Fact]
    public void Captures_beyond_a_limit_are_refused()
    {
        // {"text":"123456789"} takes 20 bytes, one more than allowed.
        Refuses("JSON exceeds the size limit.", 19, ("text", "123456789"));
        Refuses("JSON exceeds the size limit.", 17, ("text", "ü ü ü "));       // 17 characters, but 20 bytes
        // Six characters against a limit of 5: a string too long by itself is refused with its own
        // message.
        Refuses("JSON string exceeds the size limit.", 5, ("a", "123456"));
        Refuses("JSON exceeds the size limit.", 2, ("abc", 1));
        // The object counts as a level too: 32 lists inside it make 33, while the 31 captured
        // further down make exactly 32 and pass.
        Refuses("JSON exceeds the nesting limit of 32.", Plenty, ("deep", Nested(32)));
        // Pasted in unchecked, this text would add a second member, b.
        Refuses("A property must serialize to exactly one JSON value.", Plenty, ("a", new RawJson("1,\"b\":2")));
        Refuses("Properties must serialize to a single JSON line.", Plenty, ("a", new RawJson("[1,\n2]")));
        JsonFields.Capture(Plenty, ("deep", Nested(31)));
        // NaN has no JSON form and fails with another exception type, so Refuses can't check it.
        Assert.Throws<JsonException>(() => JsonFields.Capture(Plenty, ("number", double.NaN)));

        var many = new Dictionary<string, object?>();
        // The fields alone reach MaxFields, and the event name given as the third argument makes
        // one too many.
        for (var i = 0; i < JsonFields.MaxFields; i++) many[$"{i}"] = i;
        Assert.Throws<ArgumentException>(() => JsonFields.Capture(many, Plenty, "too many"));
        many.Remove("0");
        // With "0" gone and event_name in its place the count is MaxFields again. The name
        // argument replaces that entry instead of adding one, so the capture succeeds.
        many["event_name"] = "replaced";
        Assert.Equal("name", JsonFields.Capture(many, Plenty, "name").GetString("event_name"));

        // The whole message is compared, so an ArgumentException that names a parameter would
        // fail, as .NET appends the name to the message.
        static void Refuses(string message, int limit, (string, object?) value) =>
            Assert.Equal(message, Assert.Throws<ArgumentException>(() => JsonFields.Capture(limit, value)).Message);

        // Nested(1) is [] and Nested(2) is [[]].
        static object Nested(int levels) => levels == 1 ? new List<int>() : new List<object> { Nested(levels - 1) };
    }

    [Fact]
    public void Event_line_joins_the_event_the_user_and_the_time()
    {
        // The user's level 2 wins over the event's 1, and the event's own _ts and retention_day
        // give way to computed ones.
        var @event = JsonFields.Of(("event_name", "coin"), ("level", 1), ("_ts", 5), ("retention_day", 9));
        var user = JsonFields.Of(("level", 2), ("realtime_segments", new[] { "a" }),
            ("device.time_zone_offset_seconds", 3600));
        // 90,000,000 ms is 01:00 UTC on 2 January, and the offset of 3600 s makes it 02:00 local
        // time. The first open at 82,800,000 ms is 23:00 UTC the day before, so install_day is a
        // UTC date. Two hours have passed, yet retention_day is 1, because it counts calendar
        // days.
        Assert.Equal("{\"event_name\":\"coin\",\"level\":2,\"realtime_segments\":[\"a\"],\"device.time_zone_offset_seconds\":3600,"
            + "\"realtime_variants\":null,\"realtime_personalizations\":null,\"_ts\":90000000,\"engagement_time_msec\":7,"
            + "\"event_local_day_of_week\":\"5 - Friday\",\"event_local_hour\":2,\"event_local_hour_minute\":200,"
            + "\"event_date\":19700102,\"install_day\":19700101,\"retention_day\":1,\"retention_hour\":2,\"retention_minute\":120}\n",
            @event.EventLine(user, 90_000_000, 7, 82_800_000));
    }

    /// <summary>
    /// In turn: an offset of a whole day leaves the local time unknown but not the date; a negative
    /// first open counts as none, and event_date stays in UTC though it is still Wednesday locally;
    /// a first open after the event gives retention 0, not less; a timestamp beyond the calendar
    /// has no date.
    /// </summary>
    [Theory]
    [InlineData(86400, 0L, null, "\"-1 - Unknown\",\"event_local_hour\":-1,\"event_local_hour_minute\":-1,\"event_date\":19700101,"
        + "\"install_day\":null,\"retention_day\":null,\"retention_hour\":null,\"retention_minute\":null}")]
    [InlineData(-3600, 0L, -1L, "\"3 - Wednesday\",\"event_local_hour\":23,\"event_local_hour_minute\":2300,\"event_date\":19700101,"
        + "\"install_day\":null,\"retention_day\":null,\"retention_hour\":null,\"retention_minute\":null}")]
    [InlineData(0, 0L, 90_000_000L, "\"4 - Thursday\",\"event_local_hour\":0,\"event_local_hour_minute\":0,\"event_date\":19700101,"
        + "\"install_day\":19700102,\"retention_day\":0,\"retention_hour\":0,\"retention_minute\":0}")]
    [InlineData(0, long.MaxValue, 0L, "\"-1 - Unknown\",\"event_local_hour\":-1,\"event_local_hour_minute\":-1,\"event_date\":null,"
        + "\"install_day\":19700101,\"retention_day\":null,\"retention_hour\":null,\"retention_minute\":null}")]
    public void Times_that_cannot_be_told_are_unknown(int offset, long timestamp, long? firstOpen, string end) =>
        Assert.EndsWith(end + "\n", JsonFields.Of(("device.time_zone_offset_seconds", offset))
            .EventLine(JsonFields.Empty, timestamp, 0, firstOpen));
}
