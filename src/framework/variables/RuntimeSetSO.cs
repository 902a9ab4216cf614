namespace Orvane;

/// The things of one kind that are in the game now. They enter themselves and leave; everybody who holds the asset
/// finds them without searching the scene.
public abstract class RuntimeSetSO<T> : DataAsset
{
    public List<T> Items { get; } = [];

    public virtual void Add(T thing)
    {
        if (!Items.Contains(thing)) Items.Add(thing);
    }

    public virtual void Remove(T thing) => Items.Remove(thing);
}

public class SceneObjectRuntimeSetSO : RuntimeSetSO<SceneObject>;
