namespace Lavafall;

/// A line of help that slides in from the right after a while, and out when the level ends.
public sealed class TutorialText : GameComponent
{
    const float Away = 2000, SizeInScreens = 0.055f;

    /// What slides, with the text on it.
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
            container.LocalPosition = new(Away, container.LocalPosition.Y, 0);
            container.SceneObject.SetActive(true);
            tweens.Add(Tween.LocalPositionX(container, 0, transitionTime));
        }, this));
    }

    protected override void OnDestroyed() => CommonUtil.StopAllTweens(tweens);

    public void Hide()
    {
        CommonUtil.StopAllTweens(tweens);
        tweens.Add(Tween.LocalPositionX(container, Away, transitionTime).OnComplete(SceneObject.Destroy));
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
