namespace Orvane.SceneFlow;

/// Has one size in the world, whatever it is put into, and stands upright when it is created.
public class ResetTransform : GameComponent
{
    [Designer] Vector3 expectedGlobalScale = new(0.6f);

    protected override void OnCreated()
    {
        var own = Transform.LocalScale;
        var scale = expectedGlobalScale.XY() * own.XY() / Transform.WorldScale;
        Transform.LocalScale = new(scale, own.Z);
        Transform.EulerAngles = Vector3.Zero;
    }
}
