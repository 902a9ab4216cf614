using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Reads all content once, apart from the running game: every mistake, and every field that holds an asset.
sealed class ContentCheck
{
    readonly ContentFiles files;
    readonly Wiring wiring;
    readonly HashSet<(string Asset, string Holder)> seen = [];
    readonly List<(string Asset, string Holder)> holders = [];

    internal ContentCheck(string folder)
    {
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"There is no content folder {folder}.");
        files = new(folder);
        var art = new Lazy<ArtLibrary>(() => new(Path.Combine(folder, "art")));
        var loader = new ContentLoader(files, () => art.Value) { Held = Note };
        LayersFile.Read(loader);
        PhysicsFile.ReadGravity(loader);
        var assetPaths = new Dictionary<string, string>();
        foreach (var path in files.Paths)
            if (loader.Load(path) is DataAsset asset && !assetPaths.TryAdd(asset.Id, path))
                loader.Tell(files.Root(path), asset.Id,
                    $"{assetPaths[asset.Id]} has the same name; the state of both would be saved under one key");
        wiring = loader.Wiring;
        wiring.Check();
        Mistakes = loader.Mistakes;
        if (art.IsValueCreated) art.Value.Dispose();
    }

    internal IReadOnlyList<ContentMistake> Mistakes { get; }

    /// By the name of the asset, or of a field that is wired to it: code knows only the field.
    internal IReadOnlyList<string> Holders(string asset)
    {
        if (files.Find(wiring.AssetOf(asset) ?? asset) is not { } path)
            throw new ArgumentException($"There is no asset \"{asset}\"{NearestName.Hint(asset, files.Names)}");
        var id = path[(path.LastIndexOf('/') + 1)..];
        return holders.FindAll(held => held.Asset == id).ConvertAll(held => held.Holder);
    }

    /// A field in a file that others use is one holder, however often the file is used.
    void Note(DataAsset asset, ContentNode node, string where)
    {
        var part = where[(where.LastIndexOf('/') + 1)..];
        if (seen.Add((asset.Id, $"{node.File}({node.Line}){part[(part.IndexOf('.') + 1)..]}")))
            holders.Add((asset.Id, $"{node.File}.json({node.Line}): {where}"));
    }
}
