namespace Lavafall;

/// A rock out of a pool. Switched off, it goes back there by itself.
public sealed class BallRock : Ball
{
    RockBallPool? pool;

    public void Init(RockBallPool from) => pool = from;

    internal new void Renew() => base.Renew();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (pool is not null && !SceneObject.ActiveSelf) pool.Return(this);
    }
}
