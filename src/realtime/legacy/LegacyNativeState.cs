/*
 * Asks the phone's system for the user ID, the session number and the time of first opening: on
 * Android as saved values, one by one, on an iPhone as one JSON text from a native function. Both
 * ways filter through LegacyValues, so an unusable value counts as unknown in the LegacyState they
 * give.
 */
using System.Globalization;

namespace Quenbys.Analytics;

/// What an older client left with the system of a phone.
static class LegacyNativeState
{
    internal static LegacyState Read(IPhone? phone) =>
        phone == null ? new() : PlatformThread.Run(phone, () => ReadAndroid(phone));

    static LegacyState ReadAndroid(IPhone phone)
    {
        var userId = LegacyValues.UserId(Value("user_pseudo_id", "java.lang.String"));
        var sessions = LegacyValues.Number(Value("session_number", "java.lang.Long"));
        var anchor = LegacyValues.Timestamp(Value("rt2_anchor_ms", "java.lang.Long"));
        // Any one of these traces shows that the older client ran here. Only then is the install
        // time taken as the first opening, with the anchor in reserve; a new player gets none.
        var wasInstalled = userId != null || sessions > 0 || anchor != null
            || Value("first_open_fired_v2", "java.lang.Boolean") == "true"
            || Value("first_open_fired", "java.lang.Boolean") == "true";
        var installed = wasInstalled
            ? LegacyValues.Timestamp(phone.InstallTime.ToString(CultureInfo.InvariantCulture)) : null;
        return new(userId, sessions, installed ?? anchor);

        // A value saved under another Java class counts as missing.
        string? Value(string key, string className) =>
            phone.SavedValue(key) is { } value && value.ClassName == className ? value.Text : null;
    }

    /// From a native function of an iPhone, which gives JSON.
    internal static LegacyState ReadIos(Func<nint> read, Action<nint> free)
    {
        var json = LegacyValues.Parse(NativeText.Take(read, free)
            ?? throw new IOException("Could not read legacy iOS state."));
        return new(LegacyValues.UserId(json, "user_pseudo_id"),
            LegacyValues.Number(LegacyValues.IntegerText(json, "session_number")),
            LegacyValues.Timestamp(LegacyValues.IntegerText(json, "first_seen_ms"))
                ?? LegacyValues.Timestamp(LegacyValues.IntegerText(json, "rt2_anchor_ms")));
    }
}
