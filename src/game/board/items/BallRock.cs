namespace Lavafall;

/// A rock out of a pool. Switched off, it goes back there by itself.
public sealed class BallRock : Ball
{
    RockBallPool? pool;
    OffTheRim rim;

    public void Init(RockBallPool from) => pool = from;

    internal new void Renew() => base.Renew();

    protected override void LateTick()
    {
        if (Model is { } look) look.Aside = rim.Of(Transform.Position2D, Time.Delta);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (pool is not null && !SceneObject.ActiveSelf) pool.Return(this);
    }
}
