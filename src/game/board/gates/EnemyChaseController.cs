using Lavafall.Engine;

namespace Lavafall;

/// Has the exit gate kept open for those who are chased out of the level, and closed behind each of them. They run when
/// the board has come in.
public sealed class EnemyChaseController : EngineComponent
{
    [Designer] List<Character> chased = [];
    [Designer] float delayBeforeGateCloseTime = 2;

    public static event Action? setExitGateChaseLevelEvent;
    public static event Action? closeExitGateEvent;

    protected override void WhenCreated() =>
        Listen(EventDispatcher.Of(EventDispatcherName.OnFinishTransitionLevel), Run);

    protected override void WhenStarted()
    {
        if (chased.Count > 0) setExitGateChaseLevelEvent?.Invoke();
    }

    void Run()
    {
        foreach (var _ in chased)
            After(delayBeforeGateCloseTime, () => closeExitGateEvent?.Invoke());
    }
}
