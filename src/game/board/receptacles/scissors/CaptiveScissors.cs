/*
 * Both kinds take one path: the blades start cutting, the scissors fly to their place, OnArrived
 * runs, and half a second later they drop and OnCut runs. The kinds differ in which hook calls
 * Complete.
 */
namespace Lavafall;

/// Scissors cut somebody free. When the level is lost on the way, they stay where they are.
public abstract class CaptiveScissors : ScissorsScene
{
    const float TimeToCut = 0.5f;

    [Designer] SceneObject scissorFallPositionCoordinator;
    [Designer] Round round;

    protected bool IsLost => round.IsLost;

    /// They have arrived.
    protected abstract void OnArrived();
    protected virtual void OnCut() { }

    protected override void OnCompleteMoveBall(Ball ball)
    {
        Cut(ball);
        Fly(ball, scissorFallPositionCoordinator, () =>
        {
            OnArrived();
            // Asked on arrival only: a loss during the flight skips the drop and OnCut, a later
            // one doesn't.
            if (!IsLost) After(TimeToCut, () =>
            {
                Drop(ball);
                OnCut();
            });
        });
    }
}

/// <summary>
/// Completes on arrival, without waiting for the drop.
/// </summary>
public sealed class ContainerScissorPrincess : CaptiveScissors
{
    protected override void OnArrived() => Complete();
}

public sealed class ContainerScissorVictim : CaptiveScissors
{
    [Designer] SkeletalAnimation victimAnimation;

    protected override void OnArrived()
    {
        if (!IsLost) victimAnimation.PlayAnimation("Idle").Forget();
    }

    protected override void OnCut() => Complete();
}
