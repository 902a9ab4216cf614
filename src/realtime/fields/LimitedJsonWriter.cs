/*
 * Builds one JSON text for JsonFields.Capture, which opens an object, gives names and values in
 * turn, and closes it. Value chooses the form by the runtime type and calls itself through Map and
 * Sequence for what is nested. All text goes through Write, which keeps it within the limit,
 * counted in characters. After an exception the text is left half written, so the writer is of no
 * more use.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Quenbys.Analytics;

/// Writes the values of an event as compact JSON. Refuses what is too long or too deep before it takes memory: it works
/// on the caller's thread, with whatever the caller has.
sealed class LimitedJsonWriter(int limit)
{
    const int MaxDepth = 32;

    readonly StringBuilder text = new(Math.Min(limit, 512));
    int depth;

    internal int Length => text.Length;

    public override string ToString() => text.ToString();

    internal void StartObject() => Open('{');
    internal void EndObject() => Close('}');

    internal void Name(string name)
    {
        Separate();
        String(name);
        Write(":");
    }

    internal void Value(object? value)
    {
        // The order matters: a string is also a sequence, a dictionary too, and numbers and dates
        // are IFormattable, so the narrower cases must stand before the wider ones.
        switch (value)
        {
            case null: Write("null"); break;
            case string words: String(words); break;
            case bool yes: Write(yes ? "true" : "false"); break;
            case sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal:
                Number((ISpanFormattable)value);
                break;
            // Only the length is checked here. Whether the text is one well-formed value, and how
            // deep it goes, shows when JsonFields.Load reads the result.
            case RawJson json:
                CheckLength(json.Text);
                Write(json.Text);
                break;
            case IDictionary map: Map(map); break;
            case IEnumerable sequence: Sequence(sequence); break;
            case DateTime or DateTimeOffset or DateOnly or TimeOnly:
                String(((IFormattable)value).ToString("O", CultureInfo.InvariantCulture));
                break;
            // What else can format itself goes out as a string: a Guid, or an enum value by its
            // name.
            case char or IFormattable: String(Convert.ToString(value, CultureInfo.InvariantCulture)!); break;
            default:
                throw new ArgumentException($"A value of type {value.GetType()} can't be sent; give texts, numbers, "
                    + "true or false, or lists and dictionaries of them.");
        }
    }

    void Map(IDictionary map)
    {
        StartObject();
        foreach (DictionaryEntry entry in map)
        {
            Name(entry.Key as string ?? throw new ArgumentException($"The key {entry.Key} must be a text."));
            Value(entry.Value);
        }
        EndObject();
    }

    void Sequence(IEnumerable sequence)
    {
        Open('[');
        foreach (var item in sequence)
        {
            Separate();
            Value(item);
        }
        Close(']');
    }

    void Open(char bracket)
    {
        // The outermost object counts as 1. A list that contains itself ends here at level 33
        // instead of exhausting the stack.
        if (++depth > MaxDepth) throw new ArgumentException($"JSON exceeds the nesting limit of {MaxDepth}.");
        Write([bracket]);
    }

    void Close(char bracket)
    {
        depth--;
        Write([bracket]);
    }

    /// A comma, unless this is the first in its container.
    void Separate()
    {
        // A string that ends in a bracket is no trouble, as its closing quote comes last.
        // Something must have been opened before, or there is no last character.
        if (text[^1] is not ('{' or '[')) Write(",");
    }

    void Number(ISpanFormattable number)
    {
        // Room enough for the number types in Value: a decimal takes at most 31 characters. NaN
        // and the infinities come out as words, which JsonLineReader refuses when the text is
        // loaded.
        Span<char> digits = stackalloc char[64];
        number.TryFormat(digits, out var length, default, CultureInfo.InvariantCulture);
        Write(digits[..length]);
    }

    void String(string words)
    {
        CheckLength(words);
        Write("\"");
        var rest = words.AsSpan();
        while (rest.IndexOfAny(JsonLineReader.Special) is >= 0 and var special)
        {
            Write(rest[..special]);
            Write(rest[special] is '"' or '\\' ? $"\\{rest[special]}" : $"\\u{(int)rest[special]:x4}");
            rest = rest[(special + 1)..];
        }
        Write(rest);
        Write("\"");
    }

    void CheckLength(string words)
    {
        if (words.Length > limit) throw new ArgumentException("JSON string exceeds the size limit.");
    }

    void Write(ReadOnlySpan<char> characters)
    {
        // Tested before appending, so the text never grows past the limit; the subtraction can't
        // overflow, as a sum might.
        if (limit - text.Length < characters.Length) throw new ArgumentException(JsonFields.TooLarge);
        text.Append(characters);
    }
}
