using Lavafall.Engine;

namespace Orvane;

/// The listener components of one channel. The one registered last is called first. Whoever comes or goes during a
/// call changes only the next one.
sealed class ListenerSet<T>
{
    EventListener<T>[] all = [];

    internal void Add(EventListener<T> listener)
    {
        if (Array.IndexOf(all, listener) < 0) all = [.. all, listener];
    }

    internal void Remove(EventListener<T> listener) => all = Array.FindAll(all, one => !ReferenceEquals(one, listener));

    internal void Call(ScriptableEventBase channel, T value)
    {
        var called = all;
        for (var i = called.Length - 1; i >= 0; i--)
            if (!called[i].IsDestroyed) called[i].OnEventRaised(channel, value);
    }

    internal void AddStale(string channel, List<string> stale)
    {
        foreach (var listener in all)
            if (listener.IsDestroyed) stale.Add($"{channel} -> {listener}");
    }
}
