namespace Lavafall.Engine;

/// What happens when a button is clicked or a channel is heard: operations that a template names, such as
/// "door:Gate.Open", and listeners that code adds. Templates are called first, each one guarded by itself.
public class BoundCalls : ICopiedBySelf
{
    readonly List<BoundCall> bound = [];
    event Action? listeners;

    /// What the calls are given when they are made; null when nothing.
    internal virtual Type? ValueType => null;

    public void Invoke() => Invoke(null);

    public void Add(Action listener) => listeners += listener;
    public void Remove(Action listener) => listeners -= listener;

    /// Listens to the next time only.
    public void AddOnce(Action listener)
    {
        listeners += Once;

        void Once()
        {
            listeners -= Once;
            listener();
        }
    }

    /// Those of the template stay.
    public virtual void RemoveAllListeners() => listeners = null;

    /// Whether the template calls an operation of this name.
    public bool Calls(string operation) => bound.Exists(call => call.Operation == operation);

    internal void Add(BoundCall call) => bound.Add(call);

    private protected void Invoke(object? value)
    {
        for (var i = 0; i < bound.Count; i++) bound[i].Invoke(value);
        Listeners.Call(listeners);
    }

    object ICopiedBySelf.CopyWith(Func<EngineObject, EngineObject> twin)
    {
        var copy = (BoundCalls)Activator.CreateInstance(GetType())!;
        foreach (var call in bound) copy.Add(call with { Target = twin(call.Target) });
        return copy;
    }
}

/// Calls that come with a value: an operation with one parameter gets it, unless the template gives another one.
public sealed class BoundCalls<T> : BoundCalls
{
    internal override Type ValueType => typeof(T);

    event Action<T>? valueListeners;

    public void Add(Action<T> listener) => valueListeners += listener;
    public void Remove(Action<T> listener) => valueListeners -= listener;

    public override void RemoveAllListeners()
    {
        base.RemoveAllListeners();
        valueListeners = null;
    }

    public void Invoke(T value)
    {
        base.Invoke(value);
        Listeners.Call(valueListeners, value);
    }
}
