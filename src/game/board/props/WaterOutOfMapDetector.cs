namespace Lavafall;

/// The level is lost when too much water has run off the board, unless it has been won before.
public sealed class WaterOutOfMapDetector : GameComponent
{
    [Designer] int numberOfElementOutToLoseLevel = 50;
    [Designer] LossChannel loseLevelEvent;
    [Designer] Round round;

    int outOfMapCount;

    protected override void OnTriggerExit(Collider other)
    {
        if (!round.IsOpen || other.GetComponent<IFluid>()?.GetFluidType() != EBallType.Water) return;
        if (++outOfMapCount == numberOfElementOutToLoseLevel) loseLevelEvent.Raise(ELossReason.WaterLost, SceneObject);
    }
}
