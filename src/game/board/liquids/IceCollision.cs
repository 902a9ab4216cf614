namespace Lavafall;

/// A piece of ice. It breaks on everything but other ice, and freezes the hero.
public sealed class IceCollision : BaseFluidCollision, IBomber
{
    public static event CustomDelegate.GetTransformAction? getIceEvent;
    public static event CustomDelegate.GetParticleSystemAction? getFxEvent;

    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Ice;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }

    private protected override Matter Element => Matter.Ice;
    private protected override bool FeelsParents => true;
    private protected override Transform? GetIce() => getIceEvent?.Invoke();
    private protected override ParticleSystem? GetFx() => getFxEvent?.Invoke();

    private protected override bool IsBorneBy(SceneObject hero) =>
        hero.GetComponentInParent<KingScald>() is { } king && king.Bears(this);

    protected override void OnCreated() => _ = FluidAssets.Shared;
    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
    protected override void OnTriggerEnter(Collider other) => HandleOnCollision(other.SceneObject);
}
