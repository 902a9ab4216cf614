namespace Lavafall;

/// The level is lost when too much water has run off the board, unless it has been won before.
public sealed class WaterOutOfMapDetector : GameComponent
{
    [Designer] int numberOfElementOutToLoseLevel = 50;
    [Designer] LossChannel loseLevelEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    int outOfMapCount;
    bool isEnded;

    protected override void OnCreated() => Listen(winLevelEvent, () => isEnded = true);

    protected override void OnTriggerExit(Collider other)
    {
        if (isEnded || other.GetComponent<IFluid>()?.GetFluidType() != EBallType.Water) return;
        if (++outOfMapCount < numberOfElementOutToLoseLevel) return;
        isEnded = true;
        loseLevelEvent.Raise(ELossReason.WaterLost, SceneObject);
    }
}
