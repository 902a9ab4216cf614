namespace Lavafall;

/// Where water puts something out, drop by drop. It goes on to splash and vanish there when that is done.
public abstract class WaterPlace : GameComponent
{
    const float Splash = 0.5f, Enough = 100;

    /// For each drop, of a hundred.
    [Designer] float deltaExtinguishProgress = 2;

    float extinguishProgress;

    /// Whoever makes its puffs.
    public static event CustomDelegate.GetParticleSystemAction? getFxEvent
    {
        add => Leavings.Puffs += value;
        remove => Leavings.Puffs -= value;
    }

    protected virtual void OnSplash() { }
    protected abstract void OnExtinguished();

    protected override void OnTriggerEnter(Collider other) => Rules.Of(Kind.Hearth).Follow(this, other.SceneObject);

    internal void Take(SceneObject drop)
    {
        if (BoardChance.Passes(Splash))
        {
            Leavings.Puff(drop.Transform.Position);
            OnSplash();
        }
        if (extinguishProgress >= Enough) return;
        extinguishProgress += deltaExtinguishProgress;
        if (extinguishProgress >= Enough) OnExtinguished();
    }
}
