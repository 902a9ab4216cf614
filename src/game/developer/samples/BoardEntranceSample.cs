using Lavafall.Engine;
using Orvane;

namespace Lavafall.SampleScenes;

/// Plays the part of the hero: the level starts, he arrives, and after a while the board has to go.
public class BoardEntranceSample : Component
{
    const float Arrival = 0.05f, Farewell = 5;

    [Designer] ScriptableEventNoParam startLevelEvent;

    protected override void WhenStarted()
    {
        startLevelEvent.Raise();
        App.Delay(this, Arrival, () => EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel));
        App.Delay(this, Farewell, () => EventDispatcher.Dispatch(EventDispatcherName.OnHidePinMap));
    }
}
