using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Turns content files into sleeping templates and shared assets, each of them once, and gathers the mistakes.
sealed class ContentLoader(ContentFiles files, Func<ArtLibrary> art)
{
    readonly Dictionary<string, EngineObject> made = [];
    readonly List<string> fresh = [];
    readonly HashSet<(string, int, string)> told = [];
    Wiring? wiring;

    internal ContentFiles Files { get; } = files;
    internal ArtLibrary Art => art();
    internal Wiring Wiring => wiring ??= new(this);
    internal List<ContentMistake> Mistakes { get; } = [.. files.Mistakes];

    /// Told of every field that holds an asset, while somebody wants to know.
    internal Action<DataAsset, ContentNode, string>? Held { get; set; }

    /// Told of everything that can find mistakes in itself, while somebody looks for them.
    internal Action<IFindsMistakes, ContentNode, string>? Filled { get; set; }

    /// The template or asset in a file; null when it can't be made, with the reason among the mistakes.
    internal EngineObject? Load(string path)
    {
        if (Known(path) is { } known) return known;
        try
        {
            var root = new Overlay(Source).Flatten(Files.Root(path));
            return AssetClass(root) is { } asset ? MakeAsset(path, root, asset) : MakeTemplate(path, root);
        }
        catch (ContentException failure)
        {
            Tell(failure);
            return null;
        }
    }

    /// What "@name" stands for.
    internal EngineObject? Load(ContentNode name)
    {
        var path = Files.Find(name.Text[1..]);
        if (path != null) return Load(path);
        Tell(name, "", $"there is nothing named {name}{NearestName.Hint(name.Text[1..], Files.Names)}");
        return null;
    }

    internal void Tell(ContentNode at, string where, string text) => Tell(new ContentMistake(at.File, at.Line, where, text));

    internal void Tell(ContentException failure)
    {
        foreach (var mistake in failure.Mistakes) Tell(mistake);
    }

    /// A mistake in a file that many others use is told once.
    internal void Tell(ContentMistake mistake)
    {
        // Art and sounds are known by their whole path.
        if (Path.IsPathRooted(mistake.File)) mistake = mistake with { File = Files.Relative(mistake.File) };
        if (told.Add((mistake.File, mistake.Line, mistake.Text))) Mistakes.Add(mistake);
    }

    /// Ends a load and hands over the new assets. What was made together with a mistake is forgotten, so that the
    /// next try reads it again.
    internal List<DataAsset> Finish()
    {
        var assets = new List<DataAsset>();
        foreach (var path in fresh)
            if (Mistakes.Count > 0) made.Remove(path);
            else if (made[path] is DataAsset asset) assets.Add(asset);
        fresh.Clear();
        if (Mistakes.Count == 0) return assets;
        var failure = new ContentException([.. Mistakes]);
        Mistakes.Clear();
        told.Clear();
        throw failure;
    }

    /// What fresh assets would read at their first use.
    internal void ReadAhead()
    {
        foreach (var path in fresh) (made[path] as DataAsset)?.ReadAhead(Files.Folder);
    }

    internal IEnumerable<EngineObject> All => made.Values;

    internal EngineObject? Known(string path) => made.GetValueOrDefault(path);

    internal void Forget(string path)
    {
        if (made.GetValueOrDefault(path) is not SceneObject) return;
        made.Remove(path);
        Files.Forget(path);
    }

    ContentNode Source(ContentNode name) =>
        name.Kind == NodeKind.Text && Files.Find(name.Text) is { } path ? Files.Root(path)
            : throw name.Mistake("use",
                $"there is no file {name}{NearestName.Hint(name.Text, Files.Names)}");

    static Type? AssetClass(ContentNode root)
    {
        foreach (var (key, _) in root.Members)
            if (ContentTypes.IsClassKey(key))
                return ContentTypes.Find(key, out _) is { } type && type.IsSubclassOf(typeof(DataAsset)) ? type : null;
        return null;
    }

    SceneObject MakeTemplate(string path, ContentNode root)
    {
        var builder = new TemplateBuilder(this, root);
        var template = builder.Shape(NameOf(path));
        Add(path, template);             // before the fields are read: templates may refer to each other
        builder.Fill();
        if (path.StartsWith("scenes/", StringComparison.Ordinal) && template.ComponentList.Count > 1)
            Tell(root, template.Name, "a scene is only the children of its file; put the components on a child");
        return template;
    }

    DataAsset MakeAsset(string path, ContentNode root, Type type)
    {
        var asset = (DataAsset)Activator.CreateInstance(type)!;
        asset.Id = NameOf(path);
        asset.Address = root["address"]?.Text;
        asset.OldId = root["oldName"]?.Text;
        Add(path, asset);
        foreach (var (key, value) in root.Members)
            if (key is "address" or "oldName") continue;
            else if (ContentTypes.Find(key, out _) == type) new FieldReader(this, asset.Id).Fill(asset, value);
            else Tell(value, asset.Id, $"\"{key}\" doesn't belong to an asset; "
                                        + "it has one class, address, oldName and use");
        return asset;
    }

    void Add(string path, EngineObject thing)
    {
        made.Add(path, thing);
        fresh.Add(path);
    }

    static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];
}
