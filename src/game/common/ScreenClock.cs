namespace Orvane.SceneFlow;

/// The one clock by which all screens go. It strikes each second, and at once when the player looks again: a popup has
/// closed, a page has come to rest, or he is back at the window. Whoever shows what may have ended meanwhile listens to it.
public class ScreenClock : GameComponent
{
    [Designer] ScriptableEventNoParam secondEvent, seenAgainEvent;

    double next;

    protected override void OnCreated()
    {
        Listen(seenAgainEvent, secondEvent.Raise);
        App.AddFocusCallback(WhenFocused);
    }

    protected override void OnDestroyed() => App.RemoveFocusCallback(WhenFocused);

    void WhenFocused(bool isHere)
    {
        if (isHere) seenAgainEvent.Raise();
    }

    protected override void Tick()
    {
        var now = Time.PreciseNow + Clock.Tolerance;
        if (now < next) return;
        next = System.Math.Floor(now) + 1;
        secondEvent.Raise();
    }
}
