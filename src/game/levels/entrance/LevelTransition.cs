namespace Orvane.LevelSystem;

/// Slides the level's background in from the side when the level starts. Meanwhile the board is hidden, touches do
/// nothing and the interface is away. For those on the board, the level starts when it stands.
public class LevelTransition : GameComponent
{
    const float DelayWithoutConstant = 0.4f;
    const float Overshoot = 0.07f, SettleTime = 0.5f;

    [Designer] SceneObject? pinMap;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] SceneObject bgMap;
    /// A nearer layer: it comes from twice as far and swings back a little.
    [Designer] SceneObject? parallax;
    [Designer] ScriptableEventNoParam hideUiGameplayEvent;
    [Designer] ScriptableEventNoParam showUiGameplayEvent;
    [Designer] BoolVariable isLevelTransition;
    [Designer] FloatConstant? delayTimeBeforeLevelForAntiLag;
    [Designer] float timeTransMap = 1;
    [Designer] Ease moveEasing = Ease.Linear;
    [Designer] Vector3 movePosition = new(8, 0, 0);
    [Designer] bool isHidePinMapAfterTransition;

    bool hasArrived;

    public static event Action? levelTransitionCompletedEvent;

    protected override void OnCreated() => pinMap.Alive()?.SetActive(false);

    protected override void OnEnabled()
    {
        if (!hasArrived) isLevelTransition.Value = true;
    }

    protected override void OnStarted()
    {
        hideUiGameplayEvent.Raise();
        After(delayTimeBeforeLevelForAntiLag.Alive()?.Value ?? DelayWithoutConstant, Slide);
    }

    protected override void OnDestroyed()
    {
        if (!hasArrived) isLevelTransition.Value = false;       // replayed on the way: touches work again
    }

    void Slide()
    {
        var how = new TweenOptions(timeTransMap) { Ease = moveEasing };
        SlideIn(bgMap.Transform, movePosition, bgMap.Transform.Position, how).OnComplete(Finish);
        if (parallax == null) return;
        var layer = parallax.Transform;
        var place = layer.Position;
        SlideIn(layer, 2 * movePosition, place + new Vector3(Overshoot, 0, 0), how)
            .OnComplete(() => Tween.PositionX(layer, place.X, SettleTime));
    }

    static Tween SlideIn(Transform layer, Vector3 offset, Vector3 to, TweenOptions how)
    {
        layer.Position += offset;
        return Tween.Position(layer, to, how);
    }

    void Finish()
    {
        hasArrived = true;
        if (!isHidePinMapAfterTransition && pinMap != null)
        {
            pinMap.SetActive(true);
            startLevelEvent.RaiseWithin(pinMap);
        }
        isLevelTransition.Value = false;
        showUiGameplayEvent.Raise();
        levelTransitionCompletedEvent?.Invoke();
    }
}
