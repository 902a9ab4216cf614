namespace Lavafall;

/// Tells what a potion does. It pops up when the board has come in, and stays until the player has understood.
public sealed class TutorialPowerUp : GameComponent, IExplains
{
    const float SizeOnTablets = 0.7f;

    [Designer] Transform contain;
    [Designer] Transform containInfo;
    [Designer] Button buttonGotIt;
    [Designer] float timedelayShow = 0.3f;
    /// How long it grows.
    [Designer] float timeScale = 0.5f;

    public Button GotItButton => buttonGotIt;

    protected override void OnCreated() =>
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), ShowTutorialPowerUp);

    protected override void OnStarted()
    {
        buttonGotIt.OnClick.Add(() => SceneObject.SetActive(false));
        buttonGotIt.Interactable = false;
        contain.LocalScale = Vector3.Zero;
        if (DeviceTypeChecker.IsTablet) containInfo.LocalScale = new(SizeOnTablets);
    }

    public void ShowTutorialPowerUp() => After(timedelayShow,
        () => Tween.Scale(contain, 1, timeScale).OnComplete(() => buttonGotIt.Interactable = true));
}
