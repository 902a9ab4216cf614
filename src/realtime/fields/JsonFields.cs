/*
 * Holds a JSON object as a list of raw member texts, looked up by name. Capture copies the
 * caller's values, writes them with LimitedJsonWriter and hands the text to Load, which also takes
 * saved lines; Load walks the text with JsonLineReader and cuts it into members. The getters parse
 * a single member anew at each call, through ReadValue. Update and Remove leave this object as it
 * is and give another one, or this one when there is nothing to change.
 */
using System.Globalization;
using System.Text.Json;

namespace Quenbys.Analytics;

/// The members of a JSON object, each as the exact text in which it was written or read: an event, the user's
/// properties. Nothing is written anew on its way to the disk and to the server. Never changes, so that threads may
/// share it.
sealed partial class JsonFields
{
    internal const int MaximumBytes = 1048576;
    internal const int MaxFields = 1024;
    internal const string TooLarge = "JSON exceeds the size limit.";
    const string TimeZoneOffsetKey = "device.time_zone_offset_seconds";
    const int SecondsInDay = 86400;
    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    internal static readonly JsonFields Empty = new([]);

    /// <summary>
    /// The key is the name without escapes; the text is the whole member, name included, such as
    /// "a":1, with no comma or blanks before it.
    /// </summary>
    readonly OrderedDictionary<string, string> fields;
    /// <summary>
    /// Null when the member is missing, is no integer, or reaches a whole day either way: 86399 is
    /// kept, 86400 isn't.
    /// </summary>
    readonly long? timeZoneOffsetSeconds;

    /// <summary>
    /// Keeps the dictionary itself, not a copy, so whoever calls this must not change it
    /// afterwards.
    /// </summary>
    JsonFields(OrderedDictionary<string, string> fields)
    {
        // Has to come first, as GetInteger below already looks into the field.
        this.fields = fields;
        Members = string.Join(',', fields.Values);
        if (GetInteger(TimeZoneOffsetKey) is > -SecondsInDay and < SecondsInDay and var offset)
            timeZoneOffsetSeconds = offset;
    }

    internal string Members { get; }
    internal string Json => $"{{{Members}}}";

    /// Takes a caller's values, on the caller's thread.
    internal static JsonFields Capture(IReadOnlyDictionary<string, object?> values, int maxBytes,
        string? eventName = null)
    {
        ArgumentNullException.ThrowIfNull(values);
        var copy = new OrderedDictionary<string, object?>();
        foreach (var (key, value) in values)
        {
            // Checked before each value is added, so a huge dictionary is given up early instead
            // of being copied whole. A null key passes this test and fails in Add, as does a key
            // that comes twice.
            if (copy.Count == Math.Min(MaxFields, maxBytes) || key?.Length > maxBytes)
                throw new ArgumentException(TooLarge);
            copy.Add(key!, value);
        }
        if (eventName != null)
        {
            // An event_name among the values is overwritten where it stands and needs no room;
            // only a new one would become field 1025.
            if (copy.Count == MaxFields && !copy.ContainsKey("event_name"))
                throw new ArgumentException("JSON has too many fields.");
            copy["event_name"] = eventName;
        }

        var writer = new LimitedJsonWriter(maxBytes);
        // Where the writer stood after each value. Load compares this with the place where the
        // parser sees the value end.
        var fieldEnds = new Dictionary<string, int>(copy.Count);
        writer.StartObject();
        foreach (var (key, value) in copy)
        {
            writer.Name(key);
            writer.Value(value);
            fieldEnds[key] = writer.Length;
        }
        writer.EndObject();
        var json = writer.ToString();
        // The writer has counted characters only. Outside ASCII a character can take up to three
        // bytes in UTF-8, so the finished text is measured again.
        CheckSize(json, maxBytes);
        return Load(json, fieldEnds);
    }

    internal static JsonFields Capture(int maxBytes, params (string Key, object? Value)[] values) =>
        Capture(Dictionary(values), maxBytes);

    /// The client's own properties.
    internal static JsonFields Of(params (string Key, object? Value)[] values) => Capture(MaximumBytes, values);

    internal static Dictionary<string, object?> Dictionary((string Key, object? Value)[] values)
    {
        ArgumentNullException.ThrowIfNull(values);
        if (values.Length > MaxFields) throw new ArgumentException("JSON has too many fields.");
        var map = new Dictionary<string, object?>(values.Length);
        foreach (var (key, value) in values) map.Add(key, value);
        return map;
    }

    /// Reads one line. With the places where the values of a capture end, each must hold exactly one value: ready JSON
    /// from outside can't smuggle in members.
    internal static JsonFields Load(string json, Dictionary<string, int>? fieldEnds = null)
    {
        // Strings from the writer have their line breaks escaped, but a RawJson value can bring
        // bare ones, even between tokens.
        if (json.AsSpan().IndexOfAny('\n', '\r') >= 0)
            throw new ArgumentException("Properties must serialize to a single JSON line.");
        // A capture is held to the writer's own depth of 32, because the writer doesn't count the
        // nesting inside a RawJson; a saved line may go to 64.
        var reader = new JsonLineReader(json, fieldEnds != null ? 32 : JsonLineReader.DefaultDepth);
        if (reader.Read() != JsonToken.ObjectStart)
            throw new JsonException("Saved user properties must be a JSON object.");

        var fields = new OrderedDictionary<string, string>();
        var start = reader.Position;
        JsonToken token;
        while ((token = reader.Read()) == JsonToken.Name)
        {
            var name = reader.Text;
            if (reader.Read() == JsonToken.None) throw new JsonException("A property must contain a JSON value.");
            reader.Skip();
            var end = reader.Position;
            // Say "a" is given the raw JSON 1,"b":2. The writer records 12 as its end in
            // {"a":1,"b":2}, the reader finds it at 6, and the rest isn't blank: refused.
            if (fieldEnds != null && !EndsAt(name, end))
                throw new ArgumentException("A property must serialize to exactly one JSON value.");
            // The slice begins behind the previous value, so it still has the comma: in {"a":1,
            // "b":2} the second is , "b":2 before the trim. Add throws on a repeated name, even
            // when the two are escaped differently, since names are compared unescaped.
            fields.Add(name, json[start..end].TrimStart(',', ' ', '\t'));
            start = end;
        }
        if (token != JsonToken.ObjectEnd || !reader.AtEnd)
            throw new JsonException("Incomplete or trailing content in user properties.");
        return new(fields);

        // The recorded end may lie further on only by blanks, which a RawJson can have behind its
        // value. The test for recorded >= end also keeps the span's length from being negative.
        bool EndsAt(string name, int end) => fieldEnds.TryGetValue(name, out var recorded) && recorded >= end
            && JsonLineReader.IsBlank(json.AsSpan(end, recorded - end));
    }

    internal static void CheckSize(string json, int maxBytes)
    {
        // A character never takes less than one byte, so a text with too many characters is
        // refused without counting its bytes.
        if (json.Length > maxBytes || DiskQueue.Utf8.GetByteCount(json) > maxBytes)
            throw new ArgumentException(TooLarge);
    }

    internal bool ContainsKey(string key) => fields.ContainsKey(key);

    /// Missing, like the next two, when the value is of another kind.
    internal string? GetString(string key) =>
        ReadValue(key, out var token) is { } reader && token == JsonToken.String ? reader.Text : null;

    /// <summary>
    /// Goes by how the number is written: 5.0 and 1e3 are Float tokens and give null, as does an
    /// integer too large for a long.
    /// </summary>
    internal long? GetInteger(string key) =>
        ReadValue(key, out var token) is { } reader && token == JsonToken.Integer
        && long.TryParse(reader.Text, NumberStyles.AllowLeadingSign, Invariant, out var number) ? number : null;

    internal bool? GetBoolean(string key)
    {
        ReadValue(key, out var token);
        return token is JsonToken.True or JsonToken.False ? token == JsonToken.True : null;
    }

    /// <summary>
    /// False for a missing key as well; ContainsKey tells the two apart.
    /// </summary>
    internal bool IsNull(string key)
    {
        ReadValue(key, out var token);
        return token == JsonToken.Null;
    }

    /// <summary>
    /// Stricter than the getters above: a missing or null member gives an empty list, but any other
    /// kind, or an item that is no string, throws.
    /// </summary>
    internal List<string> GetStringArray(string key)
    {
        var texts = new List<string>();
        if (ReadValue(key, out var token) is not { } reader || token == JsonToken.Null) return texts;
        if (token != JsonToken.ArrayStart)
            throw new InvalidOperationException($"{key} must be a string array or null.");
        while ((token = reader.Read()) == JsonToken.String) texts.Add(reader.Text);
        if (token != JsonToken.ArrayEnd) throw new InvalidOperationException($"{key} must contain only strings.");
        return texts;
    }

    /// A reader that stands at the first token of the value.
    JsonLineReader? ReadValue(string key, out JsonToken token)
    {
        token = JsonToken.None;
        if (!fields.TryGetValue(key, out var member)) return null;
        // A bare member is no JSON document, so "a":1 is wrapped to {"a":1}. The three reads then
        // take the brace, the name and the first token of the value.
        var reader = new JsonLineReader($"{{{member}}}");
        reader.Read();
        reader.Read();
        token = reader.Read();
        return reader;
    }

    /// These members, with those of the update in place of the same ones here. The same set when nothing differs.
    internal JsonFields Update(JsonFields update)
    {
        OrderedDictionary<string, string>? changed = null;
        // Compares the texts, not their meaning: 1 and 1.0 differ. The copy is made at the first
        // difference; a replaced member keeps its place, a new one goes to the end.
        foreach (var (key, member) in update.fields)
            if (!fields.TryGetValue(key, out var old) || old != member)
                (changed ??= new(fields))[key] = member;
        return changed == null ? this : new(changed);
    }

    internal JsonFields Remove(string key)
    {
        if (!ContainsKey(key)) return this;
        var rest = new OrderedDictionary<string, string>(fields);
        rest.Remove(key);
        return new(rest);
    }
}
