namespace Lavafall;

/// What balls are to liquids: they burn in lava. Every ball has one, and adds it itself when it wakes.
public sealed class BallCollision : ReactingElement
{
    Ball? ball;
    float percentSpawnFx = 0.5f;

    public Ball Ball { set => ball = value; }
    public float PercentSpawnFx { set => percentSpawnFx = value; }

    public override EBallType GetFluidType() => ball.Alive()?.Type ?? EBallType.Ship;

    private protected override Kind Kind => GetFluidType() == EBallType.Dirty ? Kind.Nothing : Kind.Item;
    internal override float TraceChance => percentSpawnFx;

    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
}
