namespace Orvane.UI;

/// Two halves of a curtain that run together and, after a moment, apart again. They stay shut while the scene changes.
/// All of that happens in real time: the game's own may stand still, as behind the settings of a level.
public class SceneTransitionView : View
{
    const float RunTime = 0.3f;

    /// The first frames of the new scene may stumble.
    const float TimeToSettle = 0.2f;

    [Designer] float fadeDuration = 0.5f;
    [Designer] UIRect left;
    [Designer] UIRect right;
    [Designer] Transform emblem;
    /// Keeps touches from the old scene.
    [Designer] SceneObject cover;

    public bool IsShut { get; private set; }

    /// Just out of sight: a longer way would be over before anybody saw it.
    static float Away => Screen.Window.Width / 2 + 20;

    public override Task Initialize() => Task.CompletedTask;

    public void Setup(bool isOpen)
    {
        left.AnchoredPosition = new(-Away, 0);
        right.AnchoredPosition = new(Away, 0);
        emblem.SetScale(0);
        Run(0, 1, Ease.OutCubic);
        App.Delay(RunTime, () => IsShut = true, useRealTime: true);
        App.Delay(fadeDuration - TimeToSettle, () => Open().Forget(), useRealTime: true);
    }

    async Task Open()
    {
        await Frames.Until(() => this == null || IsShut && !SceneLoader.IsChanging);
        await Frames.UnscaledSeconds(TimeToSettle);
        if (this == null) return;
        PlaySoundClose();
        cover.SetActive(false);             // what can be seen can be touched
        Run(Away, 0, Ease.InCubic);
        await Frames.UnscaledSeconds(RunTime);
        // While other popups come or go, it has to wait for its turn.
        await Frames.Until(() => this == null || PopupHelper.Close(Transform, playAnimation: false) != null);
    }

    void Run(float away, float emblemSize, Ease ease)
    {
        Tween.AnchoredPositionX(left, -away, new(RunTime) { Ease = ease, Unscaled = true });
        Tween.AnchoredPositionX(right, away, new(RunTime) { Ease = ease, Unscaled = true });
        Tween.Scale(emblem, emblemSize, new(RunTime) { Ease = ease, Unscaled = true });
    }
}
