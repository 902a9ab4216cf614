namespace Lavafall;

/// The king in his jail. The board comes in when he is locked up; when its lock opens, a scene leads him out and wins the
/// level. The clips of the level call what he does in it.
public sealed class ScenarioLevel1 : GameComponent
{
    [Designer] KingCharacter king;
    [Designer] KeyframeAnimator animator;
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] float secondsUntilBoard = 2;

    protected override void OnStarted() => StartScene();

    public void StartScene() =>
        After(secondsUntilBoard, () => EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel));

    public void EndScene() => animator.Play("EndSceneLevel1");

    public void KingScare() => king.Scare();
    public void KingIdle() => king.Idle(false);
    public void KingWin() => king.Win();
    public void KingMove() => king.Move();
    public void WinLevel() => winLevelEvent.Raise();
}
