namespace Orvane.SceneFlow;

/// Stays upright, however its parents turn.
public class MaintainRotation : GameComponent
{
    protected override void LateTick() => Transform.EulerAngles = Vector3.Zero;
}
