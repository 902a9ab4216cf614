namespace Lavafall.Engine;

enum NodeKind { Null, Text, Number, Truth, List, Map }

/// A value as a content file has it, with the place where it stands. Never changed, so that overrides share it.
sealed class ContentNode(NodeKind kind, string file, int line)
{
    internal NodeKind Kind { get; } = kind;
    internal string File { get; } = file;
    internal int Line { get; } = line;

    /// A text, or the digits of a number.
    internal string Text { get; init; } = "";
    internal bool Truth { get; init; }
    internal IReadOnlyList<ContentNode> Items { get; init; } = [];
    internal IReadOnlyList<KeyValuePair<string, ContentNode>> Members { get; init; } = [];

    /// Made from another file: it takes the place of an older object instead of being laid over it.
    internal bool IsWhole { get; init; }

    internal ContentNode? this[string key]
    {
        get
        {
            foreach (var (name, value) in Members)
                if (name == key) return value;
            return null;
        }
    }

    internal ContentNode With(List<KeyValuePair<string, ContentNode>> members, bool isWhole = false) =>
        new(NodeKind.Map, File, Line) { Members = members, IsWhole = isWhole };

    /// For readers that end at their first mistake: the value, or what it should be as an exception.
    internal T As<T>(string where) => SimpleValues.Read(typeof(T), this, out var expected) is T value
        ? value
        : throw Mistake(where, $"{this} is not {expected}");

    internal ContentNode Need(string key, string where) => this[key] ?? throw Mistake(where, $"has no \"{key}\"");

    internal ContentException Mistake(string where, string text) => new([new(File, Line, where, text)]);

    /// As a message shows it.
    public override string ToString() => Kind switch
    {
        NodeKind.Null => "null",
        NodeKind.Text => $"\"{Text}\"",
        NodeKind.Number => Text,
        NodeKind.Truth => Truth ? "true" : "false",
        NodeKind.List => "a list",
        _ => "an object",
    };
}
