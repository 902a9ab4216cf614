namespace Orvane;

/// A pool of components with their objects. It knows which members are out and can take all of them back.
public abstract class ComponentPool<T> : ScriptablePool<T> where T : EngineComponent
{
    readonly List<T> _active = [];
    PoolHolder? holder;

    public override IFactory<T>? Factory { get; set; }
    public Transform Root => Holder.Root;
    PoolHolder Holder => holder ??= new(Name, keepsWorldPlace: true);

    public void SetParent(Transform? t) => Holder.SetParent(t);

    public override T Request()
    {
        var member = base.Request();
        member.SceneObject.SetActive(true);
        _active.Add(member);
        return member;
    }

    public override void Return(T member)
    {
        _active.Remove(member);
        if (member.IsDestroyed) return;
        Holder.Keep(member.SceneObject);
        base.Return(member);
    }

    /// A member that is switched off may return others with it.
    public void ReturnAll()
    {
        while (_active.Count > 0) Return(_active[^1]);
    }

    /// Destroys the idle members. Those that are out live on, and the pool forgets them.
    public void CleanPool()
    {
        foreach (var member in container) member.Alive()?.SceneObject.Destroy();
        Forget();
        _active.Clear();
    }

    protected override T Create()
    {
        var member = base.Create();
        Holder.Keep(member.SceneObject);
        return member;
    }

    protected override void WhenUnloaded()
    {
        base.WhenUnloaded();
        _active.Clear();
        holder?.Destroy();
    }
}
