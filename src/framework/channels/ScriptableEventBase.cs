namespace Orvane;

/// An event channel: a shared asset through which parts of the game reach each other without knowing each other.
/// Who raises it and who listens is decided by the templates that hold the same asset.
public abstract class ScriptableEventBase : DataAsset
{
    /// The callbacks that code has added.
    protected abstract Delegate? Subscribers { get; }

    protected override void AddStaleSubscribers(List<string> stale) =>
        StaticState.Collect(Subscribers, Name, stale);
}
