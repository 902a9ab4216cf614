namespace Orvane.SceneFlow;

/// The story before the very first level. After a while it offers to be skipped. At its end, or once it has faded out
/// after a skip, it leads into the level and removes itself. When it has been seen before, it goes at once.
public abstract class Intro : GameComponent
{
    [Designer] float offerSkipAfter = 4;
    [Designer] BoolVariable isIntroCompleted;
    [Designer] ScriptableEventString changeSceneEvent;
    [Designer] ScriptableTrackingNoParam skipIntroTracking;
    [Designer] Button skipButton;

    /// Black, over the whole picture.
    [Designer] protected Renderer fadeBackgroundRenderer;

    bool isSkip, isLeaving;

    protected abstract float SkipFade { get; }

    protected abstract void Begin();

    protected virtual void StopAudio() { }

    protected override void OnStarted()
    {
        if (isIntroCompleted.Value)
        {
            SceneObject.Destroy();
            return;
        }
        skipButton.SceneObject.SetActive(false);
        skipButton.OnClick.Add(Skip);
        Begin();
    }

    public void Skip()
    {
        if (isSkip || isLeaving) return;
        isSkip = true;
        StopAllRoutines();            // its end must not come as well
        StopAudio();
        skipButton.SceneObject.SetActive(false);
        Fade(0, 1, SkipFade, () =>
        {
            skipIntroTracking.Track();
            ToGameplay().Forget();
        });
    }

    /// Only the first call counts.
    public async Task ToGameplay()
    {
        if (isLeaving) return;
        isLeaving = true;
        await SceneTransitionPopup.Cover(isOpen: true);
        StopAudio();
        isIntroCompleted.Value = true;
        changeSceneEvent.Raise("gameplay");
        SceneObject.Destroy();
    }

    /// From now on, it ends after these seconds, and can soon be skipped.
    protected void EndAfter(float seconds)
    {
        After(seconds, () => ToGameplay().Forget());
        After(offerSkipAfter, OfferSkip);
    }

    protected void Fade(float from, float to, float seconds, Action then)
    {
        fadeBackgroundRenderer.SceneObject.SetActive(true);
        fadeBackgroundRenderer.Alpha = from;
        Tween.Alpha(fadeBackgroundRenderer, to, seconds).OnComplete(then);
    }

    void OfferSkip()
    {
        var button = skipButton.Transform;
        button.SceneObject.SetActive(true);
        button.LocalScale = new(0, 0, 1);
        Tween.Scale(button, 1, 0.5f);
    }
}
