namespace Lavafall;

/// A drop of lava. It burns what balls are made of, turns to stone in water and kills the hero.
public sealed class LavaCollision : BaseFluidCollision, IBomber
{
    public static event CustomDelegate.GetTransformAction? getRockEvent;
    public static event CustomDelegate.GetParticleSystemAction? getFxEvent;

    public SceneObject GameObj => SceneObject;

    public override EBallType GetFluidType() => EBallType.Fire;
    public void Explode() => SceneObject.SetActive(false);
    public void Vibrate(Vector3 center, float force) { }

    /// How many are so near to a place.
    internal static int DropsAt(Vector2 place, float radius) => Blast.Within<LavaCollision>(place, radius, 1 << BoardLayers.Fire).Count;

    /// On somebody who bears it.
    internal void GoOut()
    {
        SceneObject.SetActive(false);
        PlayFx(GetFx(), Transform.Position);
        if (FluidAssets.Shared.IsSilent) FluidAssets.Shared.Hiss();
    }

    private protected override Matter Element => Matter.Lava;
    private protected override bool FeelsParents => true;
    private protected override Transform? GetRock() => getRockEvent?.Invoke();
    private protected override ParticleSystem? GetFx() => getFxEvent?.Invoke();
    private protected override void LoseLevel(SceneObject burnt) =>
        FluidAssets.Shared.LoseLevelEvent?.Raise(ELossReason.Treasure, burnt);

    private protected override bool IsBorneBy(SceneObject hero) =>
        hero.GetComponentInParent<KingScald>() is { } king && king.Bears(this);

    private protected override void Burn(Ball ball) =>
        BurntCoins.Burn(ball, FluidAssets.Shared.NumberCoinBurned, FluidAssets.Shared.LoseLevelEvent);

    protected override void OnCreated() => FluidAssets.Shared.ForgetBurntCoins();
    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
    protected override void OnTriggerEnter(Collider other) => HandleOnCollision(other.SceneObject);
}
