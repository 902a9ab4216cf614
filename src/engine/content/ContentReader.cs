/*
 * Reads UTF-8 JSON in one forward pass and builds a tree of ContentNodes. Value makes a node from
 * the token that the reader stands on, and calls itself through List and Map for what lies inside.
 * All of them move the same reader, so the order of their calls is the order of the text. The
 * first mistake ends the read with a ContentException.
 */
using System.Text;
using System.Text.Json;

namespace Lavafall.Engine;

/// Reads one JSON file, with comments and trailing commas, into nodes that know their line.
ref struct ContentReader
{
    static readonly JsonReaderOptions options =
        new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly string file;
    readonly ReadOnlySpan<byte> text;
    /// <summary>
    /// Not readonly: Read would then move only a copy of this struct.
    /// </summary>
    Utf8JsonReader reader;
    /// <summary>
    /// The line reached so far, and the offset up to which line breaks have been counted.
    /// </summary>
    int line = 1, counted;

    ContentReader(string file, ReadOnlySpan<byte> text)
    {
        this.file = file;
        this.text = text;
        reader = new(text, options);
    }

    internal static ContentNode ReadFile(string path) => Read(path, File.ReadAllBytes(path));

    /// A file that can't be read as JSON is one mistake.
    internal static ContentNode Read(string file, ReadOnlySpan<byte> text)
    {
        // The JSON reader refuses a byte order mark, which is three bytes long.
        if (text.StartsWith(Encoding.UTF8.Preamble)) text = text[3..];
        try
        {
            var reader = new ContentReader(file, text);
            reader.reader.Read();
            var root = reader.Value();
            reader.reader.Read();            // anything but white space behind the value is an error
            return root;
        }
        catch (JsonException failure)
        {
            // The message ends with its own position, counted from zero; the mistake carries the
            // line instead, counted from one.
            var reason = failure.Message.Split(" LineNumber")[0];
            throw new ContentException([new(file, (int)(failure.LineNumber ?? 0) + 1, "", reason)]);
        }
    }

    ContentNode Value()
    {
        // Taken before the children are read, so a list or map gets the line of its opening
        // bracket.
        var at = Line();
        return reader.TokenType switch
        {
            JsonTokenType.String => new(NodeKind.Text, file, at) { Text = Text() },
            JsonTokenType.Number => new(NodeKind.Number, file, at) { Text = Encoding.UTF8.GetString(reader.ValueSpan) },
            JsonTokenType.True => new(NodeKind.Truth, file, at) { Truth = true },
            JsonTokenType.False => new(NodeKind.Truth, file, at),
            JsonTokenType.StartArray => new(NodeKind.List, file, at) { Items = List() },
            JsonTokenType.StartObject => new(NodeKind.Map, file, at) { Members = Map() },
            _ => new(NodeKind.Null, file, at),
        };
    }

    List<ContentNode> List()
    {
        var items = new List<ContentNode>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(Value());
        return items;
    }

    List<KeyValuePair<string, ContentNode>> Map()
    {
        var members = new List<KeyValuePair<string, ContentNode>>();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var key = Text();
            reader.Read();
            var value = Value();
            // Find gives an empty pair when the key is new, so its Value is null. Only equal texts
            // may repeat: "speed": 5 written twice is a mistake.
            var older = members.Find(member => member.Key == key).Value;
            if (older == null) members.Add(new(key, value));
            else if (older.Kind != NodeKind.Text || value.Kind != NodeKind.Text || older.Text != value.Text)
                throw value.Mistake(key, "stands here twice; the names of an object differ");
            // Two people have added the same line: nothing is wrong with it.
        }
        return members;
    }

    string Text()
    {
        try { return reader.GetString()!; }
        catch (InvalidOperationException)
        {
            throw new ContentException([new(file, Line(), "", "this text has letters that are no valid UTF-8")]);
        }
    }

    int Line()
    {
        var start = (int)reader.TokenStartIndex;
        line += text[counted..start].Count((byte)'\n');
        counted = start;
        return line;
    }
}
