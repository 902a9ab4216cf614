namespace Lavafall.Engine;

// The tree of objects: parents, children and their order. Later children draw on top.
public partial class Transform
{
    internal readonly List<Transform> ChildList = [];
    Transform? parent;

    public IReadOnlyList<Transform> Children => ChildList;
    public int ChildCount => ChildList.Count;

    /// Setting it keeps the world position and makes this the new parent's last child.
    public Transform? Parent { get => parent; set => SetParent(value, keepWorldPlace: true); }

    public Transform Root => parent == null ? this : parent.Root;

    /// The place among the siblings; later ones draw on top.
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } all || !all.Remove(this)) return;
            all.Insert(Math.Clamp(value, 0, all.Count), this);
            MarkStale();
            parent?.ChildrenChanged();
        }
    }

    List<Transform>? Siblings => parent is not null ? parent.ChildList : SceneObject.Scene?.RootList;

    public void SetParent(Transform? newParent, bool keepWorldPlace = true)
    {
        newParent = newParent.Alive();
        if (SceneObject.IsEnding) return;
        if (ReferenceEquals(newParent, parent) && (newParent != null || SceneObject.Scene != null)) return;
        for (var above = newParent; above != null; above = above.parent)
            if (ReferenceEquals(above, this))
                throw new InvalidOperationException($"{Name} can't be put below itself ({newParent!.Name}).");

        var (place, turn, shown) = (Position, Rotation, ToWorld);
        var scene = SceneObject.Scene;
        Unlink();
        parent = newParent;
        if (newParent != null)
        {
            newParent.ChildList.Add(this);
            SetScene(newParent.SceneObject.Scene);
            newParent.ChildrenChanged();
        }
        else (scene ?? Runtime.Current.Scenes.Active).Adopt(SceneObject);
        MarkStale();
        if (keepWorldPlace) Restore(place, turn, shown);
        FollowActivity();
    }

    /// A child by its name, or one further down: "door/handle".
    public Transform? Find(string path) => Find(path.Split('/'));

    internal Transform? Find(ReadOnlySpan<string> names)
    {
        var node = this;
        foreach (var name in names)
        {
            node = node.ChildList.Find(child => child.Name == name);
            if (node == null) return null;
        }
        return node;
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;
    public void SetAsFirstSibling() => SiblingIndex = 0;

    /// A child has come, gone or changed its rank.
    protected virtual void ChildrenChanged() { }

    internal void Unlink()
    {
        Siblings?.Remove(this);
        var before = parent;
        parent = null;
        SceneObject.Scene = null;
        before?.ChildrenChanged();
    }

    /// For all that hangs here, whenever it comes to another parent.
    internal void SetScene(Scene? scene)
    {
        (SceneObject.Scene, SceneObject.Finding) = (scene, null);
        foreach (var child in ChildList) child.SetScene(scene);
    }

    /// Puts a sleeping object below another one: nothing is moved, woken or told.
    internal void AttachAsleep(Transform newParent)
    {
        parent = newParent;
        newParent.ChildList.Add(this);
        MarkStale();                 // a field hook may have asked for the place already
    }

    void FollowActivity()
    {
        var active = SceneObject.ActiveSelf && (parent == null || parent.SceneObject.ActiveInHierarchy);
        if (active) Life.Activate(SceneObject);     // also when it left in the middle of waking up with the others
        else Life.Deactivate(SceneObject);
        if (parent is { SceneObject.IsEnding: true }) Life.FinishTree(SceneObject);      // it goes with the others there
    }
}
