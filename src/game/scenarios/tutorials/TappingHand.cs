namespace Lavafall;

/// A hand that fades in, taps three times and fades out, again and again until the player touches the screen himself or the level
/// is decided.
public abstract class TappingHand : GameComponent
{
    const int Taps = 3;
    const float TapSeconds = 0.9f;
    protected const float FadeSeconds = 0.5f;

    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;

    RoutineHandle? loop;
    Tween fade;

    protected bool IsDismissed { get; private set; }
    protected abstract float RestSeconds { get; }

    protected void Begin() => loop = StartRoutine(ShowTutorial());

    public IEnumerator ShowTutorial()
    {
        while (true)
        {
            Fade(1);
            yield return Wait.Seconds(FadeSeconds);
            BeginTaps();
            for (var tap = 0; tap < Taps; tap++)
            {
                Tap();
                yield return Wait.Seconds(TapSeconds);
            }
            Fade(0);
            yield return Wait.Seconds(RestSeconds);
        }
    }

    /// He has understood: it fades away, and is gone.
    protected void Dismiss()
    {
        if (IsDismissed) return;
        IsDismissed = true;
        loop?.Stop();
        Fade(0).OnComplete(Dispose);
    }

    public void Dispose()
    {
        fade.Stop();
        SceneObject.Destroy();
    }

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, Dispose);
    protected override void OnDestroyed() => fade.Stop();

    protected abstract void Tap();
    protected abstract Tween FadeTo(float alpha);

    /// Before the first of the three.
    protected virtual void BeginTaps() { }

    Tween Fade(float alpha)
    {
        fade.Stop();
        return fade = FadeTo(alpha);
    }
}
