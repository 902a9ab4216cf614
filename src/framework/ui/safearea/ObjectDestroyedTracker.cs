using Lavafall.Engine;

namespace Orvane.UI;

/// Tells others that its object has been destroyed.
public class ObjectDestroyedTracker : EngineComponent
{
    public event Action? Callback;

    protected override void WhenDestroyed() => Listeners.Call(Callback);
}
