namespace Orvane;

/// A pool of copies of one template. It does not remember which members are out.
public class GameObjectPool : ScriptablePool<SceneObject>
{
    /// For things of the interface: they are kept in a rectangle that fills its parent.
    [Designer] bool rootIsUI;
    [Designer] GameObjectFactory factory;

    PoolHolder? holder;

    public Transform Root => Holder.Root;
    PoolHolder Holder => holder ??= new(Name, rootIsUI);

    /// Only a GameObjectFactory fits; any other kind leaves the pool without one.
    public override IFactory<SceneObject>? Factory
    {
        get => factory;
        set => factory = (value as GameObjectFactory)!;
    }

    public void SetParent(Transform? t, bool resetPosition = false)
    {
        Holder.SetParent(t);
        if (resetPosition) (Root.LocalPosition, Root.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    public override SceneObject Request()
    {
        var member = base.Request();
        member.SetActive(true);
        return member;
    }

    public override void Return(SceneObject member)
    {
        if (member.IsDestroyed) return;
        Holder.Keep(member);
        base.Return(member);
    }

    /// Destroys the idle members.
    public void CleanPool()
    {
        foreach (var member in container) member.Alive()?.Destroy();
        Forget();
    }

    protected override SceneObject Create()
    {
        var member = base.Create();
        Holder.Keep(member);
        return member;
    }

    protected override void WhenUnloaded()
    {
        base.WhenUnloaded();
        holder?.Destroy();
    }
}
