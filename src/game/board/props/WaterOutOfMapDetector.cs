namespace Lavafall;

/// The level is lost when too much water has run off the board, unless it has been won before. What still runs then is seen to land:
/// it may do what the rest was for.
public sealed class WaterOutOfMapDetector : GameComponent
{
    /// Of a drop, in units a second.
    const float Running = 2.5f;

    const float SecondsToLand = 2.5f, SecondsBetweenLooks = 0.2f;

    [Designer] int numberOfElementOutToLoseLevel = 50;
    [Designer] LossChannel loseLevelEvent;
    [Designer] Round round;

    int outOfMapCount;
    float end;

    protected override void OnTriggerExit(Collider other)
    {
        if (!round.IsOpen || other.GetComponent<IFluid>()?.GetFluidType() != EBallType.Water) return;
        if (++outOfMapCount != numberOfElementOutToLoseLevel) return;
        end = Time.Now + SecondsToLand;
        LoseWhenLanded();
    }

    void LoseWhenLanded()
    {
        if (!round.IsOpen) return;
        if (Time.Now < end && Runs()) After(SecondsBetweenLooks, LoseWhenLanded);
        else loseLevelEvent.Raise(ELossReason.WaterLost, SceneObject);
    }

    static bool Runs() => Runtime.Current.Scenes.FindAll<WaterCollision>()
        .Exists(static drop => drop.SceneObject.GetComponentInParent<RigidBody>() is { } body && body.Velocity.Length() > Running);
}
