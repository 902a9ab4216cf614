/*
 * Raises a shared flag once home has started. When the event asks for it, an opaque image covers
 * the screen, fades after a short delay and is switched off.
 */
namespace Orvane.SceneFlow;

/// Tells that home is there, and covers it for a moment when asked to.
public class MenuScreenHelper : GameComponent
{
    [Designer] Image fadeBackground;
    [Designer] ScriptableEventNoParam startOverlayFadeScreenTransitionEvent;
    [Designer] BoolVariable isMenuSceneLoaded;
    [Designer] float fadeDuration = 0.5f, delayToFadeOut = 0.2f;

    Tween fading;

    protected override void OnCreated() => Listen(startOverlayFadeScreenTransitionEvent, Cover);
    protected override void OnStarted() => isMenuSceneLoaded.Value = true;
    protected override void OnDestroyed() => fading.Stop();

    void Cover()
    {
        // Stopping calls nothing, so an earlier fade can't switch the image off under the new
        // cover.
        fading.Stop();
        fadeBackground.SceneObject.SetActive(true);
        fadeBackground.Color = fadeBackground.Color with { A = 1 };
        fading = Tween.Alpha(fadeBackground, 0, new(fadeDuration) { StartDelay = delayToFadeOut })
            .OnComplete(() => fadeBackground.SceneObject.SetActive(false));
    }
}
