namespace Lavafall;

/// The root of a cut-scene. It tells when it has finished.
public abstract class CutsceneUnit : GameComponent
{
    public Action? ActionComplete { get; set; }

    public void ShowCutscene(Action actionComplete) => ActionComplete = actionComplete;

    /// The player has seen enough.
    public virtual void Skip() { }
}

/// A scene that its animator plays: the clip has the name of the scene's own object.
public sealed class CutsceneAnimator : CutsceneUnit
{
    KeyframeAnimator animator;
    Tween end;

    protected override void OnCreated() => animator = Need<KeyframeAnimator>();

    protected override void OnStarted()
    {
        var clip = Name.Replace("(Clone)", "");
        animator.Play(clip);
        end = Tween.Delay(animator.GetAnimationLenght(clip), () => ActionComplete?.Invoke(), this);
    }

    protected override void OnDestroyed() => end.Stop();

    public override void Skip() => end.Complete();
}

/// A film between two fades.
public sealed class CutsceneVideo : CutsceneUnit
{
    const float SecondsToFadeIn = 0.25f, SecondsToFadeOut = 0.25f;

    /// Covers the view.
    [Designer] Renderer fadeBackgroundRenderer;
    [Designer] VideoPlayer introVideo;

    Tween fade;

    protected override void OnCreated()
    {
        introVideo.Stop();
        fade = FadeFrom(1, 0, SecondsToFadeIn).OnComplete(StartIntroVideo);
    }

    protected override void OnDestroyed() => fade.Stop();

    public override void Skip() => ToGameplay();
    public void ToGameplay() => ActionComplete?.Invoke();

    void StartIntroVideo()
    {
        introVideo.Play();
        After(introVideo.Length, () => fade = FadeFrom(0, 1, SecondsToFadeOut));
        After(introVideo.Length + SecondsToFadeOut, ToGameplay);
    }

    Tween FadeFrom(float from, float to, float seconds)
    {
        fadeBackgroundRenderer.SceneObject.SetActive(true);
        fadeBackgroundRenderer.Color = Color.Black with { A = from };
        return Tween.Alpha(fadeBackgroundRenderer, to, seconds);
    }
}
