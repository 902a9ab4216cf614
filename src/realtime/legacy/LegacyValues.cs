/*
 * Decides which saved values are usable, with the same rules for plain texts and for JSON. The
 * JSON methods reduce a property to text, and the text methods check it; what fails becomes null,
 * or 0 for a number, which LegacyState takes as unknown.
 */
using System.Globalization;
using System.Text.Json;

namespace Quenbys.Analytics;

/// Which values of an older client are taken over, wherever they stood.
static class LegacyValues
{
    const int MaxUserIdLength = 4096;
    const long LastTimestamp = 253402300799999;          // the end of the year 9999

    internal static string? UserId(string? text) =>
        string.IsNullOrWhiteSpace(text) || text.Length > MaxUserIdLength ? null : text;

    /// <summary>
    /// The largest long is refused too, so that one can still be added to whatever passes.
    /// </summary>
    internal static long Number(string? text) => Integer(text) is { } number and < long.MaxValue ? number : 0;

    internal static long? Timestamp(string? text) => Integer(text) is { } time and <= LastTimestamp ? time : null;

    internal static string? UserId(JsonElement json, string name) =>
        json.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String
            ? UserId(value.GetString()) : null;

    /// The text of a whole number; none for anything else.
    internal static string? IntegerText(JsonElement json, string name) =>
        json.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt64(out _)
            ? value.GetRawText() : null;

    /// <summary>
    /// Too deep a nesting or a repeated name throws JsonException. The root must be an object,
    /// since TryGetProperty throws on other kinds.
    /// </summary>
    internal static JsonElement Parse(string json)
    {
        var root = JsonElement.Parse(json, new() { MaxDepth = 16, AllowDuplicateProperties = false });
        return root.ValueKind == JsonValueKind.Object
            ? root : throw new JsonException("Legacy state must be a JSON object.");
    }

    /// <summary>
    /// Zero and negative numbers count as missing, like null or unreadable text.
    /// </summary>
    static long? Integer(string? text) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && number > 0
            ? number : null;
}
