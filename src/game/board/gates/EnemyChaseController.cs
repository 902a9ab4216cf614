namespace Lavafall;

/// Runs those below it out of the level when the board has come in. The exit gate stays open for them and closes behind
/// their backs.
public sealed class EnemyChaseController : GameComponent
{
    const float SecondsUntilRun = 0.2f, SecondsPerUnit = 0.3f, ShortestRun = 2, Width = 2;

    /// At least; he leaves a wide window, too.
    [Designer] float endChasePositionX = 8;
    [Designer] float delayBeforeGateCloseTime = 2;

    List<Character> chasedCharacters = [];
    bool isRunning;

    public static event Action? setExitGateChaseLevelEvent;
    public static event Action? closeExitGateEvent;

    protected override void OnCreated()
    {
        // They become active after this.
        chasedCharacters = SceneObject.GetComponentsInChildren<Character>(includeInactive: true);
        chasedCharacters.RemoveAll(one => !one.SceneObject.ActiveSelf);
        if (chasedCharacters.Count > 0)
            Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), RunChaseLevel);
    }

    protected override void OnStarted()
    {
        if (chasedCharacters.Count == 0) return;
        setExitGateChaseLevelEvent?.Invoke();
        foreach (var one in chasedCharacters) one.SetNotCheckUpdate();
    }

    public void RunChaseLevel()
    {
        if (isRunning) return;
        isRunning = true;
        foreach (var one in chasedCharacters)
        {
            if (!one.IsRight) one.Flip();
            one.Run();
            one.SetOutLevel();
            After(SecondsUntilRun, () => RunOut(one));
            After(delayBeforeGateCloseTime, () => closeExitGateEvent?.Invoke());
        }
    }

    /// Whoever is hit on the way stays where he is.
    void RunOut(Character one)
    {
        if (one == null) return;
        var end = Math.Max(endChasePositionX, CommonUtil.GetScreenSizeInWorld().X / 2 + Width);
        var seconds = Math.Max(end - one.Transform.Position.X, 0) * SecondsPerUnit + ShortestRun;
        one.Go(end, seconds).OnComplete(one.SceneObject.Destroy);
    }
}
