using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// What a surface feels like. Colliders without one are like walls and pins.
public sealed class PhysicsMaterial : DataAsset, IFieldHooks
{
    internal const float UsualFriction = 0.3f;

    [Designer] float friction = UsualFriction;
    [Designer] float bounce;

    public PhysicsMaterial() { }
    public PhysicsMaterial(float friction, float bounce) => (this.friction, this.bounce) = (friction, bounce);

    /// Of two that touch the geometric mean counts: 0 on one side makes it slippery, as fluids are.
    public float Friction => friction;

    /// 0 to 1; of two that touch the larger one counts.
    public float Bounce => bounce;

    void IFieldHooks.AfterFieldsLoaded()
    {
        Require.NotNegative(friction, "friction", this);
        Require.NotNegative(bounce, "bounce", this);
    }
}
