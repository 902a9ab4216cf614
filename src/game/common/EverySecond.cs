namespace Orvane.SceneFlow;

/// Shows what changes with the clock, such as the time that is left, anew each second while it can be seen.
public abstract class EverySecond : GameComponent
{
    [Designer] ScriptableEventNoParam secondEvent;

    protected abstract void Show();

    protected override void OnEnabled()
    {
        Listen(secondEvent, Show);
        Show();
    }
}
