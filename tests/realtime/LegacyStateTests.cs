/*
 * Checks how state left by an older SDK is found again: in two slot files, in the preferences and
 * on the phone. Slot builds a slot file's text with a matching digest unless told otherwise, and
 * Read passes it through a real file to ReadSlot. The later tests cover which source wins, and
 * what the preferences, Android and iOS readers make of their values.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Quenbys.Analytics.Tests;

public sealed class LegacyStateTests : IDisposable
{
    const string Payload = "{\"first_open_ts_ms\":5,\"session_number\":6,\"sdk_persistent_properties\":{\"user_pseudo_id\":\"me\"}}";
    readonly string folder = Directory.CreateTempSubdirectory("realtime-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Generation and version go in as raw JSON, so a test can pass a quoted number or smuggle in a
    /// second member. The digest covers the payload before it is escaped as a JSON string.
    /// </summary>
    static string Slot(string generation, string payload = Payload, string version = "1", string? digest = null) =>
        $$"""
        { "format_version": {{version}}, "generation": {{generation}},
          "payload_json": {{JsonSerializer.Serialize(payload)}},
          "content_sha256": "{{digest ?? Digest($"1\n{generation}\n{payload}")}}" }
        """;

    static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    (LegacyState State, long Generation) Read(string slot)
    {
        var file = Path.Combine(folder, "slot");
        File.WriteAllText(file, slot);
        return LegacyStateMigration.ReadSlot(file);
    }

    [Fact]
    public void Sound_slot_is_read() => Assert.Equal((new LegacyState("me", 6, 5), 3), Read(Slot("3")));

    /// <summary>
    /// The last case is sound JSON followed by blanks, which JSON allows, so its length alone
    /// condemns it. The generation of twenty nines doesn't fit a long.
    /// </summary>
    public static TheoryData<string> Damaged =>
    [
        "", "[]", Slot("0"), Slot("\"3\""), Slot("3", version: "2"), Slot("3", digest: "00"), Slot("3") + "{}",
        Slot("3, \"generation\": 3"), Slot("99999999999999999999"), Slot("3", payload: "{"),
        Slot("3") + new string(' ', 524288),
    ];

    /// <summary>
    /// Damage gives an empty state with generation 0 instead of an exception, and a slot that
    /// claims generation 0 is itself refused.
    /// </summary>
    [Theory, MemberData(nameof(Damaged))]
    public void Damaged_slot_is_empty(string slot) => Assert.Equal((new LegacyState(), 0), Read(slot));

    [Theory]
    [InlineData("3", "5", "b")]
    [InlineData("5", "5", "a")]
    public void Newer_slot_goes_first_and_the_phone_before_both(string a, string b, string winner)
    {
        // The id is replaced before Slot computes the digest, so both files are sound.
        File.WriteAllText(Path.Combine(folder, "quenbys_sdk_state_a.json"),
            Slot(a, Payload.Replace("\"me\"", "\"a\"")));
        File.WriteAllText(Path.Combine(folder, "quenbys_sdk_state_b.json"),
            Slot(b, Payload.Replace("\"me\"", "\"b\"")));
        var preferences = new LegacyState("old", 1, 1);
        // Sources are merged member by member: the phone gives session number 9, the winning slot
        // the id and first open 5, and the preferences come last. At equal generations slot a
        // wins.
        Assert.Equal(new(winner, 9, 5), LegacyStateMigration.Read(folder, preferences, new(SessionNumber: 9)));
        Assert.Equal(new("me", 1, 2), LegacyStateMigration.Read(folder, preferences, new("me", 1, 2)));
    }

    /// <summary>
    /// Blanks and a plus sign are accepted. 253402300800000 is one millisecond past what
    /// DateTimeOffset can hold, and is dropped like the negative value. A blank user id counts as
    /// none.
    /// </summary>
    [Theory]
    [InlineData("first_open_timestamp", "7", 7L)]
    [InlineData("first_open_candidate_open_ts", " +7 ", 7L)]
    [InlineData("install_timestamp", "7", 7L)]
    [InlineData("first_open_timestamp", "253402300800000", null)]
    [InlineData("first_open_timestamp", "-3", null)]
    public void Preferences_tell_the_first_open(string key, string value, long? firstOpen) =>
        Assert.Equal(new(null, 0, firstOpen),
            LegacyStateMigration.ReadPlayerPrefs(name =>
                name == key ? value : name == "user_pseudo_id" ? " " : null, (_, _) => 1));

    [Fact]
    public void Phone_tells_the_install_time_only_of_an_older_installation()
    {
        var phone = new TestPhone { Saved = { ["session_number"] = ("java.lang.Integer", "4") } };
        // The phone has an install time of 1,000, but it isn't used until first_open_fired shows
        // that the app ran before.
        Assert.Equal(new(), LegacyNativeState.Read(phone));
        phone.Saved["first_open_fired"] = ("java.lang.Boolean", "true");
        Assert.Equal(new(FirstOpen: 1_000), LegacyNativeState.Read(phone));
        // An install time of 0 counts as unknown, so the anchor is taken.
        phone.InstallTime = 0;
        phone.Saved["rt2_anchor_ms"] = ("java.lang.Long", "8");
        Assert.Equal(new(FirstOpen: 8), LegacyNativeState.Read(phone));
    }

    [Fact]
    public void Iphone_tells_it_as_json() => Assert.Equal(new("me", 4, 8), LegacyNativeState.ReadIos(
        () => Marshal.StringToCoTaskMemUTF8("{\"user_pseudo_id\":\"me\",\"session_number\":4,\"first_seen_ms\":0,\"rt2_anchor_ms\":8}"),
        Marshal.FreeCoTaskMem));
}
