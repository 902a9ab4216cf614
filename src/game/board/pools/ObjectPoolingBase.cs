namespace Lavafall;

/// A ring of copies made when it wakes. The oldest one is handed out again, wherever it is: nothing is created while
/// drops react.
public abstract class ObjectPoolingBase : GameComponent
{
    [Designer] SceneObject templateObject;
    [Designer] Transform poolContainer;
    [Designer] int poolSize;

    SceneObject[] poolObjects = [];

    public int CurrentPoolObjectIndex { get; set; }

    public SceneObject GetFromPool() => poolObjects[TakeIndex()];

    public void DisableAllItems()
    {
        foreach (var item in poolObjects) item.SetActive(false);
    }

    /// To offer and withdraw what the pool has.
    protected virtual void RegisterEvent() { }
    protected virtual void UnregisterEvent() { }

    protected int TakeIndex()
    {
        var index = CurrentPoolObjectIndex;
        CurrentPoolObjectIndex = (index + 1) % poolObjects.Length;
        return index;
    }

    protected IReadOnlyList<SceneObject> PoolObjects => poolObjects;

    protected override void OnCreated()
    {
        poolObjects = new SceneObject[poolSize];
        for (var i = 0; i < poolSize; i++)
        {
            poolObjects[i] = templateObject.Copy(poolContainer);
            poolObjects[i].SetActive(false);
        }
        RegisterEvent();
    }

    protected override void OnDestroyed() => UnregisterEvent();
}

/// The same, for one component of each copy.
public abstract class ObjectPoolingWithOneComponent<T> : ObjectPoolingBase where T : Component
{
    T?[] components = [];

    public T? GetComponentFromPool() => components[TakeIndex()];

    protected override void OnCreated()
    {
        base.OnCreated();
        components = new T?[PoolObjects.Count];
        for (var i = 0; i < components.Length; i++) components[i] = PoolObjects[i].GetComponent<T>();
    }
}
