namespace Lavafall;

/// Burns until water or a glacier has put it out, and takes every ball that touches it. Its burnt coins count like those of
/// lava.
public sealed class PinFire : PinElemental
{
    const int EffectsInTwenty = 14;

    const int BeforeFlames = 62;

    [Designer] LossChannel loseLevelEvent;
    [Designer] IntVariable numberCoinBurned;
    [Designer] float percentSpawnFx = 0.3f;
    /// Where it has eaten something larger than a coin.
    [Designer] ParticleSystem? flare;

    public static event CustomDelegate.GetParticleSystemAction? getFxEvent
    {
        add => Leavings.Puffs += value;
        remove => Leavings.Puffs -= value;
    }

    /// The count begins anew with each try.
    protected override void OnCreated()
    {
        base.OnCreated();
        numberCoinBurned.Value = 0;
    }

    private protected override Kind Kind => Kind.FirePin;

    internal void PutOut(int worth, Vector2 at)
    {
        SpawnVFX(at.ToVector3());
        CountHit(worth);
    }

    /// A piece of a glacier is as good as two drops.
    internal void Melt(Touch glacier)
    {
        glacier.Other.GetComponent<GlacierCollision>()?.HandleOnCollisionWithPin(SceneObject);
        PutOut(2, glacier.Place);
    }

    internal void Burn(SceneObject thing)
    {
        if (CanMove) return;
        var ball = thing.GetComponent<Ball>()!;
        if ((ball is Target ? ball.Model : ball.Type == EBallType.Rock ? ball.GetComponent<SpriteRenderer>() : null) is { } picture)
            Sinking.Melt(thing, picture, BeforeFlames);
        else if (ball.Type != EBallType.Coin) Sinking.Show(thing);
        BurntCoins.Burn(ball, numberCoinBurned, loseLevelEvent);
        if (flare != null && ball.Type != EBallType.Coin)
        {
            flare.Transform.Position = ball.Transform.Position;
            flare.Transform.LocalPosition = flare.Transform.LocalPosition with { Y = 0 };        // it stands on the pin
            flare.Play();
            FluidAssets.Shared.Hiss();
        }
        if (BoardChance.Passes(percentSpawnFx)) Leavings.Flame(ball.Transform.Position);
    }

    static void SpawnVFX(Vector3 position)
    {
        if (Dice.Range(0, 20) >= 20 - EffectsInTwenty) Leavings.Puff(position);
    }
}
