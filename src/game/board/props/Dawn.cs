namespace Lavafall;

/// On the night over a board: when all is decided, everybody may be seen.
public sealed class Dawn : GameComponent
{
    /// So little of it stays. With all of it, the colours of the lamps would go out as well.
    const float Rest = 0.01f;

    [Designer] float seconds = 0.5f;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;

    protected override void OnEnabled() => Listen(winLevelEvent, loseLevelEvent, () => Tween.Alpha(Need<Darkness>(), Rest, seconds));
}
