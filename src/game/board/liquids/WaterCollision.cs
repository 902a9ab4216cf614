namespace Lavafall;

/// A drop of water. It puts out lava and fire pins, and freezes on what is cold.
public sealed class WaterCollision : BaseFluidCollision, IBomber
{
    public static event CustomDelegate.GetTransformAction? getRockEvent;
    public static event CustomDelegate.GetTransformAction? getIceEvent;
    public static event CustomDelegate.GetParticleSystemAction? getFxEvent;

    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Water;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }

    private protected override Matter Element => Matter.Water;
    private protected override Transform? GetRock() => getRockEvent?.Invoke();
    private protected override Transform? GetIce() => getIceEvent?.Invoke();
    private protected override ParticleSystem? GetFx() => getFxEvent?.Invoke();

    protected override void OnCreated() => _ = FluidAssets.Shared;
    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
}
