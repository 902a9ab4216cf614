using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Loads content files when they are first asked for and keeps what they make.
sealed class ContentStore
{
    readonly ContentLoader loader;
    readonly List<DataAsset> assets = [];
    int running;

    internal ContentStore(string folder, Func<ArtLibrary> art)
    {
        Folder = folder;
        loader = new(new(folder), art);
        LayersFile.Read(loader);
        Gravity = PhysicsFile.ReadGravity(loader);
    }

    internal string Folder { get; }

    /// How strongly things fall on this game's boards.
    internal float Gravity { get; }

    internal SceneObject Template(string name) => TryTemplate(name)
        ?? throw Missing("template", name);

    /// Null when there is no such file. One with mistakes is an error.
    internal SceneObject? TryTemplate(string name) => Load(name) switch
    {
        null => null,
        SceneObject template => template,
        var asset => throw new ArgumentException($"\"{name}\" is an asset ({asset.GetType().Name}), no template."),
    };

    internal bool Has(string name) => loader.Files.Find(name) != null;

    internal T Asset<T>(string name) where T : DataAsset => TryAsset<T>(name)
        ?? throw Missing("asset", name);

    internal T? TryAsset<T>(string name) where T : DataAsset => Load(name) switch
    {
        null => null,
        T asset => asset,
        var other => throw new ArgumentException($"\"{name}\" is a {other.GetType().Name}, no {typeof(T).Name}."),
    };

    internal List<T> LoadedAssets<T>() where T : class
    {
        var found = new List<T>();
        foreach (var asset in assets)
            if (asset is T match) found.Add(match);
        return found;
    }

    KeyNotFoundException Missing(string kind, string name) =>
        new($"There is no {kind} \"{name}\" in {Folder}{NearestName.Hint(name, loader.Files.Names)}");

    EngineObject? Load(string name)
    {
        if (loader.Files.Find(name) is not { } path) return null;
        if (loader.Known(path) is { } known) return known;
        EngineObject? made;
        running++;
        try { made = loader.Load(path); }
        finally { running--; }
        if (running == 0) Finish();
        return made;
    }

    /// The mistakes of everything that was loaded together come as one error.
    void Finish()
    {
        var fresh = loader.Finish();
        assets.AddRange(fresh);
        foreach (var asset in fresh)
            try { asset.WhenLoaded(); }
            catch (Exception failure) { Log.Failure(failure, asset, nameof(DataAsset.WhenLoaded)); }
    }

    /// Another asset with the same fields and the same identifier.
    internal T Copy<T>(T original) where T : DataAsset
    {
        var copy = (T)Activator.CreateInstance(original.GetType())!;
        (copy.Id, copy.OldId) = (original.Id, original.OldId);
        new Twins().CopyFields(original, copy);
        assets.Add(copy);
        copy.WhenLoaded();
        return copy;
    }

    internal void Release(string name)
    {
        if (loader.Files.Find(name) is { } path) loader.Forget(path);
        Runtime.Current.Picture.Review();
    }

    internal List<string> StaleSubscribers()
    {
        var stale = new List<string>();
        foreach (var asset in assets) asset.AddStaleSubscribers(stale);
        return stale;
    }

    internal void UnloadAll()
    {
        foreach (var asset in assets)
        {
            try { asset.WhenUnloaded(); }
            catch (Exception failure) { Log.Failure(failure, asset, nameof(DataAsset.WhenUnloaded)); }
            asset.IsDestroyed = true;
        }
        assets.Clear();
    }
}
