namespace Lavafall.SampleScenes;

/// Plays the part of the hero: the level starts, he arrives, and after a while the board has to go.
public class BoardEntranceSample : GameComponent
{
    const float Arrival = 0.05f, Farewell = 5;

    [Designer] ScriptableEventNoParam startLevelEvent;

    protected override void OnStarted()
    {
        startLevelEvent.Raise();
        After(Arrival, () => EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel));
        After(Farewell, () => EventDispatcher.Dispatch(EventDispatcherName.OnHidePinMap));
    }
}
