/*
 * Fades a sprite over the board from clear to an alpha of 0.7, or 0.35 for the weaker variant, in
 * 0.8 seconds. The sprite is off until Fade switches it on, and nothing here switches it off
 * again.
 */
namespace Lavafall;

/// Darkens the board behind the popup at its end, for popups that don't do it themselves.
public sealed class BackgroundFadeLevel : GameComponent
{
    const float Dark = 0.7f, LessDark = 0.35f, FadeTime = 0.8f;

    [Designer] SpriteRenderer fadeBackground;
    [Designer] ScriptableEventNoParam showPopupWinEvent, showPopupLoseEvent;

    public void ShowFadeBackground() => Fade(Dark);
    public void ShowFadeBackgroundLessOpaque() => Fade(LessDark);

    protected override void OnCreated() => fadeBackground.SceneObject.SetActive(false);

    protected override void OnEnabled() => Listen(showPopupWinEvent, showPopupLoseEvent, ShowFadeBackground);

    void Fade(float to)
    {
        // Cleared before it is switched on, or it could show at its old alpha before the tween
        // begins.
        fadeBackground.Alpha = 0;
        fadeBackground.SceneObject.SetActive(true);
        Tween.Custom(0, to, FadeTime, alpha => fadeBackground.Alpha = alpha, fadeBackground);
    }
}
