using Orvane.Spring;

namespace Lavafall.SampleScenes;

/// Sends a spring to the next place before it has come to rest at the one before.
public class SpringSample : GameComponent
{
    const float Pause = 0.6f;

    [Designer] Vector2[] places;
    int next;

    protected override void OnStarted() => App.Delay(this, Pause, GoOn, isLooped: true);

    void GoOn() => GetComponent<Spring2DComponent>()!.SpringTo(places[++next % places.Length]);
}
