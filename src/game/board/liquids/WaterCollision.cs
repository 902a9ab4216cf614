namespace Lavafall;

/// A drop of water. It puts out lava and fire pins, and freezes on what is cold.
public sealed class WaterCollision : BaseFluidCollision, IBomber
{
    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Water;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }

    protected override void OnCreated() => _ = FluidAssets.Shared;

    protected override void OnContactEnter(Contact contact)
    {
        LiquidRemains.Note(contact, isLava: false);
        HandleOnCollision(contact.SceneObject);
    }
}
