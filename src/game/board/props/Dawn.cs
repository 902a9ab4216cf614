namespace Lavafall;

/// On the night over a board: when all is decided, everybody may be seen.
public sealed class Dawn : GameComponent
{
    [Designer] float seconds = 0.5f;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;

    protected override void OnEnabled() => Listen(winLevelEvent, loseLevelEvent, () => Tween.Alpha(Need<Darkness>(), 0, seconds));
}
