namespace Orvane;

/// A channel that listener components can be bound to. They hear it before everybody else, the one registered last
/// first.
public abstract class ListenedChannel<T> : ScriptableEventBase
{
    /// A new array at each change: whoever comes or goes during a call changes only the next one.
    private protected IChannelListener<T>[] Listening { get; private set; } = [];

    public void RegisterListener(IChannelListener<T> listener)
    {
        if (Array.IndexOf(Listening, listener) < 0) Listening = [.. Listening, listener];
    }

    public void UnregisterListener(IChannelListener<T> listener) =>
        Listening = Array.FindAll(Listening, one => !ReferenceEquals(one, listener));

    private protected void CallListening(T value)
    {
        var called = Listening;
        for (var i = called.Length - 1; i >= 0; i--)
            if (!called[i].IsMissing()) called[i].OnEventRaised(this, value);
    }

    protected override void AddStaleSubscribers(List<string> stale)
    {
        base.AddStaleSubscribers(stale);
        foreach (var listener in Listening)
            if (listener.IsMissing()) stale.Add($"{Name} -> {listener}");
    }
}

/// A component that hears channels with this kind of value.
public interface IChannelListener<T>
{
    void OnEventRaised(ScriptableEventBase channel, T value);
}

/// What a channel without a value carries.
public readonly record struct NoValue;
