namespace Orvane.UI;

/// Tells others that its object has been destroyed.
public class ObjectDestroyedTracker : GameComponent
{
    public event Action? Callback;

    protected override void OnDestroyed() => Listeners.Call(Callback);
}
