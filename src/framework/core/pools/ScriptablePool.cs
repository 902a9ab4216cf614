namespace Orvane;

/// When a pool forgets its idle members.
public enum ResetType
{
    /// Whenever a scene takes the place of all others.
    SceneLoaded = 0,
    /// Once, with the end of the game.
    ApplicationStarts = 1,
}

/// Things that are used again instead of being made and destroyed: the one returned last comes back first.
/// A pool is a shared asset. Its idle members may be destroyed with their scene; they are never handed out.
public abstract class ScriptablePool<T> : DataAsset, IPool<T> where T : class
{
    [Designer] ResetType resetOn;

    protected readonly Stack<T> container = [];

    public bool IsPrewarmed { get; protected set; }

    public abstract IFactory<T>? Factory { get; set; }

    public virtual void Prewarm(int size)
    {
        if (IsPrewarmed)
        {
            Log.Warning($"Pool {Name} has already been prewarmed.", this);
            return;
        }
        for (var i = 0; i < size; i++) container.Push(Create());
        IsPrewarmed = true;
    }

    public virtual T Request()
    {
        while (container.TryPop(out var member))
            if (!member.IsMissing()) return member;
        return Create();
    }

    public virtual IEnumerable<T> Request(int count)
    {
        var members = new List<T>(count);
        for (var i = 0; i < count; i++) members.Add(Request());
        return members;
    }

    /// Returning a member twice does no harm.
    public virtual void Return(T member)
    {
        if (!member.IsMissing() && !container.Contains(member)) container.Push(member);
    }

    public virtual void Return(IEnumerable<T> members)
    {
        foreach (var member in members) Return(member);
    }

    protected virtual T Create() => Factory is { } factory ? factory.Create()
        : throw new InvalidOperationException($"Pool {Name} has no factory; set one before the first request.");

    protected override void WhenLoaded() => Runtime.Current.Scenes.SceneLoaded += WhenSceneLoaded;

    protected override void WhenUnloaded()
    {
        Runtime.Current.Scenes.SceneLoaded -= WhenSceneLoaded;
        Forget();
    }

    void WhenSceneLoaded(Scene scene, SceneMode mode)
    {
        if (mode == SceneMode.Single && resetOn == ResetType.SceneLoaded) Forget();
    }

    /// An empty pool can be prewarmed again.
    private protected void Forget()
    {
        container.Clear();
        IsPrewarmed = false;
    }
}
