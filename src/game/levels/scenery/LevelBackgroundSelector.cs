namespace Orvane.LevelSystem;

/// The scene behind a level. Later levels dim it while the board is there, so that the board stands out.
public class LevelBackgroundSelector : GameComponent
{
    const float DarkAlpha = 240 / 255f, LightAlpha = 100 / 255f;

    [Designer] BackdropRenderer backgroundRenderer;
    [Designer] Renderer? fadeBackgroundRenderer;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] IntVariable currentLevelIndex;
    [Designer] Sprite? backgroundSprite;
    [Designer] float fadeDuration = 1;
    [Designer] int minLevelToApplyFadeEffect;
    [Designer] bool isForceShowFadeBackground;

    public Sprite? BackgroundSprite => backgroundSprite;

    public void FadeIn() => Fade(DarkAlpha);
    public void FadeOut() => Fade(LightAlpha);

    protected override void OnCreated()
    {
        if (!isForceShowFadeBackground || currentLevelIndex.Value < minLevelToApplyFadeEffect) return;
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), FadeOut);
        Listen(winLevelEvent, FadeIn);
    }

    protected override void OnStarted()
    {
        if (backgroundSprite != null) backgroundRenderer.Scene = backgroundSprite;
    }

    void Fade(float to)
    {
        if (fadeBackgroundRenderer != null) Tween.Alpha(fadeBackgroundRenderer, to, fadeDuration);
    }
}
