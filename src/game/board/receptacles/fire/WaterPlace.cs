namespace Lavafall;

/// Where water puts something out, drop by drop. It goes on to splash and vanish there when that is done.
public abstract class WaterPlace : GameComponent
{
    const float Splash = 0.5f, Enough = 100;

    /// For each drop, of a hundred.
    [Designer] float deltaExtinguishProgress = 2;

    float extinguishProgress;

    protected abstract ParticleSystem? GetFx();

    /// The first drop has come.
    protected virtual void OnFirstDrop() { }
    protected virtual void OnSplash() { }
    protected abstract void OnExtinguished();

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.GetComponent<IFluid>()?.GetFluidType() != EBallType.Water) return;
        other.SceneObject.SetActive(false);
        if (BoardChance.Passes(Splash))
        {
            ReactingElement.PlayFx(GetFx(), other.Transform.Position);
            OnSplash();
        }
        if (extinguishProgress == 0) OnFirstDrop();
        if (extinguishProgress >= Enough) return;
        extinguishProgress += deltaExtinguishProgress;
        if (extinguishProgress >= Enough) OnExtinguished();
    }
}
