using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Quenbys.Analytics;

enum JsonToken { None, ObjectStart, ObjectEnd, ArrayStart, ArrayEnd, Name, String, Integer, Float, True, False, Null }

/// Reads one line of JSON, token by token, and knows the exact place of each: members are kept and sent as they were
/// written. Only standard JSON passes, so that no receiver stumbles over a line.
sealed class JsonLineReader(string source, int maxDepth = JsonLineReader.DefaultDepth)
{
    internal const int DefaultDepth = 64;                // more would not fit the bits below
    const string NotStandard = "Properties must contain standard JSON values.";

    /// What can't stand in a string as it is.
    internal static readonly SearchValues<char> Special = SearchValues.Create(SpecialCharacters());

    ulong arrays;                                        // one bit for each open container: an array, or an object
    int depth, start, end;                               // start and end: of the last token
    bool valueDue, commaDue;

    /// Just behind the last token; behind the colon, when that was a name.
    internal int Position { get; private set; }

    /// The last token: a name or string without quotes and escapes, anything else as written.
    internal string Text =>
        source[start] == '"' ? Unescape(source.AsSpan(start + 1, end - start - 2)) : source[start..end];

    /// Only blanks are left.
    internal bool AtEnd => IsBlank(source.AsSpan(Position));

    internal static bool IsBlank(ReadOnlySpan<char> text) => text.IndexOfAnyExcept(' ', '\t') < 0;

    internal JsonToken Read()
    {
        SkipBlanks();
        if (Position == source.Length) return JsonToken.None;
        if (source[Position] is '}' or ']') return Close();
        if (commaDue)
        {
            Expect(',');
            SkipBlanks();
        }
        start = Position;
        var isName = depth > 0 && !InArray && !valueDue;
        (valueDue, commaDue) = (isName, !isName);
        var token = isName ? ReadName() : ReadValue();
        if (!isName) end = Position;
        return token;
    }

    /// After the first token of a value: goes to its end.
    internal void Skip()
    {
        if (commaDue) return;
        var outside = depth - 1;
        while (depth > outside && Read() != JsonToken.None) { }
    }

    bool InArray => (arrays >> (depth - 1) & 1) != 0;

    JsonToken ReadName()
    {
        SkipString();
        end = Position;
        SkipBlanks();
        Expect(':');
        return JsonToken.Name;
    }

    JsonToken ReadValue()
    {
        switch (Next)
        {
            case '{': return Open(0, JsonToken.ObjectStart);
            case '[': return Open(1, JsonToken.ArrayStart);
            case '"': SkipString(); return JsonToken.String;
            case 't': return SkipWord("true", JsonToken.True);
            case 'f': return SkipWord("false", JsonToken.False);
            case 'n': return SkipWord("null", JsonToken.Null);
            default: return SkipNumber();
        }
    }

    JsonToken Open(ulong isArray, JsonToken token)
    {
        if (depth == maxDepth) throw new JsonException($"JSON exceeds the nesting limit of {maxDepth}.");
        arrays = arrays & ~(1ul << depth) | isArray << depth;
        depth++;
        Position++;
        commaDue = false;
        return token;
    }

    JsonToken Close()
    {
        if (valueDue) throw new JsonException("A property must contain a JSON value.");
        if (depth == 0 || InArray != (source[Position] == ']')) throw new JsonException(NotStandard);
        var token = InArray ? JsonToken.ArrayEnd : JsonToken.ObjectEnd;
        depth--;
        Position++;
        commaDue = true;
        return token;
    }

    JsonToken SkipWord(string word, JsonToken token)
    {
        if (!source.AsSpan(Position).StartsWith(word, StringComparison.Ordinal)) throw new JsonException(NotStandard);
        Position += word.Length;
        return token;
    }

    JsonToken SkipNumber()
    {
        if (Next == '-') Position++;
        if (Next == '0') Position++;
        else SkipDigits();
        var token = JsonToken.Integer;
        if (Next == '.')
        {
            Position++;
            SkipDigits();
            token = JsonToken.Float;
        }
        if (Next is 'e' or 'E')
        {
            Position++;
            if (Next is '+' or '-') Position++;
            SkipDigits();
            token = JsonToken.Float;
        }
        return token;
    }

    void SkipDigits()
    {
        if (!char.IsAsciiDigit(Next)) throw new JsonException(NotStandard);
        while (char.IsAsciiDigit(Next)) Position++;
    }

    void SkipString()
    {
        Expect('"');
        while (true)
        {
            var special = source.AsSpan(Position).IndexOfAny(Special);
            if (special >= 0) Position += special;
            else Position = source.Length;
            if (Next != '\\') break;
            Position++;
            var escape = Next;
            if (escape is not ('"' or '\\' or '/' or 'b' or 'f' or 'n' or 'r' or 't' or 'u'))
                throw new JsonException(NotStandard);
            Position++;
            for (var digits = escape == 'u' ? 4 : 0; digits > 0; digits--, Position++)
                if (!char.IsAsciiHexDigit(Next)) throw new JsonException(NotStandard);
        }
        Expect('"');
    }

    /// The next character, or 0 at the end: that fits nowhere.
    char Next => Position < source.Length ? source[Position] : '\0';

    void Expect(char character)
    {
        if (Next != character) throw new JsonException(NotStandard);
        Position++;
    }

    void SkipBlanks()
    {
        while (Next is ' ' or '\t') Position++;
    }

    static string Unescape(ReadOnlySpan<char> text)
    {
        if (!text.Contains('\\')) return text.ToString();
        var result = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
            result.Append(text[i] != '\\' ? text[i] : text[++i] switch
            {
                'b' => '\b',
                'f' => '\f',
                'n' => '\n',
                'r' => '\r',
                't' => '\t',
                'u' => (char)ushort.Parse(text.Slice((i += 4) - 3, 4), NumberStyles.AllowHexSpecifier,
                    CultureInfo.InvariantCulture),
                var itself => itself,
            });
        return result.ToString();
    }

    static string SpecialCharacters()
    {
        var characters = new StringBuilder("\"\\");
        for (var control = '\0'; control < ' '; control++) characters.Append(control);
        return characters.ToString();
    }
}
