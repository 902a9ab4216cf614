using Lavafall.Engine;

namespace Orvane.Match3;

/// A level of gems: the finger pulls no pins here, and leaves no trail.
public sealed class LevelMatch3 : EngineComponent
{
    const float Delay = 0.5f;

    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;

    protected override void WhenEnabled() => After(Delay, stopCheckInputManagerEvent.Raise);
}
