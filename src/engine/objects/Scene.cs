namespace Lavafall.Engine;

public enum SceneMode { Single, Additive }

/// A set of root objects that come and go together.
public sealed class Scene(string name)
{
    internal readonly List<Transform> RootList = [];

    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<Transform> Roots => RootList;

    internal void Adopt(SceneObject root)
    {
        RootList.Add(root.Transform);
        root.Transform.SetScene(this);
    }
}
