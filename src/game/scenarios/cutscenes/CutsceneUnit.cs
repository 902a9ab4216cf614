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

/// A film.
public sealed class CutsceneVideo : CutsceneUnit
{
    [Designer] VideoPlayer introVideo;

    protected override void OnStarted()
    {
        introVideo.Play();
        After(introVideo.Length, ToGameplay);
    }

    public override void Skip() => ToGameplay();
    public void ToGameplay() => ActionComplete?.Invoke();
}
