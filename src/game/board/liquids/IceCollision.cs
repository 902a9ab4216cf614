namespace Lavafall;

/// A piece of ice. It breaks on everything but other ice, and freezes the hero.
public sealed class IceCollision : BaseFluidCollision, IBomber
{
    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Ice;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }

    protected override void OnCreated() => _ = FluidAssets.Shared;
    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
    protected override void OnTriggerEnter(Collider other) => HandleOnCollision(other.SceneObject);
}
