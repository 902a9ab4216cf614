using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Loads content files when they are first asked for and keeps what they make.
sealed class ContentStore
{
    readonly ContentLoader loader;
    readonly List<DataAsset> assets = [];

    /// To be had while the others are still being made.
    readonly (string Name, EngineObject? Template) opening;
    Task? ahead;
    int running;

    /// `first` are the templates that a starting game needs at once. The very first is made now. While it is shown, another
    /// thread makes the others.
    internal ContentStore(string folder, Func<ArtLibrary> art, params IReadOnlyList<string> first)
    {
        Folder = folder;
        loader = new(new(folder), art);
        LayersFile.Read(loader);
        Gravity = PhysicsFile.ReadGravity(loader);
        if (first.Count == 0) return;
        opening = (first[0], Make(first[0]));
        ahead = Task.Run(() =>
        {
            for (var i = 1; i < first.Count; i++) Make(first[i]);
            loader.ReadAhead();
        });
    }

    internal bool IsReady => ahead is not { IsCompleted: false };

    /// Whoever needs it waits for what is being made ahead; its assets come to life then.
    ContentLoader Loader
    {
        get
        {
            if (ahead is { } making)
            {
                ahead = null;
                making.GetAwaiter().GetResult();
                Finish();
            }
            return loader;
        }
    }

    internal string Folder { get; }

    /// How strongly things fall on this game's boards.
    internal float Gravity { get; }

    EngineObject? Make(string name) => loader.Files.Find(name) is { } path ? loader.Load(path) : null;

    internal SceneObject Template(string name) => TryTemplate(name)
        ?? throw Missing("template", name);

    /// Null when there is no such file. One with mistakes is an error.
    internal SceneObject? TryTemplate(string name) => Load(name) switch
    {
        null => null,
        SceneObject template => template,
        var asset => throw new ArgumentException($"\"{name}\" is an asset ({asset.GetType().Name}), no template."),
    };

    internal bool Has(string name) => Loader.Files.Find(name) != null;

    internal bool IsMadeWith(string template, string part)
    {
        var files = Loader.Files;
        if (files.Find(template) is not { } path) return false;
        var isMadeWith = files.Uses(files.Root(path), part);
        files.Forget(path);
        return isMadeWith;
    }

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
        new($"There is no {kind} \"{name}\" in {Folder}{NearestName.Hint(name, Loader.Files.Names)}");

    EngineObject? Load(string name)
    {
        if (name == opening.Name && opening.Template is { } template) return template;
        if (Loader.Files.Find(name) is not { } path) return null;
        if (Loader.Known(path) is { } known) return known;
        EngineObject? made;
        running++;
        try { made = Loader.Load(path); }
        finally { running--; }
        if (running == 0) Finish();
        return made;
    }

    /// The mistakes of everything that was loaded together come as one error.
    void Finish()
    {
        var fresh = Loader.Finish();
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
        if (Loader.Files.Find(name) is { } path) Loader.Forget(path);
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
        if (ahead != null) Task.WaitAny(ahead);
        foreach (var asset in assets)
        {
            try { asset.WhenUnloaded(); }
            catch (Exception failure) { Log.Failure(failure, asset, nameof(DataAsset.WhenUnloaded)); }
            asset.IsDestroyed = true;
        }
        assets.Clear();
    }
}
