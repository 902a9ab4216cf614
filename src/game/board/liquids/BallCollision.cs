namespace Lavafall;

/// What balls are to liquids: they burn in lava. Every ball has one, and adds it itself when it wakes.
public sealed class BallCollision : ReactingElement
{
    Ball? ball;
    float percentSpawnFx = 0.5f;

    public static event CustomDelegate.GetParticleSystemAction? getFxEvent;

    public Ball Ball { set => ball = value; }
    public float PercentSpawnFx { set => percentSpawnFx = value; }

    public override EBallType GetFluidType() => ball.Alive()?.Type ?? EBallType.Ship;

    private protected override Matter Element => Matter.Item;
    private protected override float TraceChance => percentSpawnFx;
    private protected override ParticleSystem? GetFx() => getFxEvent?.Invoke();

    protected override void OnContactEnter(Contact contact) => HandleOnCollision(contact.SceneObject);
}
