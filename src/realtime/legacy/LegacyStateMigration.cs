/*
 * Puts together one LegacyState from up to four sources. CreateReader reads the preferences at
 * once and returns a function that later asks the native state and the two slot files. Read then
 * fills each gap from the next source in order: native, newer slot, older slot, preferences. A
 * slot counts only when its format, generation and SHA-256 digest are right.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Quenbys.Analytics;

/// Lets a player of an older client stay the same player: gathers what it left in the phone's system, in two files that
/// it wrote by turns, and in the program's preferences. Only reads.
static class LegacyStateMigration
{
    const int MaxSlotBytes = 512 * 1024, MaxPayloadBytes = 256 * 1024;

    /// To be called on the client's thread, which owns the preferences; the reader that it gives, on the worker's.
    internal static Func<LegacyState> CreateReader(AppHost host)
    {
        var preferences = ReadPlayerPrefs(host.ReadText, host.ReadNumber);
        return () => Read(host.DataFolder, preferences, LegacyNativeState.Read(host.Phone));
    }

    /// <summary>
    /// The first opening has three sources, the best first. The install time is used only when the
    /// flag says that a first opening was sent; a missing flag reads as 0.
    /// </summary>
    internal static LegacyState ReadPlayerPrefs(Func<string, string?> readText, Func<string, int, int> readInt) => new(
        LegacyValues.UserId(readText("user_pseudo_id")),
        LegacyValues.Number(readText("session_number")),
        LegacyValues.Timestamp(readText("first_open_timestamp"))
            ?? LegacyValues.Timestamp(readText("first_open_candidate_open_ts"))
            ?? (readInt("is_sent_first_open", 0) == 1 ? LegacyValues.Timestamp(readText("install_timestamp")) : null));

    internal static LegacyState Read(string directory, LegacyState preferences, LegacyState native)
    {
        // With all three values known, the files needn't be opened.
        if (native.IsComplete) return native;
        var (a, b) = (ReadSlot(Path.Combine(directory, "quenbys_sdk_state_a.json")),
            ReadSlot(Path.Combine(directory, "quenbys_sdk_state_b.json")));
        // With generations 7 and 8 the second file goes first. A damaged slot has generation 0 and
        // so falls behind any valid one; on a tie the first file leads.
        var (newer, older) = a.Generation < b.Generation ? (b, a) : (a, b);
        // Each value falls back by itself: the ID can come from the native state, the session
        // number from a slot and the first opening from the preferences.
        return native.Fallback(newer.State).Fallback(older.State).Fallback(preferences);
    }

    /// An empty state of generation 0 when the file is missing or damaged.
    internal static (LegacyState State, long Generation) ReadSlot(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            // Looked at before the buffer is allocated, so an oversized file costs no memory.
            if (file.Length > MaxSlotBytes) return (new(), 0);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return ReadSlot(LegacyValues.Parse(DiskQueue.Utf8.GetString(bytes)));
        }
        catch (Exception failure) when (failure is FileNotFoundException or DirectoryNotFoundException or JsonException
            or DecoderFallbackException) { return (new(), 0); }
    }

    static (LegacyState, long) ReadSlot(JsonElement slot)
    {
        var generation = LegacyValues.IntegerText(slot, "generation");
        // The generation must be a positive integer that fits a long, so long.Parse below can't
        // fail and 0 stays free for an unusable slot.
        if (LegacyValues.IntegerText(slot, "format_version") != "1" || generation is null or ['0' or '-', ..]
            || Text("payload_json") is not { } payload || DiskQueue.Utf8.GetByteCount(payload) > MaxPayloadBytes
            || !Digest($"1\n{generation}\n{payload}").Equals(
                Text("content_sha256"), StringComparison.OrdinalIgnoreCase))
            return (new(), 0);

        // The payload is JSON inside a JSON string, hence a second parse. If it fails, the
        // caller's catch makes the slot empty.
        var state = LegacyValues.Parse(payload);
        var userId = state.TryGetProperty("sdk_persistent_properties", out var properties)
            && properties.ValueKind == JsonValueKind.Object ? LegacyValues.UserId(properties, "user_pseudo_id") : null;
        return (new(userId, LegacyValues.Number(LegacyValues.IntegerText(state, "session_number")),
            LegacyValues.Timestamp(LegacyValues.IntegerText(state, "first_open_ts_ms"))), long.Parse(generation));

        string? Text(string name) =>
            slot.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String
                ? value.GetString() : null;
    }

    /// <summary>
    /// Gives capital hex digits, while the comparison above accepts either case.
    /// </summary>
    static string Digest(string text) => Convert.ToHexString(SHA256.HashData(DiskQueue.Utf8.GetBytes(text)));
}
