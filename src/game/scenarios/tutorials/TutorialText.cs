namespace Lavafall;

/// A line of help that pops up after a while, between the buttons beside it, and goes when the level ends. A tip, or what the
/// last loss has left to ask, says more: while that lies there, no other line does.
public sealed class TutorialText : GameComponent
{
    const float SizeInScreens = 0.055f;

    /// With the text on it.
    [Designer] UIRect container;
    [Designer] Text text;
    [Designer] ScriptableEventNoParam winLevelEvent, loseLevelEvent;
    [Designer] float delayTime = 3;
    [Designer] float transitionTime = 0.6f;

    readonly List<Tween> tweens = [];

    protected override void OnCreated() => Listen(winLevelEvent, loseLevelEvent, Hide);

    protected override void OnStarted()
    {
        container.SceneObject.SetActive(false);
        text.FontSize = Screen.Width * SizeInScreens;
        tweens.Add(Tween.Delay(delayTime, () =>
        {
            if (Runtime.Current.Scenes.FindFirst<LevelNotification>() is { IsShowing: true }) return;
            container.SetScale(0);
            container.SceneObject.SetActive(true);
            tweens.Add(Tween.Scale(container, 1, new(transitionTime) { Ease = Ease.OutBack }));
        }, this));
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    public void Hide()
    {
        CommonUtil.StopAllTweens(tweens);
        tweens.Add(Tween.Scale(container, 0, transitionTime).OnComplete(SceneObject.Destroy));
    }
}

/// Hides hints as soon as their pin is pulled.
public sealed class TutorialClickPin : GameComponent
{
    [Designer] PinNormal? pin;
    [Designer] List<SceneObject> listObjectDisative = [];

    protected override void OnStarted()
    {
        if (pin != null) pin.ActionClick += CheckWhenClick;
    }

    protected override void OnDestroyed()
    {
        if (pin is not null) pin.ActionClick -= CheckWhenClick;
    }

    public void CheckWhenClick(PinNormal pin)
    {
        foreach (var hint in listObjectDisative) hint.SetActive(false);
    }
}
