using System.Linq;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Reads all content once, apart from the running game: every mistake, and every field that holds an asset.
sealed class ContentCheck
{
    readonly ContentFiles files;
    readonly ContentLoader loader;
    readonly HashSet<(string Asset, string Holder)> seen = [];
    readonly List<(string Asset, string Holder)> holders = [];
    readonly List<(IFindsMistakes Finder, ContentNode Node, string Where)> finders = [];

    internal ContentCheck(string folder)
    {
        if (!Directory.Exists(folder)) throw new DirectoryNotFoundException($"There is no content folder {folder}.");
        files = new(folder);
        var art = new Lazy<ArtLibrary>(() => new(Path.Combine(folder, "art")));
        loader = new(files, () => art.Value) { Held = Note, Filled = (finder, node, where) => finders.Add((finder, node, where)) };
        // First the pictures: once they are open, a wrong name of one is told where it stands.
        var media = MediaCheck.Run(folder, art);
        Try("layers.json", () => LayersFile.Read(loader));
        // Without the names of layers and assets, every file that uses one would seem broken.
        if (loader.Mistakes.Count == 0) ReadTemplates();
        Try("physics.json", () => PhysicsFile.ReadGravity(loader));
        foreach (var failure in media) loader.Tell(failure);
        AskFinders(new(folder, [.. loader.All.OfType<DataAsset>()]));
        if (loader.Mistakes.Count == 0) BuildFigures(new(Path.Combine(folder, "art", "clips")));
        if (art.IsValueCreated) art.Value.Dispose();
    }

    void ReadTemplates()
    {
        var assetPaths = new Dictionary<string, string>();
        foreach (var path in files.Paths)
            Try(path + ".json", () =>
            {
                if (loader.Load(path) is DataAsset asset && !assetPaths.TryAdd(asset.Id, path))
                    loader.Tell(files.Root(path), asset.Id,
                        $"{assetPaths[asset.Id]} has the same name; the state of both would be saved under one key");
            });
        Try("wiring.json", () => loader.Wiring.Check());
    }

    internal IReadOnlyList<ContentMistake> Mistakes => loader.Mistakes;

    /// By the name of the asset, or of a field that is wired to it: code knows only the field.
    internal IReadOnlyList<string> Holders(string asset)
    {
        if (files.Find(loader.Wiring.AssetOf(asset) ?? asset) is not { } path)
            throw new ArgumentException($"There is no asset \"{asset}\"{NearestName.Hint(asset, files.Names)}");
        var id = path[(path.LastIndexOf('/') + 1)..];
        return holders.FindAll(held => held.Asset == id).ConvertAll(held => held.Holder);
    }

    /// Not those in broken files: they may lack what they count on.
    void AskFinders(CheckedContent all)
    {
        var broken = loader.Mistakes.Select(mistake => mistake.File).ToHashSet();
        foreach (var (finder, node, where) in finders)
            if (!broken.Contains(node.File)) Try(node.File, () =>
            {
                foreach (var mistake in finder.FindMistakes(all)) loader.Tell(node, where, mistake);
            });
    }

    /// Their pictures and clips are sound, and must now fit each other.
    void BuildFigures(ClipLibrary clips)
    {
        foreach (var path in files.Paths)
            if (loader.Known(path) is SkeletonAsset figure) Try(files.Root(path).File, () => figure.Load(clips));
    }

    /// Whatever a file does to its reader, the others are still read.
    void Try(string file, Action read)
    {
        try { read(); }
        catch (ContentException failure) { loader.Tell(failure); }
        catch (Exception failure)
        {
            loader.Tell(new ContentMistake(file, 0, "", $"can't be used: {failure.GetType().Name}: {failure.Message}"));
        }
    }

    /// A field in a file that others use is one holder, however often the file is used.
    void Note(DataAsset asset, ContentNode node, string where)
    {
        var part = where[(where.LastIndexOf('/') + 1)..];
        if (seen.Add((asset.Id, $"{node.File}({node.Line}){part[(part.IndexOf('.') + 1)..]}")))
            holders.Add((asset.Id, $"{node.File}({node.Line}): {where}"));
    }
}
