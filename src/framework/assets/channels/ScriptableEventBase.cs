using Lavafall.Engine;

namespace Orvane;

/// An event channel: a shared asset through which parts of the game reach each other without knowing each other.
/// Who raises it and who listens is decided by the templates that hold the same asset.
public abstract class ScriptableEventBase : DataAsset
{
    /// A subscriber that fails is logged, and the others are still called.
    private protected void Guard(Exception failure, Delegate subscriber) =>
        Log.Failure(failure, subscriber.Target as EngineObject ?? this, $"{Name} -> {subscriber.Method.Name}");
}

/// A channel that listener components can be bound to.
public interface IChannel<T>
{
    void RegisterListener(EventListener<T> listener);
    void UnregisterListener(EventListener<T> listener);
}

/// What a channel without a value carries.
public readonly record struct NoValue;
