namespace Lavafall.Engine;

/// A thing in the scene: a name, a place, an active switch, a layer, a tag and components.
/// An object that starts inactive is created when it is first activated.
public sealed class SceneObject : EngineObject
{
    internal readonly List<Component> ComponentList = new(4);
    bool isDoomed;
    int layer;

    /// Below an interface object this is one too, with a `UIRect` for its place.
    public SceneObject(string name, Transform? parent = null, bool isInterface = false)
        : this(isInterface || parent is UIRect ? new UIRect() : new Transform(), name)
    {
        if (parent != null)
        {
            Transform.SetParent(parent, keepWorldPlace: false);
            return;
        }
        Runtime.Current.Scenes.Active.Adopt(this);
        Life.Activate(this);
    }

    /// A detached, sleeping object: the loader and copies fill it before it enters the scene.
    internal SceneObject(Transform transform, string name)
    {
        Name = name;
        Transform = transform;
        Attach(transform);
    }

    public Transform Transform { get; }
    public string Tag
    {
        get;
        set
        {
            field = value;
            Finding = null;
        }
    } = "Untagged";

    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31)
                throw new ArgumentOutOfRangeException(nameof(value), value, $"Layers go from 0 to 31 ({Name}).");
            if (layer == value) return;
            layer = value;
            LayerChanges++;
            Finding = null;
        }
    }
    internal int LayerChanges { get; private set; }

    /// What somebody has found out about it, who needn't ask again until its tag, its layer or its parents change.
    public object? Finding { get; set; }

    /// It goes at the end of this frame, or something above it does.
    internal bool IsDoomed => isDoomed || Transform.Parent is { SceneObject.IsDoomed: true };

    /// It is being destroyed now; nothing wakes it again or moves it away.
    internal bool IsEnding;

    /// What some component here wants to hear about contacts.
    internal ContactHook ContactHooks { get; private set; }

    /// The scene that unloads this object with it; none while it is a sleeping template.
    public Scene? Scene { get; internal set; }

    public bool ActiveSelf { get; private set; } = true;
    public bool ActiveInHierarchy { get; internal set; }
    public IReadOnlyList<Component> Components => ComponentList;

    public void SetActive(bool active)
    {
        if (IsDestroyed || ActiveSelf == active) return;
        ActiveSelf = active;
        if (!active) Life.Deactivate(this);
        else if (Transform.Parent is { } parent ? parent.SceneObject.ActiveInHierarchy : Scene != null)
            Life.Activate(this);
    }

    internal void SetActiveWhileAsleep(bool active) => ActiveSelf = active;

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(new T());
    public Component AddComponent(Type type) => AddComponent((Component)Activator.CreateInstance(type)!);

    Component AddComponent(Component component)
    {
        if (this == null)
            throw new InvalidOperationException($"{Name} is destroyed; no {component.GetType().Name} can be added.");
        Attach(component);
        if (ActiveInHierarchy)
        {
            Life.Create(component);
            Life.Enable(component);
        }
        return component;
    }

    internal void Attach(Component component)
    {
        component.SceneObject = this;
        ComponentList.Add(component);
        ContactHooks |= ContactMessages.HooksOf(component.GetType());
    }

    /// The first component of this class or interface, in component order. A destroyed object has none.
    public T? GetComponent<T>() where T : class
    {
        if (IsDestroyed) return null;
        for (var i = 0; i < ComponentList.Count; i++)
            if (ComponentList[i] is T found) return found;
        return null;
    }

    /// A component without which the object is of no use to the caller.
    public T Need<T>() where T : class => GetComponent<T>()
        ?? throw new InvalidOperationException($"{Name} needs a {typeof(T).Name}; add one to its object.");

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        AddMatches(found);
        return found;
    }

    /// On this object or its nearest ancestor that has one.
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class
    {
        for (var node = Transform; node != null; node = node.Parent)
            if ((includeInactive || node.SceneObject.ActiveInHierarchy) && node.SceneObject.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    /// On this object or below it, depth first.
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return null;
        if (GetComponent<T>() is { } own) return own;
        foreach (var child in Transform.ChildList)
            if (child.SceneObject.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        AddMatchesBelow(found, includeInactive);
        return found;
    }

    internal void AddMatchesBelow<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return;
        AddMatches(found);
        foreach (var child in Transform.ChildList) child.SceneObject.AddMatchesBelow(found, includeInactive);
    }

    void AddMatches<T>(List<T> found) where T : class
    {
        if (IsDestroyed) return;
        foreach (var component in ComponentList)
            if (component is T match) found.Add(match);
    }

    /// A copy with the current values of all designers' fields; references inside it point into the copy.
    /// Its name is "X(Clone)"; it has no parent unless one is given, and keeps its own local place.
    public SceneObject Copy(Transform? parent = null) => IsDestroyed
        ? throw new InvalidOperationException($"{Name} is destroyed; it can't be copied.")
        : Copier.Copy(this, parent);

    /// Removes the object at the end of the frame, or after some seconds of game time.
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds <= 0) isDoomed = true;
        Runtime.Current.Destruction.Add(this, afterSeconds);
    }

    public void DestroyNow() => Life.Destroy(this);
}
