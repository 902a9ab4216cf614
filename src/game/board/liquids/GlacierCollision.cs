namespace Lavafall;

/// A piece of a glacier. It acts only when others hand it a contact: the hero, whom it freezes, and a fire pin, on
/// which it melts.
public sealed class GlacierCollision : BaseFluidCollision
{
    public override EBallType GetFluidType() => EBallType.Glacier;

    public void HandleOnCollisionWithPin(SceneObject pin) => Vanish(null);
}
