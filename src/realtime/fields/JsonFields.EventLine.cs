using System.Text;

namespace Quenbys.Analytics;

/// The line of an event: its own members, the user's properties, and what follows from the time.
partial class JsonFields
{
    /// Receivers expect these in every event.
    static readonly string[] ArrayPropertyKeys =
        ["realtime_variants", "realtime_segments", "realtime_personalizations"];

    /// One line for the event with these members. Times are Unix milliseconds; -1 is an unknown first open.
    internal string EventLine(JsonFields userProperties, long timestamp, long engagementTime, long? firstOpenTimestamp)
    {
        var line = new StringBuilder("{", Members.Length + userProperties.Members.Length + 512);
        foreach (var (key, member) in fields)
            if (!IsTimingField(key) && !userProperties.ContainsKey(key)) line.Append(member).Append(',');
        line.Append(userProperties.untimedMembers ??= userProperties.WithoutTiming());
        foreach (var key in ArrayPropertyKeys)
            if (!ContainsKey(key) && !userProperties.ContainsKey(key)) line.Append('"').Append(key).Append("\":null,");

        var offset = (userProperties.ContainsKey(TimeZoneOffsetKey) ? userProperties : this).timeZoneOffsetSeconds;
        var (utc, local) = (Utc(timestamp), LocalTime(timestamp, offset));
        var installed = firstOpenTimestamp is { } first and not -1 ? Utc(first) : null;
        var age = utc != null && installed != null ? Math.Max(0, timestamp - firstOpenTimestamp!.Value) : (long?)null;
        var days = age != null ? Math.Max(0, (utc!.Value.Date - installed!.Value.Date).Days) : (long?)null;
        Time("_ts", timestamp);
        Time("engagement_time_msec", engagementTime);
        line.Append(Invariant, $"\"event_local_day_of_week\":\"{DayOfWeek(local)}\",");
        Time("event_local_hour", local?.Hour ?? -1);
        Time("event_local_hour_minute", local?.Hour * 100 + local?.Minute ?? -1);
        Time("event_date", Date(utc));
        Time("install_day", Date(installed));
        Time("retention_day", days);
        Time("retention_hour", age / 3600000);
        Time("retention_minute", age / 60000);
        line.Length--;
        return line.Append("}\n").ToString();

        void Time(string key, long? value) =>
            line.Append(Invariant, $"\"{key}\":{value?.ToString(Invariant) ?? "null"},");
    }

    /// Made once: the same user properties go out with many events.
    string? untimedMembers;

    string WithoutTiming()
    {
        var members = new StringBuilder(Members.Length + 1);
        foreach (var (key, member) in fields)
            if (!IsTimingField(key)) members.Append(member).Append(',');
        return members.ToString();
    }

    /// These are always worked out here, whatever a caller gives.
    static bool IsTimingField(string key) => key is "_ts" or "engagement_time_msec" or "event_local_day_of_week"
        or "event_local_hour" or "event_local_hour_minute" or "event_date"
        or "install_day" or "retention_day" or "retention_hour" or "retention_minute";

    static string DayOfWeek(DateTime? day) => day is { DayOfWeek: var name } ? $"{(int)name} - {name}" : "-1 - Unknown";

    /// 20261218 for 18 December 2026.
    internal static int? UtcDate(long timestamp) => Date(Utc(timestamp));

    static int? Date(DateTime? time) => time is { } day ? day.Year * 10000 + day.Month * 100 + day.Day : null;

    static DateTime? LocalTime(long timestamp, long? offsetSeconds) =>
        Utc(timestamp) != null && offsetSeconds != null ? Utc(timestamp + offsetSeconds.Value * 1000) : null;

    /// None outside the years 1 to 9999.
    static DateTime? Utc(long timestamp) =>
        timestamp >= (DateTime.MinValue - DateTime.UnixEpoch).TotalMilliseconds
        && timestamp <= (DateTime.MaxValue - DateTime.UnixEpoch).TotalMilliseconds
            ? DateTime.UnixEpoch.AddMilliseconds(timestamp) : null;
}
