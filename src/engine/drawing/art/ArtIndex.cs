using System.Text.Json;

namespace Lavafall.Engine.Drawing;

/// The JSON file beside the pictures of a folder: what an SVG does not tell, its scale on the board and the borders
/// that keep their size.
sealed class ArtIndex
{
    readonly Dictionary<string, JsonElement> entries = [];

    public ArtIndex(string? path)
    {
        if (path == null) return;
        var root = JsonFile.Read<JsonElement>(path);
        foreach (var entry in (root.TryGetProperty("pieces", out var pieces) ? pieces : root.GetProperty("files"))
            .EnumerateObject())
            entries[Path.GetFileNameWithoutExtension(entry.Name)] = entry.Value;
    }

    /// The index gives pixels in a window 540 wide, half as large as the view.
    public float Scale(string name, float otherwise) =>
        entries.TryGetValue(name, out var entry) && entry.TryGetProperty("scale", out var scale)
            ? scale.GetSingle() * 2
            : otherwise;

    /// How much a layer of a scene follows the camera.
    public float Depth(string name, string? layer) =>
        Layer(name, layer) is { } found ? found.GetProperty("depth").GetSingle() : 0;

    /// Whether a layer of a scene is drawn only once, however wide the window.
    public bool IsSingle(string name, string? layer) =>
        Layer(name, layer) is { } found && found.TryGetProperty("single", out var single) && single.GetBoolean();

    JsonElement? Layer(string name, string? layer)
    {
        if (layer == null || !entries.TryGetValue(name, out var entry)
            || !entry.TryGetProperty("layers", out var layers)) return null;
        foreach (var one in layers.EnumerateArray())
            if (one.GetProperty("id").GetString() == layer) return one;
        return null;
    }

    /// Borders in world units, for a given size of a drawing unit.
    public Borders Borders(string name, float unit)
    {
        if (!entries.TryGetValue(name, out var entry)) return default;
        if (entry.TryGetProperty("slice", out var slice))
            return new(slice[0].GetSingle() * unit, slice[1].GetSingle() * unit, slice[2].GetSingle() * unit,
                slice[3].GetSingle() * unit, Repeat: true);
        return entry.TryGetProperty("left", out _)
            ? new(Side("left"), Side("top"), Side("right"), Side("bottom"))
            : default;

        float Side(string side) => entry.GetProperty(side).GetSingle() * unit;
    }
}
