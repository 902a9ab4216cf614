namespace Lavafall.Engine;

/// The files under content/ that hold objects and assets, by name: "pieces/pin", or "pin" when that is clear.
/// A file named assets.json holds many small assets; their names are found like those of files.
sealed class ContentFiles
{
    internal const string AssetList = "assets";

    /// Pictures, sounds and fonts have readers of their own; only a list of assets may lie beside them.
    static readonly string[] foreignFolders = ["art", "audio", "fonts"];
    static readonly string[] foreignFiles = ["wiring", "layers", "physics"];

    readonly Dictionary<string, ContentNode> roots = [];
    readonly Dictionary<string, List<string>> pathsByName = [];
    Dictionary<string, string>? pathsByAddress;

    internal ContentFiles(string folder)
    {
        Folder = folder;
        if (!Directory.Exists(folder)) return;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*.json")) Add(file, "");
        foreach (var part in new DirectoryInfo(folder).EnumerateDirectories())
        {
            var isForeign = Array.IndexOf(foreignFolders, part.Name) >= 0;
            foreach (var file in part.EnumerateFiles(isForeign ? AssetList + ".json" : "*.json",
                         isForeign ? SearchOption.TopDirectoryOnly : SearchOption.AllDirectories))
                Add(file, Relative(file.DirectoryName!) + "/");
        }
        Paths.Sort(string.CompareOrdinal);
    }

    internal string Folder { get; }

    /// All files (without ".json") and all listed assets, in a fixed order.
    internal List<string> Paths { get; } = [];

    /// What is wrong in the lists of assets themselves.
    internal List<ContentMistake> Mistakes { get; } = [];

    /// The names of everything that can be referred to.
    internal IEnumerable<string> Names => pathsByName.Keys;

    /// The path of a file or listed asset with this name, path or address; null when there is none.
    internal string? Find(string name)
    {
        if (roots.ContainsKey(name)) return name;
        if (pathsByName.TryGetValue(name[(name.LastIndexOf('/') + 1)..], out var paths))
        {
            if (paths.Contains(name)) return name;
            if (!name.Contains('/'))
                return paths.Count == 1 ? paths[0] : throw Root(paths[0]).Mistake("",
                    $"\"{name}\" can mean {string.Join(" or ", paths)}; write the folder too");
        }
        return (pathsByAddress ??= ReadAddresses()).GetValueOrDefault(name);
    }

    /// The root object of a file, or a listed asset, as it stands there.
    internal ContentNode Root(string path)
    {
        if (!roots.TryGetValue(path, out var root)) roots[path] = root = Read(path);
        return root;
    }

    /// Whether an object, one below it, or one that they use, names this template.
    internal bool Uses(ContentNode node, string template)
    {
        if (node["use"] is { } used && (used.Text == template || Find(used.Text) is { } path && Uses(Root(path), template))) return true;
        foreach (var (_, value) in node.Members)
            if (Uses(value, template)) return true;
        return false;
    }

    /// Reads a file anew when it is asked for again. What stands in a list stays, but the file that it uses goes.
    internal void Forget(string path)
    {
        if (!roots.TryGetValue(path, out var root)) return;
        if (root.File == path + ".json") roots.Remove(path);
        else if (root["use"] is { } used && Find(used.Text) is { } file) Forget(file);
    }

    /// A file of its own kind, such as the list of layers; null when there is none.
    internal ContentNode? ReadSpecial(string name) => File.Exists(FullPath(name)) ? Read(name) : null;

    /// The name by which people know a file below content/.
    internal string Relative(string path) => Path.GetRelativePath(Folder, path).Replace('\\', '/');

    ContentNode Read(string path)
    {
        var root = ContentReader.Read(path + ".json", File.ReadAllBytes(FullPath(path)));
        return root.Kind == NodeKind.Map ? root
            : throw root.Mistake("", $"holds {root}; it must hold an object");
    }

    string FullPath(string path) => Path.Combine(Folder, path + ".json");

    void Add(FileInfo file, string place)
    {
        var name = Path.GetFileNameWithoutExtension(file.Name);
        if (place == "" && Array.IndexOf(foreignFiles, name) >= 0) return;
        var path = place + name;
        var isText = place.StartsWith(TextList.Folder, StringComparison.Ordinal);
        if (name != AssetList && !isText) AddName(name, path);
        else
            try { AddAssets(path, place, isText); }
            catch (ContentException failure) { Mistakes.AddRange(failure.Mistakes); }
    }

    void AddAssets(string list, string place, bool areTexts)
    {
        foreach (var (name, body) in Read(list).Members)
        {
            if (areTexts && roots.ContainsKey(place + name))
                throw body.Mistake(name, "another file has a text of this name");
            roots[place + name] = areTexts ? TextList.Asset(body) : body;
            AddName(name, place + name);
        }
    }

    void AddName(string name, string path)
    {
        if (!pathsByName.TryGetValue(name, out var paths)) pathsByName[name] = paths = [];
        paths.Add(path);
        Paths.Add(path);
    }

    bool HasWord(string path, ReadOnlySpan<byte> word) => File.ReadAllBytes(FullPath(path)).AsSpan().IndexOf(word) >= 0;

    /// Only files that have the word are read: this happens once, while the game starts.
    Dictionary<string, string> ReadAddresses()
    {
        var found = new Dictionary<string, string>();
        foreach (var paths in pathsByName.Values)
            foreach (var path in paths)
                if ((roots.ContainsKey(path) || HasWord(path, "\"address\""u8))
                    && Root(path)["address"] is { } address && !found.TryAdd(address.Text, path))
                    throw address.Mistake("address", $"{address} is also the address of {found[address.Text]}");
        return found;
    }
}
