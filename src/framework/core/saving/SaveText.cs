using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orvane;

/// The JSON text of saved values. Save files of earlier versions must stay readable, so change nothing here lightly.
static class SaveText
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new FloatConverter(), new DoubleConverter() },
    };

    internal static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// An empty text reads as the type's empty value.
    internal static T? Read<T>(string? text) =>
        string.IsNullOrEmpty(text) ? default : JsonSerializer.Deserialize<T>(text, Options);

    internal static T Load<T>(Dictionary<string, string> entries, string key, T @default) =>
        entries.TryGetValue(key, out var text) && !string.IsNullOrEmpty(text) && TryLoad<T>(entries, key, out var value)
            ? value : @default;

    /// One damaged value must not stop what needs it, time after time. Its text is kept beside it, since the next save
    /// takes its place, and the log tells of it once.
    internal static bool TryLoad<T>(Dictionary<string, string> entries, string key, out T value)
    {
        value = default!;
        if (!entries.TryGetValue(key, out var text)) return false;
        try
        {
            value = Read<T>(text)!;
            return true;
        }
        catch (JsonException failure)
        {
            var copy = key + ".unreadable";
            if (entries.TryGetValue(copy, out var kept) && kept == text) return false;
            entries[copy] = text;
            Log.Error($"The saved value \"{key}\" can't be read: {failure.Message} "
                + $"The game goes on without it and keeps its text in the save file as \"{copy}\".");
            return false;
        }
    }

    sealed class FloatConverter : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? (float)NotFinite(reader.GetString()) : reader.GetSingle();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
            writer.WriteRawValue(Number(value.ToString(CultureInfo.InvariantCulture), float.IsFinite(value)));
    }

    sealed class DoubleConverter : JsonConverter<double>
    {
        public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? NotFinite(reader.GetString()) : reader.GetDouble();

        public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
            writer.WriteRawValue(Number(value.ToString(CultureInfo.InvariantCulture), double.IsFinite(value)));
    }

    /// A whole number keeps a ".0", so that its text still says that it is not an integer.
    static string Number(string digits, bool finite) =>
        !finite ? $"\"{digits}\"" : digits.AsSpan().ContainsAny('.', 'E') ? digits : digits + ".0";

    static double NotFinite(string? text) => text switch
    {
        "NaN" => double.NaN,
        "Infinity" => double.PositiveInfinity,
        "-Infinity" => double.NegativeInfinity,
        _ => throw new JsonException($"\"{text}\" is not a number."),
    };
}
