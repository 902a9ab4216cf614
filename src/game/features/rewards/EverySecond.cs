using System.Collections;
using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Shows how long something still takes, anew each second while it can be seen.
public abstract class EverySecond : GameComponent
{
    protected abstract void Show();

    protected override void OnEnabled() => StartRoutine(Count());

    IEnumerator Count()
    {
        while (true)
        {
            Show();
            yield return Wait.Seconds(1);
        }
    }
}
