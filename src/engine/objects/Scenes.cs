namespace Lavafall.Engine;

/// The scenes that are loaded now, alone or beside each other. A scene's template is `scenes/NAME`.
public sealed class Scenes
{
    readonly List<Scene> loaded = [];
    readonly Scene lasting = new("(lasting)") { IsLoaded = true };

    internal Scenes() => Active = lasting;

    /// New root objects are put here.
    public Scene Active { get; private set; }
    public IReadOnlyList<Scene> Loaded => loaded;
    public event Action<Scene, SceneMode>? SceneLoaded;

    public Scene Load(string name, SceneMode mode = SceneMode.Single)
    {
        var template = Content.Template("scenes/" + name);      // before anything goes: the old scene stays on a mistake
        if (mode == SceneMode.Single)
            while (loaded.Count > 0) Unload(loaded[^1]);
        var scene = new Scene(name) { IsLoaded = true };
        loaded.Add(scene);
        var active = mode == SceneMode.Single || ReferenceEquals(Active, lasting) ? scene : Active;
        Active = scene;                                         // what its components make from now on goes with it
        Copier.CopyChildren(template, scene);
        if (ReferenceEquals(Active, scene) && active.IsLoaded) Active = active;
        Runtime.Current.Picture.Review();
        Listeners.Call(SceneLoaded, scene, mode);
        return scene;
    }

    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene)) return;
        scene.IsLoaded = false;
        if (ReferenceEquals(Active, scene)) Active = loaded.Count > 0 ? loaded[^1] : lasting;
        while (scene.RootList.Count > 0) Life.Destroy(scene.RootList[^1].SceneObject);
    }

    public void SetActive(Scene scene)
    {
        if (!scene.IsLoaded)
            throw new InvalidOperationException($"Scene {scene.Name} is not loaded; it can't be the active one.");
        Active = scene;
    }

    public Scene? Find(string name)
    {
        foreach (var scene in loaded)
            if (scene.Name == name) return scene;
        return null;
    }

    /// Keeps a root object when its scene goes.
    public void KeepForever(SceneObject root)
    {
        if (root.IsEnding) return;
        root.Transform.Parent = null;
        root.Scene?.RootList.Remove(root.Transform);
        lasting.Adopt(root);
    }

    /// All components of a class or interface in all scenes.
    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        AddAll(lasting, found, includeInactive);
        foreach (var scene in loaded) AddAll(scene, found, includeInactive);
        return found;
    }

    public T? FindFirst<T>(bool includeInactive = false) where T : class =>
        FindAll<T>(includeInactive) is [var first, ..] ? first : null;

    /// The first object of this name, depth first.
    public SceneObject? FindObject(string name) => FindAll<Transform>().Find(at => at.Name == name)?.SceneObject;

    /// Visits the roots of all scenes, those that last first.
    internal void WalkRoots<T>(T visitor, Action<T, Transform> visit)
    {
        for (var i = 0; i < lasting.RootList.Count; i++) visit(visitor, lasting.RootList[i]);
        for (var s = 0; s < loaded.Count; s++)
            for (var i = 0; i < loaded[s].RootList.Count; i++) visit(visitor, loaded[s].RootList[i]);
    }

    internal void UnloadAll()
    {
        while (loaded.Count > 0) Unload(loaded[^1]);
        while (lasting.RootList.Count > 0) Life.Destroy(lasting.RootList[^1].SceneObject);
    }

    static void AddAll<T>(Scene scene, List<T> found, bool includeInactive) where T : class
    {
        foreach (var root in scene.RootList) root.SceneObject.AddMatchesBelow(found, includeInactive);
    }
}
