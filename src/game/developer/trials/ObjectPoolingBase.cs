/*
 * Copies a template poolSize times at creation and hands the copies out in a circle; none is given
 * back or added later. The generic classes look up components once, in arrays that run parallel to
 * _poolObjects, so that CurrentPoolObjectIndex fits them all. Only GetFromPool moves that index;
 * the component getters just read at it.
 */
namespace Lavafall.Trials;

/// A fixed number of copies that are handed out in turn.
public abstract class ObjectPoolingBase : GameComponent
{
    [Designer] SceneObject template;
    [Designer] Transform poolContainer;
    [Designer] int poolSize;

    protected SceneObject[] _poolObjects = [];

    public int CurrentPoolObjectIndex { get; private set; }

    protected override void OnCreated()
    {
        _poolObjects = new SceneObject[poolSize];
        for (var i = 0; i < poolSize; i++) _poolObjects[i] = template.Copy(poolContainer);
    }

    public SceneObject GetFromPool()
    {
        var taken = _poolObjects[CurrentPoolObjectIndex];
        // With three copies the index goes 0, 1, 2, 0: the fourth call hands out the first copy
        // again, even if it is still in use.
        CurrentPoolObjectIndex = (CurrentPoolObjectIndex + 1) % _poolObjects.Length;
        return taken;
    }

    protected T[] All<T>() where T : Component => Array.ConvertAll(_poolObjects, one => one.GetComponent<T>()
        ?? throw new InvalidOperationException($"{Name}: what it copies has no {typeof(T).Name}."));
}

/// The same, for a component of each copy. Asking for it doesn't take the copy.
public abstract class ObjectPoolingWithOneType<T> : ObjectPoolingBase where T : Component
{
    T[] _components = [];

    protected override void OnCreated()
    {
        // The base has to fill _poolObjects first, or All would convert an empty array.
        base.OnCreated();
        _components = All<T>();
    }

    public T GetComponentFromPool() => _components[CurrentPoolObjectIndex];
}

/// The same, for two components of each copy.
public abstract class ObjectPoolingWithTwoComponent<T1, T2> : ObjectPoolingBase where T1 : Component where T2 : Component
{
    T1[] _typeOneComponents = [];
    T2[] _typeTwoComponents = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        (_typeOneComponents, _typeTwoComponents) = (All<T1>(), All<T2>());
    }

    public T1 GetTypeOneComponentFromPool() => _typeOneComponents[CurrentPoolObjectIndex];
    public T2 GetTypeTwoComponentFromPool() => _typeTwoComponents[CurrentPoolObjectIndex];
}
