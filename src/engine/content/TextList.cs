namespace Lavafall.Engine;

/// The files below text/: each line is one text in all its languages, { "text_play": { "en": "Play", "fr": "Jouer" } }.
/// Each becomes a shared asset of its own.
static class TextList
{
    internal const string Folder = "text/";
    const string AssetClass = "LocaleText";

    /// The asset as any other content file would write it down.
    internal static ContentNode Asset(ContentNode text)
    {
        if (text.Kind != NodeKind.Map)
            throw text.Mistake("",
                $"{text} stands where a text in all its languages is needed: {{ \"en\": \"Play\", \"fr\": \"Jouer\" }}");
        var items = new List<ContentNode>();
        foreach (var (language, value) in text.Members)
            items.Add(value.With([new("language", new(NodeKind.Text, value.File, value.Line) { Text = language }),
                new("value", value)]));
        var list = new ContentNode(NodeKind.List, text.File, text.Line) { Items = items };
        return text.With([new(AssetClass, text.With([new("items", list)]))]);
    }
}
