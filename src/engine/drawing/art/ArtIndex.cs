namespace Lavafall.Engine.Drawing;

/// The JSON file beside the pictures of a folder: what an SVG does not tell, its scale on the board and the borders
/// that keep their size.
sealed class ArtIndex
{
    readonly Dictionary<string, ContentNode> entries = [];

    public ArtIndex(string? path)
    {
        if (path == null) return;
        var root = ContentReader.ReadFile(path);
        foreach (var (name, entry) in (root["pieces"] ?? root.Need("files", "")).Members)
            entries[Path.GetFileNameWithoutExtension(name)] = entry.Kind == NodeKind.Map
                ? entry
                : throw entry.Mistake(name, $"{entry} stands where an object is needed");
    }

    /// The index gives pixels in a window 540 wide, half as large as the view.
    public float Scale(string name, float otherwise) =>
        entries.GetValueOrDefault(name)?["scale"] is { } scale ? scale.As<float>(name) * 2 : otherwise;

    /// How much a layer of a scene follows the camera.
    public float Depth(string name, string? layer) => Layer(name, layer)?.Need("depth", name).As<float>(name) ?? 0;

    /// Whether a layer of a scene is drawn only once, however wide the window.
    public bool IsSingle(string name, string? layer) => Layer(name, layer)?["single"]?.As<bool>(name) ?? false;

    /// What lies between a scene and a board before it.
    public Color Air(string name) => entries.GetValueOrDefault(name)?["air"]?.As<Color>(name) ?? default;

    ContentNode? Layer(string name, string? layer)
    {
        if (layer == null || entries.GetValueOrDefault(name)?["layers"] is not { } layers) return null;
        foreach (var one in layers.Items)
            if (one.Need("id", name).Text == layer) return one;
        return null;
    }

    /// Borders in world units, for a given size of a drawing unit.
    public Borders Borders(string name, float unit)
    {
        if (entries.GetValueOrDefault(name) is not { } entry) return default;
        if (entry["slice"] is { } slice)
        {
            var sides = slice.As<Vector4>(name) * unit;
            return new(sides.X, sides.Y, sides.Z, sides.W, Repeat: true);
        }
        return entry["left"] == null ? default : new(Side("left"), Side("top"), Side("right"), Side("bottom"));

        float Side(string side) => entry.Need(side, name).As<float>(name) * unit;
    }
}
