namespace Orvane.SceneFlow;

/// Shows what changes with the clock, such as the time that is left, anew each second while it can be seen.
public abstract class EverySecond : GameComponent
{
    protected abstract void Show();

    protected override void OnEnabled() => StartRoutine(Count());

    IEnumerator Count()
    {
        var second = Wait.Seconds(1);
        while (true)
        {
            Show();
            yield return second;
        }
    }
}
