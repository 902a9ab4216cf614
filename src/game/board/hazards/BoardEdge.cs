/*
 * Reports a ball that leaves the trigger as lost and, where isLoseByBomb is set, loses the level
 * over a bomb.
 */
namespace Lavafall;

/// The edge of the board: what leaves it is lost.
public sealed class BoxCheckOut : GameComponent
{
    [Designer] CollisionComponent collision;
    [Designer] bool isLoseByBomb;
    [Designer] LossChannel loseLevelEvent;

    protected override void OnCreated() => collision.actionTriggerExit += OnExit;

    void OnExit(SceneObject thing)
    {
        if (thing.Layer == BoardLayers.Ball)
        {
            if (thing.GetComponentInParent<Ball>() is not { } ball) return;
            ball.BallOutSide();
        }
        // A bomb on the ball layer comes here too, after BallOutSide.
        if (isLoseByBomb && thing.Tag == "Bomb") loseLevelEvent.Raise(ELossReason.WastedBomb, thing);
    }
}
