namespace Orvane.ExTag;

/// Gives its object any number of tags. Two registries answer who has a tag and which tags an object has; they are
/// rebuilt from the scenes when a tagged object that they don't know is enabled.
public class Tag : GameComponent, IFieldHooks
{
    [PerGame] static readonly Dictionary<string, List<SceneObject>> TaggedGameObjects = [];
    [PerGame] static readonly Dictionary<SceneObject, Tag> TagInstances = [];
    static Action? onInitialization;

    [Designer] List<StringConstant> tags = [];

    SortedList<string, StringConstant> _sortedTags = new(StringComparer.Ordinal);
    ReadOnlyList<StringConstant>? _readOnlyTags;

    public ReadOnlyList<StringConstant> Tags => _readOnlyTags ??= new(_sortedTags.Values);

    public bool HasTag(string tag) => !string.IsNullOrEmpty(tag) && _sortedTags.ContainsKey(tag);

    public void AddTag(StringConstant tag)
    {
        if (tag == null || string.IsNullOrEmpty(tag.Value) || !_sortedTags.TryAdd(tag.Value, tag)) return;
        Register(tag.Value, SceneObject);
    }

    public void RemoveTag(string tag)
    {
        if (HasTag(tag) && _sortedTags.Remove(tag)) Unregister(tag);
    }

    /// The object that got the tag first.
    public static SceneObject? FindByTag(string tag) =>
        TaggedGameObjects.TryGetValue(tag, out var found) && found.Count > 0 ? found[0] : null;

    /// Null for a tag that nothing has ever had.
    public static SceneObject[]? FindAllByTag(string tag) => TaggedGameObjects.GetValueOrDefault(tag)?.ToArray();

    public static void FindAllByTagNoAlloc(string tag, List<SceneObject> output)
    {
        output.Clear();
        if (TaggedGameObjects.TryGetValue(tag, out var found)) output.AddRange(found);
    }

    public static Tag? GetTagsForGameObject(SceneObject go) => TagInstances.GetValueOrDefault(go);
    public static ReadOnlyList<StringConstant>? GetTags(SceneObject go) => GetTagsForGameObject(go)?.Tags;

    /// Calls back as soon as the tags of the scenes are known: now, or once after the next rebuild.
    public static void OnInitialization(Action handler)
    {
        if (Runtime.Current.Scenes.FindFirst<Tag>() is { } any && !TagInstances.ContainsKey(any.SceneObject))
            onInitialization += handler;
        else handler();
    }

    protected override void OnEnabled()
    {
        if (TagInstances.ContainsKey(SceneObject)) return;
        TaggedGameObjects.Clear();
        TagInstances.Clear();
        foreach (var one in Runtime.Current.Scenes.FindAll<Tag>())
        {
            TagInstances.TryAdd(one.SceneObject, one);
            foreach (var (text, asset) in one._sortedTags)
                if (asset != null) Register(text, one.SceneObject);
        }
        var waiting = onInitialization;
        onInitialization = null;
        Listeners.Call(waiting);
    }

    protected override void OnDisabled()
    {
        TagInstances.Remove(SceneObject);
        foreach (var (text, asset) in _sortedTags)
            if (asset != null) Unregister(text);
    }

    static void Register(string tag, SceneObject go)
    {
        if (!TaggedGameObjects.TryGetValue(tag, out var all)) TaggedGameObjects[tag] = all = [];
        all.Add(go);
    }

    void Unregister(string tag) => TaggedGameObjects.GetValueOrDefault(tag)?.Remove(SceneObject);

    void IFieldHooks.AfterFieldsLoaded()
    {
        _sortedTags = new(StringComparer.Ordinal);
        _readOnlyTags = null;
        foreach (var tag in tags)
            if (tag != null && !string.IsNullOrEmpty(tag.Value) && !_sortedTags.TryAdd(tag.Value, tag))
                Log.Info($"Same key [\"{tag.Value}\"] already exist!", this);
    }

    void IFieldHooks.BeforeFieldsSaved() => tags = [.. _sortedTags.Values];
}
