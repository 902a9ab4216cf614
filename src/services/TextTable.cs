using System.Text.Json;

namespace Orvane.Services;

/// A JSON file with one object: names and their values, each taken as text.
static class TextTable
{
    static readonly JsonDocumentOptions options = new()
        { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// Empty when there is no such file.
    internal static Dictionary<string, string> Read(string file)
    {
        if (!File.Exists(file)) return [];
        using var document = JsonDocument.Parse(File.ReadAllText(file), options);
        if (document.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException("The file must hold one object, as in { \"name\": \"value\" }.");
        var table = new Dictionary<string, string>();
        foreach (var entry in document.RootElement.EnumerateObject())
            table[entry.Name] = entry.Value.ValueKind == JsonValueKind.String
                ? entry.Value.GetString()!
                : entry.Value.GetRawText();
        return table;
    }
}
