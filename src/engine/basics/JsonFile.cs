using System.Text.Json;

namespace Lavafall.Engine;

/// Reads the lists that lie beside art, fonts and sounds. Comments and trailing commas are allowed, as in all content.
static class JsonFile
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
        { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    internal static T Read<T>(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(path), options)
                ?? throw new InvalidDataException($"{path} is empty.");
        }
        catch (JsonException problem)
        {
            throw new InvalidDataException($"{path} can't be read: {problem.Message}", problem);
        }
    }
}
