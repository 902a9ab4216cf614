namespace Lavafall;

/// Burns until water or ice has put it out, and takes every ball that touches it. Its burnt coins count like those of
/// lava.
public sealed class PinFire : PinElemental
{
    const int EffectsInTwenty = 14;

    [Designer] LossChannel loseLevelEvent;
    [Designer] IntVariable numberCoinBurned;
    [Designer] float percentSpawnFx = 0.3f;
    /// Where it has eaten something larger than a coin.
    [Designer] ParticleSystem? flare;

    public static event CustomDelegate.GetParticleSystemAction? getFxEvent;

    /// The count begins anew with each try.
    protected override void OnCreated()
    {
        base.OnCreated();
        numberCoinBurned.Value = 0;
    }

    protected override void OnBodyCollisionEnterEvent(Contact contact)
    {
        base.OnBodyCollisionEnterEvent(contact);
        if (CanMove) return;
        var other = contact.SceneObject;
        var element = other.GetComponent<IFluid>()?.GetFluidType();
        if (element == EBallType.Water) PutOut(1, contact.Point);
        else if (element == EBallType.Glacier && other.ActiveInHierarchy)
        {
            other.GetComponent<GlacierCollision>()?.HandleOnCollisionWithPin(SceneObject);
            PutOut(2, contact.Point);
        }
        Burn(other);
    }

    void PutOut(int worth, Vector2 at)
    {
        SpawnVFX(at.ToVector3());
        CountHit(worth);
    }

    void Burn(SceneObject other)
    {
        if (CanMove || ReactingElement.OnSelfOrParent<Ball>(other) is not { } ball) return;
        BurntCoins.Burn(ball, numberCoinBurned, loseLevelEvent);
        if (flare != null && ball.Type != EBallType.Coin)
        {
            flare.Transform.Position = ball.Transform.Position;
            flare.Play();
            FluidAssets.Shared.Hiss();
        }
        if (BoardChance.Passes(percentSpawnFx)) SpawnVFX(ball.Transform.Position);
    }

    static void SpawnVFX(Vector3 position)
    {
        if (Dice.Range(0, 20) >= 20 - EffectsInTwenty) ReactingElement.PlayFx(getFxEvent?.Invoke(), position);
    }
}
