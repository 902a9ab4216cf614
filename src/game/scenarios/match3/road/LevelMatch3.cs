namespace Orvane.Match3;

/// A level of gems: the finger pulls no pins here, and leaves no trail.
public sealed class LevelMatch3 : GameComponent
{
    const float Delay = 0.5f;

    [Designer] ScriptableEventNoParam stopCheckInputManagerEvent;

    protected override void OnEnabled() => After(Delay, stopCheckInputManagerEvent.Raise);
}
